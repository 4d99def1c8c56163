/*
 * Wires up the two heroes of a match and then drives them in step. Initialize gives each its side,
 * foes, screen, stick, deck and random stream; most of this is done by callbacks that later run on
 * damage, waves, new enemies and death. Afterwards ObjectFixedUpdate moves both heroes, and
 * StageColliderUnitPositionCheck gets them out of walls at the end of each step. WatchDeath closes
 * the fight by shielding the survivor.
 */
namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Input;
using Tessaron.Pvp.Skill;
using Tessaron.Pvp.TechnicalAttack;
using Tessaron.Pvp.UI;
using Tessaron.Pvp.Wave;

/// <summary>Owns both heroes of a match: each finds the other and its own foes, and when one falls, nothing hurts the other any more.</summary>
public sealed class PvpPlayerManager : PlayerManager
{
    const float MusicFadeTime = 3;

    /// <summary>
    /// Must be set before Initialize, which uses it without a check, as it does mainPlayer.
    /// </summary>
    public PvpPlayerObject matchPlayer;

    /// <summary>The player's own hero, or in a replay that of the attacker.</summary>
    public PvpPlayerObject PvpMainPlayer => (PvpPlayerObject)mainPlayer;

    public PvpPlayerObject MatchPlayer => matchPlayer;

    public void Initialize(
        PvpEnemyManager enemyManager, PvpGimmickManager gimmickManager, PvpUIManager uIManager, PvpInputManager inputManager, WaveManager waveManager, CameraMove cameraMove,
        PvpSpecialSkillManager playerSpecialSkillManager, PvpSpecialSkillManager matchPlayerSpecialSkillManager, Reference<bool> isPlayBattle, PvpReplayLogData pvpData,
        PlayerWeaponDeckManager playerWeaponDeckManager, PlayerWeaponDeckManager pvpPlayerWeaponDeckManager, bool isReplay, int randomSeed)
    {
        var main = PvpMainPlayer;
        // Requests wait until resources awake. The skill callbacks are hooked up only then, so a
        // skill reset before that asks for nothing through them.
        BattleUtility.I.AwakeResourceCallback += () =>
        {
            AttackObjectAndEffectGenerateRequest();
            main.MainSkillManager.SkillResettingCallback += AttackObjectAndEffectGenerateRequest;
            matchPlayer.MainSkillManager.SkillResettingCallback += AttackObjectAndEffectGenerateRequest;
        };
        // Each hero's damage is watched with the other as survivor, so the two lines mirror each
        // other.
        main.OnReceiveDamageCallback += _ => WatchDeath(main, matchPlayer);
        matchPlayer.OnReceiveDamageCallback += _ => WatchDeath(matchPlayer, main);
        (main.MemberType, matchPlayer.MemberType) = (MemberType.Player, MemberType.MatchPlayer);
        // Comes before enemies are added, since only those added later get the combo callback.
        ConnectEnemies(enemyManager);
        ConnectScreen(main, uIManager);
        ConnectScreen(matchPlayer, uIManager);
        Initialize(inputManager.PvpInputController);
        // Each reading of this reference makes the automatic player decide anew, so reading it
        // more than once in a step means more than one decision.
        matchPlayer.MoveVector.SetReference(inputManager.AutoPlayerController.GetControllVector);
        waveManager.WaveStartCallback += (wave, _) => main.WaveUpdate(wave);
        waveManager.WaveStartCallback += (wave, _) => matchPlayer.WaveUpdate(wave);
        // This overload takes a single deck manager; the match player gets its own, with the same
        // isPlayBattle, on the next line.
        Initialize(isPlayBattle, playerWeaponDeckManager);
        (matchPlayer.IsPlayBattle, matchPlayer.PlayerWeaponDeckManager) = (isPlayBattle, pvpPlayerWeaponDeckManager);
        Equip(main, pvpData.OwnData, playerSpecialSkillManager);
        Equip(matchPlayer, pvpData.MatchPlayerData, matchPlayerSpecialSkillManager);
        // The enemy level is handed over as a Reference around a lambda, so it is looked up when
        // needed and later changes count.
        foreach (var player in (PvpPlayerObject[])[main, matchPlayer])
        {
            player.SpecialAttackManager!.ExceptionalInitialize(cameraMove, this, enemyManager, gimmickManager);
            ((PvpTechnicalAttackManager)player.TechnicalAttackManager).SetEnemyLevel(new(() => enemyManager.EnemyLevel));
        }
        (main.ComboManager.IsSave, matchPlayer.ComboManager.IsSave) = (!isReplay, false);
        // Draws from the shared generator made before this point do not depend on randomSeed.
        Seed(randomSeed);
        playerObjectList.AddRange([main, matchPlayer]);
    }

