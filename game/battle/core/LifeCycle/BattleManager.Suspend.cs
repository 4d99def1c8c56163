namespace Tessaron.Battle;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Util;

// A battle can be broken off and taken up again on its last quiet floor.
public partial class BattleManager
{
    public const int Version = 1;

    /// <summary>What the player has brought along to this battle.</summary>
    protected readonly List<UserItemData> userItemDataList = [];

    bool isLoadSuspendData;

    /// <summary>The ids of the items that the battle was begun with.</summary>
    IReadOnlyList<int> useItemIdList = [];

    /// <summary>Whether this kind of battle can be broken off.</summary>
    public virtual bool IsSuspendDataSaveAndLoad => true;

    /// <summary>
    /// Keeps the battle as it stands. While enemies live there is nothing to keep, nor on the way to a floor whose enemies aren't there yet.
    /// </summary>
    public void SaveSuspendData()
    {
        if (enemyManager.IsExist() || stageTransitionPhase is StageTransitionPhase.GotoNextFadeOut or StageTransitionPhase.LoadStage || !IsSuspendDataSaveAndLoad)
            return;
        var player = PlayerObject;
        var attacks = player.TechnicalAttackManager;
        var gimmicks = gimmickManager.GimmickObjectList;
        DataStore.Battle.SaveSuspendBattle(Version, new()
        {
            WorldId = worldStageManager.WorldId,
            DifficultyLevel = worldStageManager.DifficultyLevel,
            StageKind = worldStageManager.WorldKind,
            StageId = worldStageManager.StageId,
            StageFloorDataList = SavedFloors(),
            PlayTime = uIManager.PlayTime,
            PlayerReceiveDamage = player.MaxHitPoint - player.NowHitPoint,
            IsFallen = !player.IsAlive,
            RevivalCount = uIManager.RevivalCount,
            IsMagicSkillRevival = player.AbilityManager.IsSkillRevival,
            IsLevelUpSkillReflesh = uIManager.levelUpSkillManager.IsReflesh,
            GettingGold = (int)(player.GettingGold + itemManager.GetGold()),
            GettingExperiencePoint = player.GettingExperiencePoint + itemManager.GetExperiencePoint(),
            EventLevel = uIManager.playerStatus.playerLevelManager.EventLevel,
            TechnicalAttackPoint = attacks.TechnicalAttackPoint,
            TechnicalAttackWaitTimeList = [.. attacks.TechnicalAttackOperationDataList.Select(attack => attack.WaitTime)],
            LevelUpSkillRandomState = uIManager.levelUpSkillManager.Random.State,
            GimmickRandomState = gimmickManager.Random.State,
            UseItemIdList = [.. useItemIdList],
            HaveWeaponDataList =
            [
                .. from entry in player.PlayerWeaponManager.PlayerWeaponInformationList
                   select entry.PlayerWeaponData.Saved(entry.Weapon?.AbilityManager.SkillManager?.SkillControllerList ?? []),
            ],
            SpecialSkillDataList = [.. SpecialSkillManager.SkillManager.SkillControllerList.Select(skill => skill.Saved())],
            ConditionDataList = [.. player.ConditionManager.ConditionDataList.Values.Select(condition => condition.Saved())],
            BuffDataList = [.. player.BuffManager.BuffControllerList.Select(buff => buff.Saved())],
            TreasureDataList = [.. itemManager.GetTreasureDataList().Concat(player.GettingTreasureDataList).Select(treasure => treasure.Saved())],
            TreasureChestDataList = [.. gimmicks.OfType<TreasureChest>().Select(chest => chest.Saved())],
            WeaponOrbDataList =
            [
                .. gimmicks.OfType<WeaponOrb>().Select(orb => orb.Saved()),
                .. npcManager.OwedWeapon is { } owed ? [SavedBattle.InOrb(owed, owed, gimmickManager.GetGatePosition())] : Array.Empty<WeaponOrbData>(),
            ],
            NpcDataList = [.. npcManager.NpcTypeAppearanceList.Select(planned => new NPCData(planned.Key, planned.Value))],
        });
    }

    /// <summary>Whoever leaves in the middle of a fight comes back with the same wounds.</summary>
    public void SaveSuspendDataPlayerReceiveDamageOnly()
    {
        if (!IsSuspendDataSaveAndLoad || DataStore.Battle.GetSuspendBattleData(Version, isIgnoreVersion: false) is not { } saved)
            return;
        saved.SimplicitySuspendData(
            uIManager.PlayTime, PlayerObject.MaxHitPoint - PlayerObject.NowHitPoint, uIManager.RevivalCount, PlayerObject.AbilityManager.IsSkillRevival);
        saved.IsFallen = !PlayerObject.IsAlive;
        DataStore.Battle.SaveSuspendBattle(Version, saved);
    }

    /// <summary>
    /// Notes a climb that is about to begin, with what the player has in use. Some items are used up by that, once: a climb that
    /// was noted already and hasn't reached a quiet floor begins anew with all that it was noted with.
    /// </summary>
    public static void SetOut(int worldId, int difficultyLevel, StageKind stageKind) => DataStore.Commit(() =>
    {
        var climb = new SuspendBattleData { UseItemIdList = UsedBuffItems(StageDrops.FindUselessJam(stageKind, worldId, difficultyLevel)) };
        climb.LoadingResources(worldId, difficultyLevel, stageKind);
        DataStore.Battle.SaveSuspendBattle(Version, climb);
    });

