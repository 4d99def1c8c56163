namespace Tessaron.Weapon.WeaponUp.WeaponSale;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A market scale: the weapons for sale in one pan, their gold in the other. It swings whenever something is put on it.</summary>
public sealed class SaleScale : Component
{
    /// <summary>Degrees: when all coins lie on it, and the least with any.</summary>
    const float LargestTilt = 11, SmallestTilt = 3;

    /// <summary>How hard the beam is drawn to its place, and how soon it rests there.</summary>
    const float Pull = 90, Friction = 7;

    const float LongestStep = 1 / 30f;

    /// <summary>Gold that one coin stands for; each further one stands for more.</summary>
    const float CoinWorth = 100;

    [Field] SceneObject beam;

    /// <summary>They hang on the beam and stay level.</summary>
    [Field] List<SceneObject> pans;

    /// <summary>Show the weapons that were chosen last.</summary>
    [Field] List<ItemPicture> goods;

    /// <summary>From the first one on.</summary>
    [Field] List<SceneObject> coins;

    float tilt, target, speed;

    public void Show(IReadOnlyList<UserWeaponData> weapons, int price)
    {
        for (int i = 0; i < goods.Count; i++)
        {
            bool isShown = i < weapons.Count;
            goods[i].Object.IsActiveSelf = isShown;
            if (isShown)
                goods[i].Show(ItemType.Weapon, WeaponBehaviourManager.I.GetWeapon(weapons[^(i + 1)].WeaponId).IconName);
        }
        int count = Math.Min(coins.Count, (int)MathF.Ceiling(MathF.Sqrt(price / CoinWorth)));
        for (int i = 0; i < coins.Count; i++)
            coins[i].IsActiveSelf = i < count;
        target = count == 0 ? 0 : -(SmallestTilt + (LargestTilt - SmallestTilt) * count / coins.Count);
    }

    protected override void OnFrame()
    {
        float step = MathF.Min(Time.UnscaledDelta, LongestStep);
        speed += ((target - tilt) * Pull - speed * Friction) * step;
        tilt += speed * step;
        beam.LocalRotation = tilt;
        foreach (var pan in pans)
            pan.LocalRotation = -tilt;
    }
}
