namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A hero without a body who carries weapons, and enemies that stand still.</summary>
sealed class WeaponRing : IDisposable
{
    readonly BattleField field;
    readonly PlayerWeaponDeckManager deck = new();

    public WeaponRing(params string[] ground)
    {
        field = new(ground);
        Hero = Place<StandIn>("Hero", Vector2.Zero);
        Hero.ConditionManager.Initialize(_ => { });
        Weapons = new SceneObject("Weapons", Hero.Object).Add<PlayerWeaponManager>();
        Weapons.Initialize(Hero, deck);
        Hero.IsPlayBattle = new(() => true);
        Hero.SearchUnitLocalMethod = Search;
        Hero.Weapons = Weapons;
    }

    public StandIn Hero { get; }
    public PlayerWeaponManager Weapons { get; }
    public List<Foe> Foes { get; } = [];

    public void Run(int frames = 1) => field.Run(frames);

    public Weapon Carry(WeaponType type, Action<WeaponData>? change = null)
    {
        var row = new WeaponData { WeaponType = type, BaseAttack = 10, BaseMove = 0.2f, BaseRange = 20, BaseCoolTime = 1, MaxLevel = 1 };
        change?.Invoke(row);
        var data = new PlayerWeaponData(row, deck.PlayerWeaponDeckList.Count, 1, false);
        deck.Set([.. deck.PlayerWeaponDeckList, data]);
        Assert.True(Weapons.GettingWeapon(data));
        return data.Weapon!;
    }

    public Foe AddFoe(float x, float y)
    {
        var foe = Place<Foe>("Enemy", new(x, y));
        foe.Object.Add<CircleCollider>().Radius = 0.3f;
        Foes.Add(foe);
        return foe;
    }

    public void Dispose() => field.Dispose();

    static T Place<T>(string kind, Vector2 position) where T : BaseSoldierUnit, new()
    {
        var place = new SceneObject(kind) { IsActiveSelf = false, Position = position, Tag = kind, Layer = Layer.GetLayerID(kind == "Enemy" ? Layer.Enemy : Layer.Player) };
        var unit = place.Add<T>();
        unit.rigidbody2d = place.Add<Body>();
        unit.rigidbody2d.Kind = BodyKind.Kinematic;
        unit.wallCollider = new SceneObject("Wall", place) { Layer = Layer.GetLayerID(Layer.NoneCollision) }.Add<BoxCollider>();
        place.IsActiveSelf = true;
        return unit;
    }

    ISoldierUnit? Search(Vector2 position, float distance, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList)
    {
        Foe? nearest = null;
        foreach (var foe in Foes)
            if (!ignoreList.Contains(foe) && (nearest == null || Vector2.Distance(foe.Center, position) < Vector2.Distance(nearest.Center, position)))
                nearest = foe;
        return nearest;
    }

    public sealed class StandIn : HeroStandIn
    {
        public PlayerWeaponManager Weapons = null!;
        public bool MayAttack = true;

        public override bool IsPossibleAttack() => MayAttack;

        protected internal override void OnStep()
        {
            Weapons.AttackUpdate(isPlayBattle: true);
            BattleUtility.I.WeaponObject.ObjectFixedUpdate();
            BattleUtility.I.BattleUnit.ObjectFixedUpdate();
        }
    }

    public sealed class Foe : EnemyObject
    {
        public List<(float Damage, float Time)> Hits { get; } = [];

        public override bool IsAlive => true;

        public override void ReceiveAttack(AttackRelay attackRelay) => Hits.Add((attackRelay.Damage, (float)Time.Now));
    }
}
