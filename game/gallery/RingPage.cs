/*
 * Sets up a small fight without a real battle: one hero who can be steered, nine weapons and three
 * foes who cannot be hurt. OnStarted prepares the battle services, then the hero and his weapon
 * manager, then the foes and the weapons, as each step uses the one before. Afterwards the hero's
 * OnStep drives everything: it moves him, lets the weapons attack and updates their objects. The
 * weapons find their targets through Search, which looks through the shared list of dummies.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A hero with one weapon of each kind among foes that only take it.</summary>
public sealed class RingPage : Component
{
    const float Floor = -1.2f;

    /// <summary>
    /// The last number becomes BaseMove. Sword and spear stand here twice, so the hero carries two
    /// of each.
    /// </summary>
    static readonly (WeaponType Type, string Picture, float Move)[] weapons =
    [
        (WeaponType.Sword, "sword", 0.32f), (WeaponType.LargeSword, "large-sword", 0.45f), (WeaponType.Spear, "spear", 0.26f),
        (WeaponType.Bomb, "bomb", 0.7f), (WeaponType.Magic, "magic-book", 0.5f), (WeaponType.Shield, "shield", 1), (WeaponType.Boomerang, "boomerang", 0.5f),
        (WeaponType.Sword, "sword", 0.32f), (WeaponType.Spear, "spear", 0.26f),
    ];

    readonly List<Dummy> dummies = [];
    Runner hero = null!;

    protected override void OnStarted()
    {
        Drawing.Background = Color.Parse("BDEDE6");
        BattleUtility.I.Initialize();
        hero = Place<Runner>("hero-russet", new(-2, Floor), "Player");
        hero.Weapons = Template.Find("battle/weapons/Ring").Create(hero.Object).Get<PlayerWeaponManager>()!;
        var deck = new PlayerWeaponDeckManager();
        hero.Weapons.Initialize(hero, deck);
        hero.IsPlayBattle = new(() => true);
        hero.ConditionManager.Initialize(null);
        // Has to be set before the first step, as the hero's units are looked up in this page's
        // own list.
        hero.SearchUnitLocalMethod = Search;
        foreach (var (figure, x) in new[] { ("enemy-bilberry", 1.4f), ("enemy-cobnut", 3.4f), ("enemy-crabapple", -5f) })
            dummies.Add(Place<Dummy>(figure, new(x, Floor), "Enemy"));
        foreach (var (type, picture, move) in weapons)
        {
            var row = new WeaponData { WeaponType = type, BaseMove = move, BaseRange = 24, BaseCoolTime = 1.5f, BaseAttack = 10, Rarity = Rarity.Normal };
            var data = new PlayerWeaponData(row, 0, 1, false);
            hero.Weapons.GettingWeapon(data);
            // GettingWeapon must have run, for data.Weapon is read here. The picture loads on its
            // own, so a weapon can be in use before its sprite arrives.
            _ = Show(data.Weapon!, picture);
        }
    }

    static async Task Show(Weapon weapon, string picture) =>
        weapon.spriteRenderer.Sprite = new((Texture)(await Assets.Load($"weapons/{picture}"))!, new(0.5f));

    /// <summary>
    /// Returns the nearest dummy not on the ignore list, or null. The reach is a fixed 6; the given
    /// distance and target type play no part. From the hero's start at x = -2 the foes are about
    /// 3.4, 5.4 and 3 away, so the third is chosen, and the first if the third is ignored. Of two
    /// equally near, the earlier in the list wins.
    /// </summary>
    ISoldierUnit? Search(Vector2 position, float distance, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList)
    {
        Dummy? nearest = null;
        foreach (var dummy in dummies)
            if (!ignoreList.Contains(dummy) && Vector2.Distance(dummy.Center, position) is var way && way < 6
                && (nearest == null || way < Vector2.Distance(nearest.Center, position)))
                nearest = dummy;
        return nearest;
    }

    /// <summary>
    /// The object stays inactive until body, wall and figure are in place, so that the unit doesn't
    /// start with its fields unset. The kind serves as both tag and layer name and must be valid as
    /// each.
    /// </summary>
    T Place<T>(string figure, Vector2 position, string kind) where T : BaseSoldierUnit, new()
    {
        var place = new SceneObject(kind, Object) { IsActiveSelf = false, Position = position, Tag = kind, Layer = Layer.GetLayerID(kind) };
        var unit = place.Add<T>();
        unit.rigidbody2d = place.Add<Body>();
        // The units set their positions themselves, so physics must not move them.
        unit.rigidbody2d.Kind = BodyKind.Kinematic;
        unit.wallCollider = new SceneObject("Wall", place) { Layer = Layer.GetLayerID(Layer.NoneCollision) }.Add<BoxCollider>();
        place.Add<Figure>().Data = FigureKit.Find(figure);
        place.Get<Figure>()!.Player.Set("Wait", isLoop: true);
        place.Add<FigureRenderer>();
        place.Add<FigureCollider>();
        place.IsActiveSelf = true;
        return unit;
    }

    sealed class Runner : PlayerObject
    {
        public PlayerWeaponManager Weapons = null!;
        /// <summary>
        /// Starts empty to differ from every motion, so the first step sets one.
        /// </summary>
        string motion = "";

        public Runner() => MainSkillManager = new(new(() => 1), ComboManager);

        public override Vector2 Center { get => Position + new Vector2(0, 0.5f); set { } }
        public override bool IsAntiTimeStop => false;
        /// <summary>
        /// Weapons strike only while the hero stands still. OnStep updates the motion before it
        /// calls AttackUpdate, so the check sees the current step.
        /// </summary>
        public override bool IsPossibleAttack() => motion == "Wait";

        protected override void OnStep()
        {
            float x = (Input.IsHeld(GameKey.Right) ? 1 : 0) - (Input.IsHeld(GameKey.Left) ? 1 : 0);
            // A jump starts only from the floor and sets the speed instead of adding to it,
            // because the pull below goes on lowering it while he stands. With 6 upwards against
            // 14.4 downwards he rises about 1.25 units.
            if (Input.IsHeld(GameKey.Up) && Position.Y <= Floor)
                velocityY = 6;
            velocityY -= 9 * Time.Delta * 1.6f;
            Position = new(Position.X + 4 * x * Time.Delta, Math.Max(Floor, Position.Y + velocityY * Time.Delta));
            string now = Position.Y > Floor ? "Jump" : x != 0 ? "Run" : "Wait";
            // Setting the motion only when it changes lets the loop run on; setting it at each
            // step would start it over.
            if (now != motion)
                Get<Figure>()!.Player.Set(motion = now, true);
            Weapons.AttackUpdate(isPlayBattle: true);
            BattleUtility.I.WeaponObject.ObjectFixedUpdate();
        }
    }

    /// <summary>
    /// Takes hits without losing anything: ReceiveAttack shows an effect at the centre and doesn't
    /// call the base method, and IsAlive stays true, so it remains a target.
    /// </summary>
    sealed class Dummy : EnemyObject
    {
        public override Vector2 Center { get => Position + new Vector2(0, 0.35f); set { } }
        public override bool IsAlive => true;

        public override void ReceiveAttack(AttackRelay attackRelay) =>
            BattleUtility.I.Effect.GetEffect(EffectType.NoneHitEffect, Center);
    }
}
