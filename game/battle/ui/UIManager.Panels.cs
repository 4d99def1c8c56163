namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Character;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

// What panels over a stopped battle are lent: the hero's card, the player's purse, the counters of the weapons, and the dark behind them.
public partial class UIManager
{
    [Field] UIPlayerHitPoint uIPlayerHitPoint;
    [Field] WeaponCountGroup weaponCountGroup;
    [Field] HeaderManager headerManager;
    [Field] PanelVeil backBlack;

    /// <summary>All of them but the pause, which hides the others.</summary>
    [Field] SceneObject panels;
    [Field] WeaponDetailDialog weaponDetailDialog;

    /// <summary>Tells all about a weapon, above all panels.</summary>
    public WeaponDetailDialog WeaponDetailDialog => weaponDetailDialog;

    /// <summary>Builds a panel that many battles don't need.</summary>
    public T Build<T>(T template) where T : Component => Build(template, panels);

    T Build<T>(T template, SceneObject parent) where T : Component
    {
        var panel = template.Copy(parent);
        InitializeWeaponIcons(panel.Object, player.CharacterData);
        var hero = player.CharacterData.Data;
        panel.Object.GetBelow<CharaSkeletonGraphicView>()?.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
        return panel;
    }

    /// <summary>Gives the hero a weapon. Where his ring has no room for it, he may trade another one.</summary>
    /// <param name="done">Hears whether he took it.</param>
    public void HandOver(PlayerWeaponData weapon, PlayerWeaponManager ring, Action<bool> done)
    {
        if (ring.GettingWeapon(weapon))
            done(true);
        else
            weaponExchange.ChooseStart(weapon, null, done);
    }

    void InitializeLentWidgets()
    {
        characterDetailDialog.Initialize(player);
        uIPlayerHitPoint.Initialize(characterDetailDialog, player.CharacterData);
        weaponCountGroup.Initialize(player.PlayerWeaponManager.PlayerWeaponInformationList);
    }

    void PauseAction(SceneObject? panel)
    {
        if (!panel.IsAlive())
            return;
        if (panel.Get<IHitPointEvent>() is { } hitPoints)
            LendCard(hitPoints);
        if (panel.Get<IHeaderEvent>() is { } purse)
            LendPurse(purse);
        if (panel.Get<IWeaponCountGroupEvent>() is { } weapons)
            LendCounters(weapons);
    }

    void TakeBackLentWidgets() => uIPlayerHitPoint.Object.IsActiveSelf = weaponCountGroup.Object.IsActiveSelf = false;

    void LendCard(IHitPointEvent panel)
    {
        var card = uIPlayerHitPoint.Object;
        card.SetParent(panel.Background, keepWorldPlace: false);
        card.SiblingIndex = 0;
        card.IsActiveSelf = true;
        uIPlayerHitPoint.SetNowHitPoint(player.MaxHitPoint, player.NowHitPoint);
        panel.SetCharacterHitPoint(uIPlayerHitPoint);
    }

    void LendPurse(IHeaderEvent panel)
    {
        headerManager.Init(isResetCurrentGoldGem: true);
        panel.HeaderManager = headerManager;
        headerManager.SetShopCloseCallback(panel.ShopCloseCallback);
        panel.HeaderInitialize();
    }

    void LendCounters(IWeaponCountGroupEvent panel)
    {
        weaponCountGroup.Object.SetParent(panel.WeaponCountGroupParent, keepWorldPlace: false);
        weaponCountGroup.Object.IsActiveSelf = true;
        panel.SetWeaponCountGroup(weaponCountGroup);
        weaponCountGroup.Open();
    }

    /// <summary>All but the panel turns dark, and what only helps while the battle runs is gone.</summary>
    void SetBackBlack(SceneObject? panel)
    {
        if (!panel.IsAlive() || panel.Get<CanvasRect>() == null)
            return;
        backBlack.IsDark = true;
        backBlack.Object.SetParent(panel.Parent, keepWorldPlace: false);
        panel.SiblingIndex = int.MaxValue;
        foreach (var part in liveParts)
            part.Alpha = part.Object == panel ? 1 : 0;
    }

    void TakeBackBlack()
    {
        backBlack.IsDark = false;
        foreach (var part in liveParts)
            part.Alpha = 1;
    }
}
