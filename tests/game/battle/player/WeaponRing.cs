namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A hero without a body who carries weapons, and enemies that stand still.</summary>
sealed class WeaponRing : IDisposable
{
    readonly BattleField field;
    readonly PlayerWeaponDeckManager deck = new();

    public WeaponRing(params string[] ground)
    {
        field = new(ground);
        Hero = Tests.Foes.Place<StandIn>("Player", Vector2.Zero);
        Hero.ConditionManager.Initialize(_ => { });
        Weapons = new SceneObject("Weapons", Hero.Object).Add<PlayerWeaponManager>();
        Weapons.Initialize(Hero, deck);
        Hero.IsPlayBattle = new(() => true);
        Hero.SearchUnitLocalMethod = Foes.Search;
        Hero.Weapons = Weapons;
    }

    public StandIn Hero { get; }
    public PlayerWeaponManager Weapons { get; }
    public Foes Foes { get; } = new();

    public void Run(int frames = 1) => field.Run(frames);

    public Weapon Carry(WeaponType type, Action<WeaponData>? change = null)
    {
        var row = new WeaponData { WeaponType = type, BaseAttack = 10, BaseMove = 0.2f, BaseRange = 20, BaseCoolTime = 1, MaxLevel = 1 };
        change?.Invoke(row);
        return Carry(row);
    }

    public Weapon Carry(WeaponData row)
    {
        // The number is the deck's count before the addition, so the first weapon gets 0 and the
        // second 1.
        var data = new PlayerWeaponData(row, deck.PlayerWeaponDeckList.Count, 1, false);
        deck.Set([.. deck.PlayerWeaponDeckList, data]);
        // A refusal fails the test here, so a test that expects a full ring has to call
        // GettingWeapon itself.
        Assert.True(Weapons.GettingWeapon(data));
        return data.Weapon!;
    }

    public void Dispose() => field.Dispose();

    public sealed class StandIn : HeroStandIn
    {
        public PlayerWeaponManager Weapons = null!;
        public bool MayAttack = true;

        public override bool IsPossibleAttack() => MayAttack;

        /// <summary>
        /// Weapons decide on their attacks first, then their objects move, and then the battle
        /// units, all within one step.
        /// </summary>
        protected internal override void OnStep()
        {
            Weapons.AttackUpdate(isPlayBattle: true);
            BattleUtility.I.WeaponObject.ObjectFixedUpdate();
            BattleUtility.I.BattleUnit.ObjectFixedUpdate();
        }
    }
}
