namespace Tessaron.Gallery;

using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>Fills the ring of the next battle and offers two more weapons, so that some have to go.</summary>
public sealed class ExchangePage : Component
{
    protected override void OnStarted() => Object.KeepForEver();

    protected override void OnFrame()
    {
        if (Scene.Find<BattleManager>() is not { IsPlayBattle: true } battle || !BattleUtility.I.IsResourceLoadComplete)
            return;
        var deck = battle.PlayerWeaponDeckManager;
        var ring = battle.PlayerObject.PlayerWeaponManager;
        while (deck.DrawPair([]) is var (next, _) && ring.GettingWeapon(next)) { }
        if (deck.DrawPair([]) is var (first, second))
            battle.uIManager.WeaponExchange.ChooseStart(first, second, _ => { });
        Object.Destroy();
    }
}
