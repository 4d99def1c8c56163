namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// The last minute with somebody whom nobody slays. It looks at the hero, comes to him wherever he runs, touches him, and lets go
/// of its stalk by itself. No weapon, no button, no word and no clock comes between the two.
/// </summary>
public sealed class Farewell(BattleManager battle, EnemyObject guest)
{
    // Seconds.
    const float LongestFall = 3, VanishTime = 1.2f, LookTime = 1.8f, LastLook = 4, MusicFadeTime = 2.5f;

    /// <summary>Units a second at first; after these seconds it hurries, and after those he waits for it.</summary>
    const float Pace = 1.3f, Haste = 0.7f, SlowTime = 4, WalkTime = 12;

    /// <summary>Between the middles of both, at last and at first: whoever is too near draws back before it dares to come.</summary>
    const float ArmsLength = 0.88f, ShyDistance = 2.6f;

    /// <summary>How much nearer the camera comes, and how fast.</summary>
    const float Closeness = 0.56f, ZoomSpeed = 0.7f;

    readonly BattlePlayerObject hero = battle.PlayerObject;

    static BattleUtility Hub => BattleUtility.I;

    /// <summary>Whoever fell with the last blow may still be called back, and weapons lie down only where there is ground.</summary>
    public IEnumerator<Wait> AwaitHero()
    {
        for (float time = 0; !hero.IsAlive || !hero.IsGround && time < LongestFall; time += Time.Delta)
            yield return Wait.EndOfStep;
    }

    /// <summary>One after the other; the climb is won when it ends.</summary>
    public IEnumerator<Wait> Play()
    {
        MakePeace();
        while (guest.IsChanging)
            yield return Step();
        for (float time = 0; time < LookTime; time += Time.Delta)
        {
            if (MathF.Abs(guest.Position.X - hero.Position.X) < ShyDistance)
                guest.FloatTo(FindPlace(ShyDistance), Pace);
            yield return Step();
        }
        for (float time = 0; !IsReached(time); time += Time.Delta)
            yield return Step();
        hero.SetDirection(guest.Position.X - hero.Position.X);
        guest.TargetDirection();
        for (float time = guest.PlayOnce("Touch"); time > 0; time -= Time.Delta)
            yield return Step();
        Hub.Sound.PlaySe(SeDefine.FarewellAnswer);
        hero.Hold();
        for (float time = guest.PlayOnce("LetGo") + LastLook; time > 0; time -= Time.Delta)
            yield return Step();
    }

    /// <summary>Comes closer to the two, and lets the gate vanish. It never ends by itself.</summary>
    public IEnumerator<Wait> Zoom()
    {
        float size = Hub.DefaultCameraOrthographicSize;
        var gate = battle.gimmickManager.StageGateObject.Object;
        for (float gone = 0; ; gone += Time.Delta / VanishTime)
        {
            Hub.MainCamera.Size += (Closeness * size - Hub.MainCamera.Size) * Easing.Share(ZoomSpeed, Time.Delta);
            gate.LocalScale = new(MathF.Max(1 - gone, 0));
            yield return Wait.NextFrame;
        }
    }

    void MakePeace()
    {
        // Won is won, even if the game is closed now.
        guest.LeaveFight();
        battle.EndFight();
        hero.MakePeace();
        hero.IsStrolling = true;
        hero.SetDirection(guest.Position.X - hero.Position.X);
        guest.TargetDirection();
        battle.uIManager.Vanish(VanishTime);
        battle.CameraMove.ChangeFocusToBoth(guest);
        Hub.Sound.FadeOutBgm(MusicFadeTime);
        Hub.Sound.PlaySe(SeDefine.FarewellQuestion, delayTime: MusicFadeTime);
    }

    /// <summary>Its own steps ended with the fight.</summary>
    Wait Step()
    {
        guest.ObjectFixedUpdate();
        return Wait.EndOfStep;
    }

    /// <summary>So far beside the hero, on the side on which it is, unless there is a wall.</summary>
    Vector2 FindPlace(float distance)
    {
        var way = new Vector2(guest.Position.X < hero.Position.X ? -distance : distance, 0);
        return hero.Position + (Hub.Stage.IsTouchingGroundNonePlatform(hero.Center + way) ? -way : way);
    }

    bool IsReached(float time)
    {
        hero.IsStrolling = time < WalkTime;
        var place = FindPlace(ArmsLength);
        guest.FloatTo(place, Pace + Haste * MathF.Max(time - SlowTime, 0));
        if (guest.Position != place || !hero.IsGround)
            return false;
        hero.IsStrolling = false;
        return true;
    }
}
