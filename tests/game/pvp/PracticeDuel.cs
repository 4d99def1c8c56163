namespace Tessaron.Tests;

using System.Numerics;
using System.Runtime.CompilerServices;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Util;

/// <summary>A duel against one's own copy, as it comes with the game, from the moment when both may play. Each frame runs one step.</summary>
sealed class PracticeDuel : IDisposable
{
    readonly StartedGame game = new();

    /// <param name="map">Any when null.</param>
    public PracticeDuel(int? map = null)
    {
        FreshTables.Take();
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, Level = 20 });
        if (map is { } wanted)
            ChooseMap(wanted);
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsPlayBattle: true }, 2000);
        Manager = Scene.Find<PvpManager>()!;
    }

    public PvpManager Manager { get; }
    public PvpPlayerObject Hero => Manager.PlayerObject;
    public PvpPlayerObject Rival => Manager.MatchPlayerObject;

    /// <summary>Nobody moves or fights by himself any more, and no foe is left.</summary>
    public void Calm()
    {
        Hero.MoveVector.SetReference(static () => Vector2.Zero);
        Rival.MoveVector.SetReference(static () => Vector2.Zero);
        Manager.waveManager.Enabled = false;
        Manager.enemyManager.SetEnemyAction(false);
        Manager.enemyManager.AllEnforceDelete();
    }

    /// <summary>Puts both at their best on level ground, two units apart, and takes away all that flies.</summary>
    public void Face()
    {
        BattleUtility.I.BattleUnit.AllBattleUnitUseEnd();
        foreach (var player in (PvpPlayerObject[])[Hero, Rival])
        {
            player.ConditionManager.Clear();
            player.Recovery(player.MaxHitPoint);
            player.ResetHitback();
            player.Velocity = Vector2.Zero;
        }
        Hero.SetStartPoint(Ground(-1));
        Rival.SetStartPoint(Ground(1));
        Hero.SetDirection(1);
        Rival.SetDirection(-1);
    }

    public void Run(int steps = 1) => game.Run(steps);

    public void RunUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string awaited = "") => game.RunUntil(condition, 1000, awaited);

    public void Press(Key key) => game.Press(key);

    public void Dispose() => game.Dispose();

    static void ChooseMap(int map)
    {
        var stage = DataStore.StageName.LoadPvpMaster().Find(stage => stage.StageIdList.Contains(map))!;
        stage.StageIdList = [map];
        Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData { PvpStageNameData = stage, MatchPlayerData = { DeckCharacterData = { Id = Define.CharacterStartId, Level = 20 } }, IsPractice = true });
    }

    static Vector2 Ground(float x) =>
        Physics.Raycast(new(x, BattleUtility.I.Stage.NormalCollider2D.Bounds.Center.Y), -Vector2.UnitY, 20, Layer.GroundPlatformLayerMask, out var ground) ? ground.Point : default;
}
