/*
 * Loads the drawn maps in turn, lets a real hero make one short jump at the start and measures how
 * far the lower edge of the picture rises above the ground. The test sets hero, camera and battle
 * up once; FindHidden then moves them to a map and drives the jump through the stick, which the
 * hero reads back through a delegate.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What players see of the floors that designers have drawn.</summary>
[Collection("game")]
public sealed class FloorViewTests : IDisposable
{
    /// <summary>
    /// In steps: the stick is held up for the first 3 of 90.
    /// </summary>
    const int Tap = 3, Jump = 90;

    /// <summary>
    /// Must stay above the hero, since fields are initialised in this order and he is created
    /// within the started battle.
    /// </summary>
    readonly StartedBattle battle = new();
    readonly BattlePlayerObject hero = Template.Find("battle/Hero").Create().Get<BattlePlayerObject>()!;
    Vector2 stick;

    public void Dispose() => battle.Dispose();

    [Fact]
    public void A_tapped_jump_keeps_the_ground_in_the_picture()
    {
        hero.MoveVector = new(() => stick);
        hero.IsPlayBattle = new(() => true);
        hero.PlayerWeaponDeckManager = new();
        hero.Initialize(new(new Data.UserCharacterData()), new(), new(), new SpecialSkillManager());
        battle.Hub.AwakeResourceLoadStart();
        battle.Game.RunUntil(() => battle.Hub.IsResourceLoadComplete);
        new SceneObject("Steps").Add<Steps>().Hero = hero;
        var eye = battle.Hub.MainCamera.Object.Add<CameraMove>();
        // No star in front here, so only names that begin with StageMapData count; they are all
        // loaded as normal stages.
        int[][] maps =
        [
            .. Directory.EnumerateFiles(Content.PathOf("stages"), "StageMapData_*")
                .Select(file => Path.GetFileNameWithoutExtension(file).Split('_').Skip(1).Select(int.Parse).ToArray()),
        ];
        Faults.AssertNone(from map in maps let hidden = FindHidden(eye, map[0], map[1]) where hidden > 0 select $"World {map[0]}, map {map[1]}: the ground lies {hidden} units below the picture.");
    }

    /// <summary>How far below the picture the ground gets while somebody jumps where the map begins.</summary>
    float FindHidden(CameraMove eye, int world, int map)
    {
        StageData? stage = null;
        battle.Hub.Stage.CreateStageMap(world, map, StageMapCompiler.FindPictures(world, StageKind.NormalStage), StageKind.NormalStage, built => stage = built);
        battle.Game.RunUntil(() => stage != null);
        var start = stage!.GimmickDataList.Find(thing => thing.GimmickType == GimmickType.StartPosition)!;
        hero.SetStartPoint(new(start.PosX, start.PosY));
        hero.EndLoadStage();
        eye.Initialize(hero, CameraFocusTarget.Player);
        // Lets hero and camera settle before the ground is measured.
        battle.Run(Jump);
        float ground = hero.Position.Y, highest = ground, hidden = 0;
        for (int i = 0; i < Jump; i++)
        {
            stick = new(0, i < Tap ? 1 : 0);
            battle.Run();
            highest = Math.Max(highest, hero.Position.Y);
            // With the ground at 1 and the lower edge at 1.5, half a unit is hidden. Starting from
            // 0 keeps a ground in plain view from counting as negative.
            hidden = Math.Max(hidden, battle.Hub.ScreenRectToWorldPosition.Y - ground);
        }
        // Without a jump the picture would hardly move and the test would prove nothing.
        Assert.True(highest > ground + 1, $"Nobody jumps on map {map} of world {world}.");
        return hidden;
    }

    sealed class Steps : Component
    {
        /// <summary>
        /// Set right after the component is added, before a step can use it.
        /// </summary>
        public PlayerObject Hero = null!;

        protected internal override void OnStep() => Hero.ObjectFixedUpdate();
    }
}
