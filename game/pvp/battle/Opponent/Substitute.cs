namespace Tessaron.Pvp.Input;

using Tessaron.Engine;

/// <summary>
/// Lets the opponent's mind play for the player, too. It holds the stick and taps as fingers do, and its chances are its own, so that a replay
/// knows of all that it did.
/// </summary>
public static class Substitute
{
    public static void Play(PvpManager duel, int seed)
    {
        var mind = Template.Find("duel/Opponent").Create().Get<AutoPlayerController>()!;
        var hero = duel.PlayerObject;
        mind.Initialize(hero, duel.enemyManager, duel.itemManager, duel.routePointManager);
        mind.Random = new(new RandomGenerator(seed).State);
        mind.MakeKnack = duel.replayManager.Tap;
        mind.EndWarp = place => duel.playerManager.TapCallback?.Invoke(place);
        var stick = duel.inputManager.PvpInputController;
        stick.Hand = mind.GetControllVector;
        hero.MoveVector.SetReference(stick.GetControllVector);
    }
}
