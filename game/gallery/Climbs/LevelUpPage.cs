namespace Tessaron.Gallery;

using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>Lets the hero of the next battle rise some levels, to show what they bring.</summary>
public sealed class LevelUpPage : Component
{
    public float Experience = 95;

    protected override void OnStarted() => Object.KeepForEver();

    protected override void OnFrame()
    {
        if (Scene.Find<BattleManager>() is not { IsPlayBattle: true } battle || !BattleUtility.I.IsResourceLoadComplete)
            return;
        battle.PlayerObject.PutExperiencePoint(Experience);
        Object.Destroy();
    }
}
