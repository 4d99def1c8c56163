namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Adds a sign to the icon of a weapon that has grown as far as it can and has a next form. It shines if nothing is missing.</summary>
public sealed class WeaponIconEvolution : Component
{
    [Field] WeaponIcon weaponIcon;
    [Field] Label text;

    protected override void OnCreated() => weaponIcon.AddSetWeaponCallback(SetWeapon);

    protected override void OnDisabled() => Shine(false);

    void SetWeapon(UserWeaponData? userWeapon, WeaponData? weaponData)
    {
        bool isShown = userWeapon != null && weaponData != null && userWeapon.WeaponLevel >= weaponData.MaxLevel
            && WeaponBehaviourManager.I.FindNextForm(weaponData) != null;
        text.Object.IsActiveSelf = isShown;
        bool isReady = isShown && weaponData!.EvolutionItemList.TrueForAll(item => ItemPatternBehaviourManager.I.GetStockCount(item) >= item.Quantity);
        Shine(isReady);
        if (isShown)
            text.Text = Localization.GetText(LocalizeSheet.MainMenu, "WeaponEvolutionList", isReady ? 7 : 9);
    }

    void Shine(bool isOn)
    {
        if (EvolutionShiningAnimationManager.IsNull)
            return;
        if (isOn)
            EvolutionShiningAnimationManager.I.AddAnimation(text.Object);
        else
            EvolutionShiningAnimationManager.I.RemoveAnimation(text.Object);
    }
}
