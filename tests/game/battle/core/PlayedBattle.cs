namespace Tessaron.Tests;

using System.Numerics;
using System.Runtime.CompilerServices;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A whole battle as the player plays it, in a world of three floors. Each frame runs one step.</summary>
sealed class PlayedBattle : IDisposable
{
    public PlayedBattle()
    {
        DataStore.Download.UpdateMaster("StageName.json", """[{"a":1,"c":1}]""");
        DataStore.Download.UpdateMaster("StageNormal0001.json", """[{"a":1,"b":1,"d":1,"e":1,"f":1,"g":[11]},{"a":1,"b":1,"d":2,"e":3,"f":1,"g":[21,31]}]""");
        DataStore.Download.UpdateMaster("Weapon.json", """[{"a":1,"d":1,"p":9,"ai":10},{"a":2,"d":2,"p":9,"ai":10},{"a":3,"d":9,"p":9,"ai":2}]""");
        DataStore.Weapon.SaveLists([.. Enumerable.Range(1, 3).Select(id => new UserWeaponData { Index = id, WeaponId = id, WeaponLevel = id })]);
        DataStore.Weapon.SaveDeckList([new() { IndexList = [0, 1, 2] }]);
        Begin();
    }

    public StartedGame Game { get; } = new();
    public BattleManager Manager { get; private set; } = null!;
    public BattlePlayerObject Hero => Manager.PlayerObject;
    public BattleStageManager Stage => (BattleStageManager)BattleUtility.I.Stage;

    /// <summary>Begins a battle, or goes on with the one that was broken off.</summary>
    public void Begin(bool isFromMenu = true)
    {
        if (isFromMenu)
            Director.I.TempData.Add(TempKey.MainMenuToBattle, (1, 1, StageKind.NormalStage));
        var before = Manager;
        Director.I.Scene.ChangeScene(SceneName.Battle, saveFlag: false);
        Game.RunUntil(() => Scene.Find<BattleManager>() is { } found && found != before);
        Manager = Scene.Find<BattleManager>()!;
        Game.RunUntil(() => Manager.IsPlayBattle);
        // Nobody waits at the gates unless a test wants it.
        Manager.npcManager.ClearNpcAppearanceList();
    }

    public void Run(int steps = 1) => Game.Run(steps);

    public void RunUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string awaited = "") => Game.RunUntil(condition, awaited: awaited);

    public void Tap(float x, float y) => Game.Canvas.Tap(x, y);

    /// <summary>Waits until something can be tapped, and then until the tap has done its work.</summary>
    public void Tap(string path)
    {
        Game.RunUntil(() => ScriptTarget.Find(path) != null, awaited: path);
        var place = ScriptTarget.Find(path)!.Value;
        Tap(place.X, place.Y);
        Run(30);
    }

    public void PressBack() => Game.PressBack();

    public void Press(Key key, bool isDown) => InputFeed.Press(key, isDown);

    /// <summary>Strikes a key, and waits until that has done its work.</summary>
    public void Strike(Key key)
    {
        Press(key, true);
        Run(2);
        Press(key, false);
        Run(60);
    }

    /// <summary>Whether two weapons lie open.</summary>
    public bool IsChoosing => Manager.uIManager.WeaponChoose.Object.IsActive;

    public void TouchOrb()
    {
        Hero.Position = Manager.gimmickManager.GimmickObjectList.OfType<WeaponOrb>().First().Position;
        Game.RunUntil(() => IsChoosing);
    }

    /// <summary>Takes the left one of two weapons.</summary>
    public void TakeWeapon()
    {
        Run(30);
        Tap(414, 440);
        Run(10);
        Tap("WeaponChoice/Foot/Take");
        Game.RunUntil(() => !IsChoosing);
    }

    /// <summary>No enemy is left.</summary>
    public void Clear() => Manager.enemyManager.AllEnforceDelete();

    /// <summary>Goes through the gate.</summary>
    public void Leave()
    {
        Clear();
        Hero.Position = Manager.gimmickManager.GetGatePosition() + new Vector2(0, 0.1f);
        Game.RunUntil(() => Manager.inputManager.InputPlayerController.IsGotoNextButtonActive);
        Manager.inputManager.InputPlayerController.GotoNextStage();
        Game.RunUntil(() => Manager.StageTransitionPhase is StageTransitionPhase.End or StageTransitionPhase.LoadStage);
        Game.RunUntil(() => Manager.StageTransitionPhase != StageTransitionPhase.LoadStage);
    }

    public void Dispose() => Game.Dispose();
}
