namespace Tessaron.Battle.BattleDebug;

using Tessaron.Battle.Weapon;
using Tessaron.Engine;
using Tessaron.Tools;

/// <summary>A weapon that a developer gives the hero or takes away again.</summary>
public sealed class DebugWeaponButton : Component
{
    public Button button;
    public Image image;

    /// <summary>Whether it stands among the carried weapons.</summary>
    [Derived] public bool IsHaveWeaponRoot { get; private set; }

    public PlayerWeaponData PlayerWeaponData { get; private set; } = null!;

    public void Set(PlayerWeaponData playerWeaponData)
    {
        PlayerWeaponData = playerWeaponData;
        playerWeaponData.SetCompleteCallback(() =>
        {
            if (this.IsAlive())
                image.Sprite = playerWeaponData.IconSprite;
        });
    }

    public void HaveWeaponRoot() => IsHaveWeaponRoot = true;

    /// <summary>Those of the deck are red while the hero has them.</summary>
    public void StateUpdate() => button.Tint(isRed: PlayerWeaponData.IsHavePlayer && !IsHaveWeaponRoot);
}