    /// <summary>Where the player taps on the stage; whoever takes it brings it back when it is time.</summary>
    [Derived] public Action<Vector2>? TapCallback { get; set; }

    protected override void TapStage(Vector2 position)
    {
        // Taps matter only while the player's hero is in its warp move, and do nothing if nobody
        // has set the callback. Substitute invokes TapCallback directly and so passes this check
        // by.
        if (mainPlayer.AbilityManager.IsWarpMove())
            TapCallback?.Invoke(position);
    }

    public override void ObjectFixedUpdate()
    {
        // The main hero goes first in each step. With a fixed order, the same inputs meet the same
        // state again in a replay.
        mainPlayer.ObjectFixedUpdate();
        matchPlayer.ObjectFixedUpdate();
    }

    public override void AttackObjectAndEffectGenerateRequest() => RequestFor(mainPlayer, matchPlayer);

    public override IEnumerator<Wait> StageColliderUnitPositionCheck()
    {
        while (true)
        {
            // Waiting comes first in the loop, so the continue below also waits for the next step
            // instead of spinning.
            yield return Wait.EndOfStep;
            // While time stands still the heroes are left where they are.
            if (!(BattleUtility.I.Time.TimeScale > 0))
                continue;
            LeaveWall(mainPlayer);
            LeaveWall(matchPlayer);
        }
    }

    /// <summary>Seeding a stream also seeds the shared generator: the second seed is the first draw after the first one.</summary>
    void Seed(int randomSeed)
    {
        RandomGenerator.Global.Seed(randomSeed);
        // SetSeed reseeds the shared generator, so the match player's seed follows from the main
        // hero's. Swapping these lines, or drawing both seeds beforehand, would change the streams
        // and with them what a recorded seed reproduces.
        mainPlayer.Random.SetSeed(RandomGenerator.Global.Range(int.MinValue, int.MaxValue));
        matchPlayer.Random.SetSeed(RandomGenerator.Global.Range(int.MinValue, int.MaxValue));
    }

    void ConnectEnemies(PvpEnemyManager enemyManager)
    {
        // Each hero hunts the other side and enemies that belong to nobody. The opponent is
        // returned whatever the range; only when it is on the ignore list, or the target type
        // leaves out players, does the search fall back on the nearest enemy within range.
        mainPlayer.SearchUnitLocalMethod = SearchFor(matchPlayer, MemberType.MatchPlayer | MemberType.None);
        matchPlayer.SearchUnitLocalMethod = SearchFor(mainPlayer, MemberType.Player | MemberType.None);
        // Both combo managers hear of every hit on an enemy. Damage without an AttackRelay comes
        // from no hit that could be counted and is passed over.
        Action<DamageData> countCombos = damage =>
        {
            if (damage.AttackRelay is not { } hit)
                return;
            mainPlayer.ComboManager.OnHitAttack(hit);
            matchPlayer.ComboManager.OnHitAttack(hit);
        };
        enemyManager.AddEnemyCallback += enemy => enemy.OnReceiveDamage += countCombos;

        // Whatever may hit heroes goes for the other one first, wherever that stands.
        UnitSearch SearchFor(PlayerObject opponent, MemberType foes) => (position, range, targetType, ignoreList) =>
            BattleDefine.IsAttacker(targetType, AttackerType.Player) && !ignoreList.Contains(opponent)
                ? opponent
                : enemyManager.GetNearEnemyInRange(position, foes, range, ignoreList);
    }

    static void ConnectScreen(PvpPlayerObject player, PvpUIManager uIManager)
    {
        // Connected for both heroes, so whichever dies first starts the result.
        player.OnDeathCallback += uIManager.ResultStart;
        player.OnReceiveDamageCallback += damage => uIManager.DamageNotationManager.GenerateDamageNumber(player, damage);
    }

    /// <summary>
    /// Takes the characters and boosts from one side's data, so the heroes differ only in what is
    /// passed in.
    /// </summary>
    static void Equip(PvpPlayerObject player, PvpUserData side, PvpSpecialSkillManager specialSkillManager) =>
        player.Initialize(side.DeckCharacterData, side.DeckPotentialBoostSlotList, side.DeckAllianceBoostSlotList, specialSkillManager);

    static void WatchDeath(PvpPlayerObject player, PvpPlayerObject other)
    {
        // Runs after every damage. Less than one hit point counts as fallen, unless the hero can
        // still be revived, in which case the fight goes on.
        if (player.NowHitPoint >= 1 || player.IsPossibleRevival)
            return;
        // Attacks still under way could otherwise fell the survivor too after the match is
        // decided.
        other.Invincible();
        BattleUtility.I.Sound.FadeOutBgm(MusicFadeTime);
    }
}
