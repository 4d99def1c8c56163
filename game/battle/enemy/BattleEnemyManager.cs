/*
 * Runs the enemies of a floor from their placing to their drops. Initialize connects player,
 * camera, items and interface, and has to come before GenerateEnemy, which shares out the floor's
 * experience and passes every enemy it makes through EnemyInitialize. There the callbacks are
 * hooked up that later lead to drops, boss deaths and farewells. ObjectFixedUpdate first wakes
 * enemies near the camera and then steps them. When nobody is left, OnAllEliminated deals with the
 * gate, the people who appear and the saving.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Item;
using Tessaron.Battle.Npc;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The enemies of stories and events: where they stand, when they wake, what they leave behind, and how bosses fall.</summary>
public class BattleEnemyManager : EnemyManager
{
    /// <summary>They wake when they are about to be seen.</summary>
    const float WakingDistance = 0.5f;

    const float BossDeathSoundDelay = 0.6f, BossMusicFadeTime = 3;

    /// <summary>
    /// EndShots clears just these kinds; a new kind of enemy shot that is to vanish with the battle
    /// has to be added here.
    /// </summary>
    static readonly BattleUnitType[] enemyShots =
    [
        BattleUnitType.EnemyShot, BattleUnitType.EnemyLaser, BattleUnitType.EnemyRotatingShot, BattleUnitType.EnemyShotgun,
        BattleUnitType.EnemyPursuingShot, BattleUnitType.EnemyExplosion, BattleUnitType.EnemyGas,
    ];

    /// <summary>
    /// One share for each placement, in order; EnemyInitialize takes the next one from the front.
    /// </summary>
    Queue<float> experiencePointDivideList = [];
    /// <summary>
    /// Set by BeginFarewell and read by OnAllEliminated, which then leaves out the cheer, the gate
    /// and the people who would appear.
    /// </summary>
    bool isFarewell;

    /// <summary>
    /// Both are a neutral 1 until Initialize ties them to the player. Experience is multiplied when
    /// the floor is placed, gold when an enemy drops it.
    /// </summary>
    Reference<float> playerBuffDropGoldUp = new(static () => 1), playerBuffDropExpUp = new(static () => 1);
    ItemManager? itemManager;

    /// <summary>One is beaten that nobody slays.</summary>
    public event Action<EnemyObject>? FarewellCallback;

    /// <summary>The one that is played.</summary>
    public Reference<FloorData> FloorData { get; } =
        new(static () => new(worldId: 1, stageId: 1, stageCount: 1, floorId: 1, isBeforeBossStage: false, isBattleStartDirection: false));

    /// <summary>
    /// To be called once: the handlers are added to the events, so a second call would make them
    /// all run twice.
    /// </summary>
    public void Initialize(
        BattlePlayerObject playerObject, GimmickManager gimmickManager, ItemManager itemManager, UIManager uIManager, NpcManager npcManager,
        CameraMove cameraMove, Reference<bool> isPlayBattle)
    {
        Initialize(isPlayBattle);
        // A scarecrow draws the enemies to itself for as long as there is one; otherwise they aim
        // at the player.
        TargetPosition.SetReference(() => BattleUtility.I.BattleUnit.GetSoldierScarecrowObject(playerObject)?.Center ?? playerObject.Center);
        // The skill adds to 1 and the rest multiplies: a buff of 1.5, a boost of 1 and a skill
        // value of 0.2 give 1.8. Without a skill manager the last factor is 1.
        playerBuffDropGoldUp = new(() => playerObject.BuffManager.GetDropGoldBuff() * playerObject.DropMoneyPotentialBoost
            * (1 + (playerObject.SkillManager?.GetTotalFirstPercentValue(SkillType.EnemyDropGoldUp) ?? 0)));
        playerBuffDropExpUp = new(playerObject.BuffManager.GetDropExpBuff);
        AllEliminateCallback += isEliminated => OnAllEliminated(isEliminated, playerObject, gimmickManager, npcManager);
        if (BattleUtility.I.Stage is BattleStageManager stage)
            FloorData.SetReference(() => stage.FloorData);
        this.itemManager = itemManager;
        AddEnemyCallback += uIManager.OnAddEnemy;
        RemoveEnemyCallback += uIManager.OnRemoveEnemy;
        ReceiveDamage += uIManager.OnEnemyDamage;
        this.cameraMove = cameraMove;
    }

    /// <summary>Places those of a floor.</summary>
    public void GenerateEnemy(IReadOnlyList<SetEnemyData> setEnemyDatas)
    {
        settingEnemyNumber = 0;
        experiencePointDivideList = new(DivideExperience(FloorData.Value.StageExperience * playerBuffDropExpUp, setEnemyDatas.Count));
        var random = new BattleRandom();
        foreach (var placement in setEnemyDatas)
        {
            // One that can't be made uses up no number, so the numbers of the others have no gaps.
            if (!CanMake(placement.Id))
                continue;
            var enemy = MakeEnemy();
            enemy.Position = new(placement.PosX, placement.PosY);
            // Has to be set before EnemyInitialize, because the setter ignores the value once the
            // enemy is initialised.
            if (enemy is BattleEnemyObject battleEnemy)
                battleEnemy.StartWaitTime = placement.StartWaitTime;
            enemy.Random.SetSeed(random);
            EnemyInitialize(enemy, placement.Id, settingEnemyNumber++, isIncrease: false, null);
        }
    }

    /// <summary>A floor stands.</summary>
    public void OnEndLoadStage()
    {
        AllEnemyPlayerDirection();
        if (!IsExist())
            AllEliminateCallbackMethod(false);
    }

    public void AllEnemyPlayerDirection() => AllEnemyRevise(static enemy => enemy.TargetDirection());

    /// <summary>Those that haven't come yet are stepped wherever they are, or they never would.</summary>
    public override void ObjectFixedUpdate()
    {
        // Comes first, so that an enemy that has just come near is stepped in this same pass.
        EnemyActivityUpdate();
        // Runs backwards and looks at the count anew, because a step may remove several enemies.
        // If the step at index 4 shrinks five enemies to two, the next index is 1 and not 3, which
        // would be out of range.
        for (int i = enemyList.Count - 1; i >= 0; i = Math.Min(i, enemyList.Count) - 1)
            if (enemyList[i] is BattleEnemyObject enemy && enemy.IsInitialize && (enemy.IsActive || !enemy.IsAppearance))
                enemy.ObjectFixedUpdate();
    }

    /// <summary>Wakes those that the camera comes near to; they never fall asleep again.</summary>
    public void EnemyActivityUpdate()
    {
        // A dying enemy is woken wherever it is: asleep it would not be stepped, and its death
        // would never end.
        var screen = BattleUtility.I.ScreenRectToWorldPosition;
        foreach (var item in enemyList)
            if (item is BattleEnemyObject { IsActive: false } enemy)
                enemy.IsActive = enemy.IsDeadlyMotion || IsNear(screen, enemy);
    }

    /// <summary>Only those that the camera sees are awake now.</summary>
    public void ResettingActivity()
    {
        // Unlike EnemyActivityUpdate this can also send enemies to sleep. A dying one out of sight
        // is woken again by the next update.
        var screen = BattleUtility.I.ScreenRectToWorldPosition;
        foreach (var item in enemyList)
            if (item is BattleEnemyObject enemy)
                enemy.IsActive = IsNear(screen, enemy);
    }

    /// <summary>Whole points, or halves of halves of one, and never more than there are.</summary>
    public static IEnumerable<float> DivideExperience(float experience, int count)
    {
        for (; count > 0; count--)
        {
            // Every share is reckoned from what is left, so rounding leftovers move on to the
            // later ones: 10 for three gives 3, 3 and 4.
            float share = experience / count, part = MathF.Truncate(share);
            // Below one point the part is halved from 0.5 until it fits: 1 for three gives 0.25,
            // 0.25 and 0.5. A share of 0 must stay out of this loop, which would otherwise halve
            // on down to nothing.
            if (share is > 0 and < 1)
                for (part = 0.5f; part > share; part /= 2) { }
            yield return part;
            experience -= part;
        }
    }

    public override void EnemyInitialize(EnemyObject enemy, int enemyId, int enemyNumber, bool isIncrease, Action<EnemyObject>? revise)
    {
        if (enemy is BattleEnemyObject battleEnemy)
        {
            // Goes before the base call, because BattleEnemyObject.Initialize asks for
            // IsStageBoss, which depends on the floor type stored here.
            battleEnemy.SetFloorData(FloorData, isIncrease);
            if (cameraMove != null)
                battleEnemy.Shake += cameraMove.SetShake;
        }
        // Gives 0 once the queue is empty. The handler below keeps the value, so the enemy drops
        // the share it was given here, however late it falls.
        experiencePointDivideList.TryDequeue(out float experiencePoint);
        enemy.OnDeathEndCallback += fallen => Drop(fallen, experiencePoint);
        enemy.OnStartDeathMotionCallback += SetEnemyBossDeadlyDirection;
        enemy.OnDisarmedCallback += EndShots;
        enemy.OnFarewellCallback += BeginFarewell;
        base.EnemyInitialize(enemy, enemyId, enemyNumber, isIncrease, revise);
    }

    protected override void EnemyDeath(EnemyObject enemy)
    {
        // With the last one the battle is saved.
        Book?.EnemyKnockDown(enemy.EnemyData);
        base.EnemyDeath(enemy);
        if (!IsExist())
            EndShots();
    }

    static bool IsNear(Rect screen, BattleEnemyObject enemy)
    {
        // Two rectangles that overlap or touch, with the margin on all four sides: with the
        // screen's right edge at 10, a body that begins at 10.5 is near and one at 10.6 is not.
        var body = enemy.PolygonCollider2D.GetRect();
        return screen.Right >= body.X - WakingDistance && body.Right + WakingDistance >= screen.X
            && screen.Top >= body.Y - WakingDistance && body.Top + WakingDistance >= screen.Y;
    }

    void Drop(EnemyObject enemy, float experiencePoint)
    {
        if (itemManager == null)
            return;
        var center = enemy.Center;
        foreach (var gold in itemManager.GenerateMoneyObject(FloorData.Value.RateDropGold * enemy.DropMoney * playerBuffDropGoldUp))
            gold.Firing(center, enemy.Random);
        foreach (var experience in itemManager.GenerateExperiencePointObject(experiencePoint))
            experience.Firing(center, enemy.Random);
    }

    /// <summary>The last boss takes all others along; meanwhile nobody looks at anything else.</summary>
    void SetEnemyBossDeadlyDirection(EnemyObject enemy)
    {
        if (!enemy.IsStageBoss)
            return;
        // With two stage bosses the first to fall finds the other still standing and takes nobody
        // along; the second one ends the fight.
        bool isEnd = !enemyList.Exists(other => other != enemy && other.IsStageBoss && !other.IsDeadlyMotion);
        if (isEnd)
        {
            // Goes through a copy, since a death may change the list, and changing a list while it
            // is enumerated throws.
            foreach (var other in enemyList.ToArray())
                other.EnforceDeadlyMotion();
            EndShots();
            cameraMove?.ChangeFocusToEnemy(enemy);
        }
        BattleUtility.I.Sound.PlaySe3D(SeDefine.EnemyBossDeath, enemy.Object, BossDeathSoundDelay);
        // Uses isEnd as it was when the death began, so the camera goes back to the player only if
        // it was turned to this boss.
        enemy.OnDeathEndCallback += _ =>
        {
            if (isEnd)
                cameraMove?.ChangeFocusToPlayer(CameraFocusTarget.Player, null);
            BattleUtility.I.Sound.FadeOutBgm(BossMusicFadeTime);
        };
    }

    /// <summary>Nobody else is left to disturb it.</summary>
    void BeginFarewell(EnemyObject enemy)
    {
        // Set before the others fall, so that it already holds if their deaths lead to
        // OnAllEliminated.
        isFarewell = true;
        foreach (var other in enemyList.ToArray())
            if (other != enemy)
                other.EnforceDeadlyMotion();
        EndShots();
        FarewellCallback?.Invoke(enemy);
    }

    static void EndShots() => BattleUtility.I.BattleUnit.BattleUnitUseEnd(isEffect: true, enemyShots);

    void OnAllEliminated(bool isEliminated, BattlePlayerObject player, GimmickManager gimmickManager, NpcManager npcManager)
    {
        // Taken before anything below can open the gate, so that the sound is played only when it
        // goes from closed to open in this call.
        bool wasClosed = gimmickManager.StageGateObject.IsClosed;
        if (!isFarewell)
            npcManager.NpcAppearance();
        // Counts after a farewell too, but not for a floor that had no enemies to begin with, for
        // which OnEndLoadStage passes false.
        if (isEliminated)
            player.MainSkillManager.AddIntactCount();
        if (isEliminated && !isFarewell)
        {
            player.SkeletonAnimation.Player.PlayOver("Cheer");
            gimmickManager.GateOpenCheck();
            // If nobody waits here, it has opened already.
            if (wasClosed && !gimmickManager.StageGateObject.IsClosed)
                BattleUtility.I.Sound.PlaySe(SeDefine.EnemyAllEliminateOpenGate);
        }
        // A battle that is taken up again must not count its enemies anew, nor lose them.
        DataStore.Commit(() =>
        {
            Book?.Save();
            BattleUtility.I.SaveSuspendData();
        });
    }
}
