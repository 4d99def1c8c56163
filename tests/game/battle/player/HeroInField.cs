namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// A hero with 100 hit points and an attack of 20, 4 units a second, and two jumps of 2 units, half a second apart. It stands in the middle of the
/// second cell, one cell high, and does what the stick says. From its hand fly three shots, and then nothing for nine seconds.
/// </summary>
sealed class HeroInField : IDisposable
{
    readonly BattleField ground;

    public HeroInField(params string[] rows)
    {
        ground = new(
            rows,
            ("Character.json", """[{"a":"000101","l":"hero-russet","x":1,"s":2,"ae":100,"af":40,"ag":20,"aj":60,"ak":20,"al":0.5}]"""),
            ("CharacterWeapon.json", """[{"a":"000101","b":2,"af":0.4,"ag":3,"ah":9}]"""),
            ("SkillType.json", """[{"a":14},{"a":35}]"""));
        Hero = Template.Find("battle/Hero").Create().Get<BattlePlayerObject>()!;
        Hero.MoveVector = new(() => Stick);
        Hero.IsPlayBattle = new(() => true);
        Hero.PlayerWeaponDeckManager = new();
        Hero.Initialize(new(new Data.UserCharacterData()), new(), new(), new SpecialSkillManager());
        Hub.AwakeResourceLoadStart();
        while (!Hub.IsResourceLoadComplete)
            ground.Run();
        Hero.Random.SetSeed(1);
        Hero.SetStartPoint(new Vector2(1.5f, 1) * BattleField.Cell);
        Hero.EndLoadStage();
        new SceneObject("Steps").Add<Steps>().Hero = Hero;
    }

    public BattlePlayerObject Hero { get; }
    public BattleUtility Hub => ground.Hub;
    public Vector2 Stick { get; set; }

    public void Run(int steps = 1) => ground.Run(steps);

    /// <summary>Hits it from a place beside it.</summary>
    public void Hit(float damage, AttackerType attackerType = AttackerType.Enemy, float fromX = 1, Attribute attribute = Attribute.None, float force = 0) =>
        Hero.ReceiveAttack(new(new Striker(attackerType, Hero.Center + new Vector2(fromX, 0)), AttackerType.Player, damage, attribute, null, force));

    public void Dispose() => ground.Dispose();

    sealed record Striker(AttackerType AttackerType, Vector2 AttackPosition) : IAttackerUnit;

    sealed class Steps : Component
    {
        public PlayerObject Hero = null!;

        protected internal override void OnStep() => Hero.ObjectFixedUpdate();
    }
}
