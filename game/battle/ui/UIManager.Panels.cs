namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Character;
using Tessaron.Engine;
using Tessaron.Util;

// What panels over a stopped battle are lent: the hero's card, the counters of his weapons, and the dark behind them.
public partial class UIManager
{
    [Field] UIPlayerHitPoint uIPlayerHitPoint;
    [Field] WeaponCountGroup weaponCountGroup;
    [Field] Image backBlack;
    [Field] WeaponDetailDialog weaponDetailDialog;

    /// <summary>Tells all about a weapon, above all panels.</summary>
    public WeaponDetailDialog WeaponDetailDialog => weaponDetailDialog;

    /// <summary>Builds a panel that many battles don't need.</summary>
    public T Build<T>(T template) where T : Component
    {
        var panel = template.Copy(Object);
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

    void ConnectPanels(BattlePlayerObject player)
    {
        var time = BattleUtility.I.Time;
        uIPlayerHitPoint.Initialize(characterDetailDialog, player.CharacterData);
        weaponCountGroup.Initialize(player.PlayerWeaponManager.PlayerWeaponInformationList);
        time.GameStopCallback += Lend;
        time.PauseScreenSwitchingCallback += Lend;
        time.GameRestartCallback += () =>
        {
            uIPlayerHitPoint.Object.IsActiveSelf = weaponCountGroup.Object.IsActiveSelf = false;
            backBlack.Object.IsActiveSelf = false;
        };

        void Lend(SceneObject? panel)
        {
            if (!panel.IsAlive())
                return;
            if (panel.Get<IHitPointEvent>() is { } hitPoints)
                LendCard(hitPoints, player);
            if (panel.Get<IWeaponCountGroupEvent>() is { } weapons)
                LendCounters(weapons);
            SetBackBlack(panel);
        }
    }

    void LendCard(IHitPointEvent panel, BattlePlayerObject player)
    {
        var card = uIPlayerHitPoint.Object;
        card.SetParent(panel.Background, keepWorldPlace: false);
        card.SiblingIndex = 0;
        card.IsActiveSelf = true;
        uIPlayerHitPoint.SetNowHitPoint(player.MaxHitPoint, player.NowHitPoint);
        panel.SetCharacterHitPoint(uIPlayerHitPoint);
    }

    void LendCounters(IWeaponCountGroupEvent panel)
    {
        weaponCountGroup.Object.SetParent(panel.WeaponCountGroupParent, keepWorldPlace: false);
        weaponCountGroup.Object.IsActiveSelf = true;
        panel.SetWeaponCountGroup(weaponCountGroup);
        weaponCountGroup.Open();
    }

    /// <summary>All but the panel turns dark.</summary>
    void SetBackBlack(SceneObject panel)
    {
        if (panel.Get<CanvasRect>() == null)
            return;
        backBlack.Object.IsActiveSelf = true;
        backBlack.Object.SetParent(panel.Parent, keepWorldPlace: false);
        panel.SiblingIndex = int.MaxValue;
    }
}
