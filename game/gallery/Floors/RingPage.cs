/*
 * Puts an armed hero before three foes that lose no life, so that his weapons can be watched for
 * as long as one likes. OnStarted builds the hero from a template, collects the weapons and loads
 * the floor; Begin then places him, sets the foes to his right and hands out the weapons. The
 * hero's search for targets is answered by Search, which looks only through the dummies that Begin
 * has placed.
 */
namespace Tessaron.Gallery;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// A hero with his weapons among foes that only take it. "Ring/1021 6021" gives him these weapons, otherwise he has one of each kind.
/// </summary>
public sealed class RingPage : FloorPage
{
    static readonly int[] oneOfEachKind = [1021, 2031, 7021, 3021, 5031, 4021, 6031, 8021, 9031];
    /// <summary>
    /// Way is the distance to the right of the hero's start: if he begins at x = 1, the first foe
    /// stands at 3.6.
    /// </summary>
    static readonly (string Figure, float Way)[] foes = [("enemy-bilberry", 2.6f), ("enemy-cobnut", 4.2f), ("enemy-crabapple", 7.5f)];

    public CameraMove Eye;

    readonly List<PlayerWeaponData> weapons = [];
    readonly List<Dummy> dummies = [];
    PlayerObject hero = null!;

    protected override void OnStarted()
    {
        Hub.Initialize();
        hero = Template.Find("battle/Hero").Create(Object).Get<PlayerObject>()!;
        hero.PlayerWeaponDeckManager = new();
        hero.IsPlayBattle = new(() => true);
        hero.MoveVector = new(ReadKeys);
        hero.SearchUnitLocalMethod = Search;
        hero.Initialize(new(new UserCharacterData()), new(), new(), new SpecialSkillManager());
        // OfType drops every null that Create returns. The number is the place in the wanted list,
        // counted before that, so a dropped id leaves a gap. The list must be full before
        // LoadFloor, because Begin reads it.
        weapons.AddRange(GetWanted().Select((id, number) => PlayerWeaponData.Create(id, number, 1, isDummy: false)).OfType<PlayerWeaponData>());
        hero.PlayerWeaponDeckManager.Set(weapons);
        LoadFloor();
    }

    protected override void OnStep()
    {
        if (!Hub.IsResourceLoadComplete)
            return;
        hero.ObjectFixedUpdate();
        Hub.WeaponObject.ObjectFixedUpdate();
        Hub.BattleUnit.ObjectFixedUpdate();
    }

    /// <summary>The gallery may have begun with another page.</summary>
    static int[] GetWanted()
    {
        // Words that are no numbers turn into 0 and go out together with zero and negative ids:
        // "1021 x -3 6021" leaves 1021 and 6021. If nothing is left, as with a plain page name,
        // the standard set is used.
        int[] wanted = [.. GalleryMenu.FirstPage.Split(' ').Select(id => int.TryParse(id, CultureInfo.InvariantCulture, out int number) ? number : 0).Where(id => id > 0)];
        return wanted.Length > 0 ? wanted : oneOfEachKind;
    }

    protected override void Begin(CreateStage.StageData stage)
    {
        var start = stage.GimmickDataList.First(gimmick => gimmick.GimmickType == GimmickType.StartPosition);
        hero.SetStartPoint(new(start.PosX, start.PosY));
        hero.EndLoadStage();
        Eye.Initialize(hero, CameraFocusTarget.Player);
        // The foes are measured from the hero's position, so he has to be placed before this loop.
        foreach (var (figure, way) in foes)
            dummies.Add(PlaceFoe(figure, hero.Position + new Vector2(way, 0)));
        foreach (var weapon in weapons)
            hero.PlayerWeaponManager.GettingWeapon(weapon);
    }

    /// <summary>
    /// Gives the nearest dummy that is closer than the distance and not ignored, or null. With ways
    /// of 2.6, 4.2 and 7.5 and a distance of 5 it finds the first, then the second if the first is
    /// ignored, then none. Of two equally near the earlier one stays.
    /// </summary>
    ISoldierUnit? Search(Vector2 position, float distance, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList)
    {
        Dummy? nearest = null;
        foreach (var dummy in dummies)
            if (!ignoreList.Contains(dummy) && Vector2.Distance(dummy.Center, position) is var way && way < distance
                && (nearest == null || way < Vector2.Distance(nearest.Center, position)))
                nearest = dummy;
        return nearest;
    }

    Dummy PlaceFoe(string figure, Vector2 position)
    {
        // Made switched off, and switched on only when all parts are attached and joined, so that
        // it is never active half built.
        var place = new SceneObject("Foe", Object) { IsActiveSelf = false, Position = position, Tag = "Enemy", Layer = Layer.GetLayerID(Layer.Enemy) };
        var unit = place.Add<Dummy>();
        unit.rigidbody2d = place.Add<Body>();
        unit.rigidbody2d.Kind = BodyKind.Kinematic;
        unit.wallCollider = new SceneObject("Wall", place) { Layer = Layer.GetLayerID(Layer.NoneCollision) }.Add<BoxCollider>();
        place.Add<Figure>().Data = FigureKit.Find(figure);
        place.Get<Figure>()!.Player.Set("Wait", isLoop: true);
        place.Add<FigureRenderer>();
        unit.boundingBoxFollower = place.Add<EnlargementBoundingBoxFollower>();
        place.IsActiveSelf = true;
        return unit;
    }

    sealed class Dummy : EnemyObject
    {
        /// <summary>
        /// The centre follows from the position, 0.35 above it, so setting it has no effect.
        /// </summary>
        public override Vector2 Center { get => Position + new Vector2(0, 0.35f); set { } }
        public override bool IsAlive => true;

        public override void ReceiveAttack(AttackRelay attackRelay) => BattleUtility.I.Effect.GetEffect(EffectType.NoneHitEffect, Center);
    }
}
