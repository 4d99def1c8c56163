/*
 * Shows for each kind of weapon how many the hero carries, and can mark kinds with an outline.
 * Initialize pairs each scene object with a kind and must run first, since without groups the
 * other methods do nothing. Open counts through the list that was handed over then, while the
 * outline methods leave the numbers alone.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>How many weapons of each kind the hero carries; lent to the panels that offer some.</summary>
public sealed class WeaponCountGroup : Component
{
    const int Many = 3;

    static readonly Color noneColor = new(0.5f, 0.5f, 0.5f);
    static readonly Color manyColor = new ByteColor(255, 235, 4);

    /// <summary>In the order of the kinds.</summary>
    [Field] List<SceneObject> weaponGroupList = [];

    WeaponGroup[] groups = [];
    IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList = [];

    public void Initialize(IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList)
    {
        this.playerWeaponInformationList = playerWeaponInformationList;
        // The place in the list decides the kind: the first object stands for Sword, the next for
        // the value after it, so the order in the scene must follow the enumeration.
        groups = [.. weaponGroupList.Select((parent, index) =>
            new WeaponGroup(WeaponType.Sword + index, parent.GetBelow<Number>()!, parent.GetBelow<UIOutlineGlow>()!))];
        SetOutlineColor(new Dictionary<WeaponType, Color>());
    }

    /// <summary>Counts anew.</summary>
    public void Open()
    {
        foreach (var (type, number, _) in groups)
        {
            int count = 0;
            foreach (var weapon in playerWeaponInformationList)
                count += weapon.PlayerWeaponData.WeaponType == type ? 1 : 0;
            number.SetNumber(count, NumberStandard.Center);
            // Three are still white; only the fourth brings manyColor, and none at all greys the
            // number.
            number.SetColor(count > Many ? manyColor : count > 0 ? Color.White : noneColor);
        }
    }

    /// <summary>Kinds that aren't named lose their outline.</summary>
    public void SetOutlineColor(IReadOnlyDictionary<WeaponType, Color> colors)
    {
        foreach (var (type, _, outline) in groups)
        {
            outline.Enabled = colors.TryGetValue(type, out var color);
            if (outline.Enabled)
                outline.Color = color;
        }
    }

    /// <summary>
    /// Switches all outlines alike and leaves their colours, so turning them on shows the colour
    /// that each had last.
    /// </summary>
    public void SetOutlineActivity(bool isActive)
    {
        foreach (var (_, _, outline) in groups)
            outline.Enabled = isActive;
    }

    readonly record struct WeaponGroup(WeaponType WeaponType, Number Number, UIOutlineGlow Outline);
}
