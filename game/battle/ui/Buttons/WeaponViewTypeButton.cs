namespace Tessaron.Battle.UI;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Shows which value the icons of weapons tell, and goes on to the next one at each tap.</summary>
public sealed class WeaponViewTypeButton : BattleButton
{
    /// <summary>In the order of the taps, and a picture for each.</summary>
    [Field] List<WeaponSortType> viewStatusTypeList;
    [Field] List<Sprite> buttonSpriteList;

    /// <summary>Its words, if it has any.</summary>
    [Field] List<string> buttonTermList = [];

    [Field] Image buttonSprite;

    WeaponSortType weaponSortType = WeaponSortType.None;

    /// <summary>Also when another one has changed it.</summary>
    public event Action<WeaponSortType>? OnViewTypeChange;

    public void Initialize()
    {
        SetClick(() => BattleUtility.I.WeaponViewStatusType = viewStatusTypeList[(viewStatusTypeList.IndexOf(weaponSortType) + 1) % viewStatusTypeList.Count]);
        if (!viewStatusTypeList.Contains(BattleUtility.I.WeaponViewStatusType))
            BattleUtility.I.WeaponViewStatusType = viewStatusTypeList[0];
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (weaponSortType == BattleUtility.I.WeaponViewStatusType)
            return;
        weaponSortType = BattleUtility.I.WeaponViewStatusType;
        if (viewStatusTypeList.IndexOf(weaponSortType) is >= 0 and var shown)
        {
            buttonSprite.Sprite = buttonSpriteList[shown];
            if (shown < buttonTermList.Count)
                buttonText!.Term = buttonTermList[shown];
        }
        OnViewTypeChange?.Invoke(weaponSortType);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnViewTypeChange = null;
    }
}
