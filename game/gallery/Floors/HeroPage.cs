/*
 * Sets up a hero, his foes and their battle for the pages that derive from it. A page calls
 * Initialize first, then LetFight if there is to be a battle, Enter once the floor exists, and
 * StepFight in every step after that. IsReady goes to both managers as a function rather than a
 * value, so they can see the change that Enter makes.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define.Battle;

/// <summary>A page on which the arrow keys steer a hero, who may meet foes.</summary>
public abstract class HeroPage : FloorPage
{
    public BattleEnemyManager Foes;
    public PlayerManager Heroes;
    public CameraMove Eye;

    /// <summary>The hero has come to the floor.</summary>
    public bool IsReady { get; private set; }

    public BattlePlayerObject Hero => (BattlePlayerObject)Heroes.MainPlayer;

    protected void Initialize(PlayerWeaponDeckManager deck, UserCharacterData character)
    {
        Hub.Initialize();
        Hub.Sound.AddLoadingSe(BattleSounds.Needed);
        var isPlaying = new Reference<bool>(() => IsReady);
        Heroes.Initialize(Foes);
        Heroes.Initialize(isPlaying, deck);
        Hero.MoveVector = new(ReadKeys);
        Hero.Initialize(new(character), new(), new(), new SpecialSkillManager());
        Foes.Initialize(isPlaying);
    }

    /// <param name="rates">How strong the foes are.</param>
    protected void LetFight(StageData rates)
    {
        Foes.TargetPosition.SetReference(() => Hero.Center);
        var floor = new FloorData(World, 1, 1, Floor, rates, false, false);
        Foes.FloorData.SetReference(() => floor);
        Hub.BattleUnit.Initialize(Hero, Foes);
    }

    protected void StepFight()
    {
        Heroes.ObjectFixedUpdate();
        Foes.ObjectFixedUpdate();
        Hub.WeaponObject.ObjectFixedUpdate();
        Hub.BattleUnit.ObjectFixedUpdate();
    }

    protected void Enter(Vector2 place)
    {
        Hero.SetStartPoint(place);
        Hero.EndLoadStage();
        Eye.Initialize(Hero, CameraFocusTarget.Player);
        // Set last, so that whatever waits for IsReady finds the hero in his place and the eye
        // already bound to him.
        IsReady = true;
    }
}