    public static void UseItem(UserItemData item)
    {
        const int judgeOfItem = (int)MissionJudge.OnceItemPowerDrugUseCount - (int)ItemKind.PowerDrug;
        item.EndTime--;
        if ((ItemKind)item.Id is >= ItemKind.PowerDrug and <= ItemKind.TreasureBell)
            DataStore.Mission.SaveJudgeData((MissionJudge)(item.Id + judgeOfItem), 1);
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceItemPowerUpUseCount, 1);
        DataStore.Item.SaveItem(item);
    }

    /// <param name="useless">Stays open for another climb.</param>
    /// <returns>What was in use, by its id.</returns>
    static List<int> UsedBuffItems(ItemKind useless)
    {
        var buffs = DataStore.Item.LoadMaster().Where(row => row.ItemType == ItemType.Buff).ToDictionary(row => row.Id);
        var inUse = DataStore.Item.GetAllItem().Where(item => item.IsUse && buffs.ContainsKey(item.Id) && item.Id != (int)useless).OrderBy(item => item.Id).ToList();
        inUse.FindAll(item => buffs[item.Id].ItemUseType == ItemUseType.Count).ForEach(UseItem);
        return inUse.ConvertAll(item => item.Id);
    }

    void ResumeOrBegin()
    {
        Hub.SetSaveSuspendDataFunction(SaveSuspendData);
        var saved = DataStore.Battle.GetSuspendBattleData(Version, isIgnoreVersion: false);
        isLoadSuspendData = IsSuspendDataSaveAndLoad && saved is { IsReceiveResultReward: false, IsLoadingResources: false } && IsWorldThere(saved);
        if (isLoadSuspendData)
            Resume(saved!);
        else
            Begin();
    }

    void Resume(SuspendBattleData saved)
    {
        useItemIdList = saved.UseItemIdList;
        Hub.AwakeResourceCallback += () =>
        {
            worldStageManager.SetSuspendData(saved);
            uIManager.SetSuspendData(saved);
            npcManager.SetSuspendData(saved);
            SpecialSkillManager.SetSuspendData(saved);
            PlayerObject.SetSuspendData(saved);
        };
    }

    void Begin()
    {
        if (!IsSuspendDataSaveAndLoad)
            return;
        var (world, difficulty, kind) = Director.I.TempData.Get(TempKey.MainMenuToBattle, (0, 0, StageKind.None));
        if (FindNoted() is not { } noted)
        {
            SetOut(world, difficulty, kind);
            noted = FindNoted()!;
        }
        useItemIdList = noted.UseItemIdList;
        userItemDataList.AddRange(DataStore.Item.GetAllItem().Where(item => useItemIdList.Contains(item.Id)).OrderBy(item => item.Id));
        if (noted.StageFloorDataList.Count > 0)
            Hub.AwakeResourceCallback += () => worldStageManager.SetSuspendData(noted);

        SuspendBattleData? FindNoted() =>
            DataStore.Battle.GetSuspendBattleData(Version, isIgnoreVersion: false) is { IsLoadingResources: true, IsReceiveResultReward: false } saved
            && (saved.WorldId, saved.DifficultyLevel, saved.StageKind) == (world, difficulty, kind) ? saved : null;
    }

    /// <summary>Whoever breaks off before the first quiet moment finds the same buds and chests again: leaving draws no others.</summary>
    void KeepFirstFloor()
    {
        if (!IsSuspendDataSaveAndLoad || DataStore.Battle.GetSuspendBattleData(Version, isIgnoreVersion: false) is not { IsLoadingResources: true } noted)
            return;
        if (noted.StageFloorDataList.Count > 0)
        {
            gimmickManager.SetSuspendData(noted, PlayerWeaponDeckManager);
            return;
        }
        noted.StageId = worldStageManager.StageId;
        noted.StageFloorDataList = SavedFloors();
        noted.GimmickRandomState = gimmickManager.Random.State;
        noted.TreasureChestDataList = [.. gimmickManager.GimmickObjectList.OfType<TreasureChest>().Select(chest => chest.Saved())];
        noted.WeaponOrbDataList = [.. gimmickManager.GimmickObjectList.OfType<WeaponOrb>().Select(orb => orb.Saved())];
        DataStore.Battle.SaveSuspendBattle(Version, noted);
    }

    List<StageFloorData> SavedFloors() => [.. worldStageManager.FloorDataList.Select(floor => new StageFloorData(floor.WorldId, floor.StageId, floor.FloorId))];

    /// <summary>The hero comes out of the gate of the floor that it had reached.</summary>
    void RestoreFloor()
    {
        if (DataStore.Battle.GetSuspendBattleData(Version, isIgnoreVersion: false) is { } saved)
            gimmickManager.SetSuspendData(saved, PlayerWeaponDeckManager);
        PlayerObject.Position = gimmickManager.GetGatePosition();
        PlayerObject.Object.Place.Jump();
        isLoadSuspendData = false;
    }

    /// <summary>Worlds may leave the tables while their battle waits.</summary>
    static bool IsWorldThere(SuspendBattleData saved) => !new FloorPlan(saved.WorldId, saved.DifficultyLevel, saved.StageKind).IsEmpty;
}
