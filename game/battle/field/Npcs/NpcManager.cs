namespace Tessaron.Battle.Npc;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Plans whom the hero meets between two floors, and lets them wait at the gate.</summary>
public class NpcManager : Component
{
    // Seconds.
    const float MusicFadeTime = 3;
    const float TuneFadeTime = .6f;

    /// <summary>Seconds before whoever has come greets a hero who stands at the gate already, and sees the last foe burst first.</summary>
    const float Breath = 1;

    const float FirstBoostChance = 0.1f;

    /// <summary>Of each of four on the floors where somebody may come.</summary>
    const float VisitChance = 0.05f;

    static readonly NpcType[] visitors = [NpcType.UnderworldMessenger, NpcType.LuckGoddess, NpcType.WanderingMerchant, NpcType.SkilledImmigrant];
    static readonly NpcType[] bossVisitors = [NpcType.SkilledImmigrant, NpcType.UnderworldMessenger, NpcType.LuckGoddess, NpcType.WanderingMerchant];

    /// <summary>The tune of each, and the seconds for which the floor's music rests meanwhile.</summary>
    static readonly Dictionary<NpcType, (SeDefine Tune, float Silence)> tunes = new()
    {
        [NpcType.HelpfulCupid] = (SeDefine.NpcAppearance1, 4.5f),
        [NpcType.SkilledImmigrant] = (SeDefine.NpcAppearance3, 6),
        [NpcType.UnderworldMessenger] = (SeDefine.NpcAppearance3, 6),
        [NpcType.LuckGoddess] = (SeDefine.NpcAppearance1, 4.5f),
        [NpcType.WanderingMerchant] = (SeDefine.NpcAppearance2, 7),
    };

    /// <summary>Whoever waits in the field, with what tells of the hero's touch.</summary>
    [Field] SceneObject npcTransform;
    [Field] Notice npcTouch;
    [Field] EnlargementSkeletonAnimation npcAnimation;

    // The panels are built when somebody shows up for the first time.
    [Field] HelpfulCupidChoose helpfulCupidEvent;
    [Field] SkilledImmigrantChoose skilledImmigrantEvent;
    [Field] UnderworldMessengerChoose underworldMessengerEvent;
    [Field] LuckGoddessRoulette luckGoddessEvent;
    [Field] WanderingMerchantChoose wanderingMerchantEvent;
    [Field] FirstBoostChoose firstBoostEvent;

    readonly Dictionary<int, NpcType> npcTypeAppearanceList = [];

    /// <summary>How each meeting begins.</summary>
    readonly Dictionary<NpcType, Action> meetings = [];

    readonly Reference<System.Numerics.Vector2> stageGatePosition = new();
    BattlePlayerObject playerObject = null!;
    UIManager uIManager = null!;
    WorldData? worldData;
    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    SpecialSkillManager specialSkillManager = null!;
    Reference<bool> isPossibleAppearanceNpc = new();
    StageFloorType floorType;
    LuckGoddessRoulette? goddess;
    double greetingTime;

    /// <summary>Nobody keeps the hero on this floor any longer.</summary>
    public event Action? OnEventEndCallback;

    public BattleRandom Random { get; } = new();

    /// <summary>Whether anybody comes in this battle; to be said before <see cref="Initialize"/>.</summary>
    [Derived] public bool IsHoldEvent { get; set; } = true;

    /// <summary>Who still waits for the hero on this floor.</summary>
    public NpcType AppearanceNPCType { get; private set; }

    public bool IsNPCAppearance => npcTransform.IsActiveSelf;

    /// <summary>Whether the hero talks to somebody.</summary>
    public bool IsMeeting { get; private set; }

    /// <summary>What the hero has won and couldn't take yet.</summary>
    public PlayerWeaponData? OwedWeapon => goddess.Alive()?.OwedWeapon;

    /// <summary>By floor.</summary>
    public IReadOnlyDictionary<int, NpcType> NpcTypeAppearanceList => npcTypeAppearanceList;

    bool IsBossFloor => floorType is StageFloorType.Boss or StageFloorType.LastBoss;

    static BattleUtility Hub => BattleUtility.I;

    public void Initialize(
        BattlePlayerObject playerObject, GimmickManager gimmickManager, UIManager uIManager, WorldData? worldData,
        PlayerWeaponDeckManager playerWeaponDeckManager, SpecialSkillManager specialSkillManager, Reference<bool> isPossibleAppearanceNpc)
    {
        if (!IsHoldEvent)
            return;
        (this.playerObject, this.uIManager, this.worldData) = (playerObject, uIManager, worldData);
        (this.playerWeaponDeckManager, this.specialSkillManager, this.isPossibleAppearanceNpc) = (playerWeaponDeckManager, specialSkillManager, isPossibleAppearanceNpc);
        stageGatePosition.SetReference(gimmickManager.GetGatePosition);
        npcTouch.PutOnTriggerStay(other =>
        {
            if (other.Object.Tag == "Player" && Time.Now >= greetingTime)
                EventStart();
        });
        npcTypeAppearanceList.Clear();
        foreach (var floor in ((BattleStageManager)Hub.Stage).FloorDataList)
            npcTypeAppearanceList[floor.StageId] = GetBonusNPCType(floor);
    }

    /// <summary>Decides by chance who waits on a floor.</summary>
    public NpcType GetBonusNPCType(FloorData floor)
    {
        if (floor is { StageId: 2, StageFloorType: not StageFloorType.LastBoss } && BattleUtility.IsProbability(FirstBoostChance, Random))
            return NpcType.FirstBoost;
        if (floor.StageFloorType == StageFloorType.Angel)
            return NpcType.HelpfulCupid;
        if (floor.StageFloorType == StageFloorType.Boss)
            return Random.Select(bossVisitors);
        int drawn = (int)(Random.Range(0f, 1f) / VisitChance);
        return floor.StageId != 3 && floor.StageId % 10 is 3 or 7 && drawn < visitors.Length ? visitors[drawn] : NpcType.None;
    }

    public void ClearNpcAppearanceList() => npcTypeAppearanceList.Clear();

    /// <summary>Takes up whom a saved battle had planned.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        foreach (var planned in suspendBattleData.NpcDataList)
            npcTypeAppearanceList[planned.StageId] = planned.NpcType;
    }

    /// <summary>Whoever was planned for this floor isn't met again after a pause in the climb.</summary>
    public void OnEndLoadStage(FloorData floorData)
    {
        floorType = floorData.StageFloorType;
        AppearanceNPCType = npcTypeAppearanceList.GetValueOrDefault(floorData.StageId);
        npcTypeAppearanceList[floorData.StageId] = NpcType.None;
        if (AppearanceNPCType == NpcType.None)
            InactiveNpc();
        npcTransform.Position = stageGatePosition;
    }

    /// <summary>Lets somebody wait on this floor in place of whoever was planned.</summary>
    public void Expect(NpcType person)
    {
        if (!IsMeeting)
            AppearanceNPCType = person;
    }

    public void InactiveNpc() => npcTransform.IsActiveSelf = false;

    /// <summary>No enemy is left: whoever waits on this floor shows up.</summary>
    public void NpcAppearance()
    {
        if (isPossibleAppearanceNpc && AppearanceNPCType != NpcType.None && PrepareMeeting(AppearanceNPCType))
        {
            npcAnimation.Data = FigureKit.Find(PictureOf(AppearanceNPCType));
            npcAnimation.Player.Set("Wait", isLoop: true);
            // Drawn looking right.
            npcTransform.LocalScale = new(playerObject.Position.X < npcTransform.Position.X ? -1 : 1, 1);
            greetingTime = Time.Now + Breath;
            npcTransform.IsActiveSelf = true;
            return;
        }
        AppearanceNPCType = NpcType.None;
        OnEventEndCallback?.Invoke();
    }

    /// <summary>The hero touches whoever waits.</summary>
    public void EventStart()
    {
        if (IsMeeting || !meetings.TryGetValue(AppearanceNPCType, out var begin))
            return;
        IsMeeting = true;
        var person = AppearanceNPCType;
        begin();
        if (!IsMeeting)
            return;
        // Whoever still strikes as in the fight buys nothing, and sends nobody away.
        StartRoutine(InputPause.OutlastSurprise());
        if (!tunes.TryGetValue(person, out var tune))
            return;
        Hub.Sound.PlaySe(tune.Tune);
        if (IsBossFloor)
            return;
        Hub.Sound.FadeOutBgm(MusicFadeTime);
        Hub.Sound.FadeInBgm(tune.Silence);
    }

    /// <summary>The panel has gone, and whoever opened it goes, too.</summary>
    public void EventEnd()
    {
        IsMeeting = false;
        if (!IsBossFloor)
            Hub.Sound.FadeInBgm(0);
        foreach (var (tune, _) in tunes.Values)
            Hub.Sound.StopSe(tune, TuneFadeTime);
        InactiveNpc();
        AppearanceNPCType = NpcType.None;
        OnEventEndCallback?.Invoke();
    }

    protected override void OnDestroyed()
    {
        stageGatePosition.ClearReference();
        OnEventEndCallback = null;
    }

    static string PictureOf(NpcType person) => person switch
    {
        NpcType.HelpfulCupid => "npc-hum",
        NpcType.SkilledImmigrant => "npc-via",
        NpcType.UnderworldMessenger => "npc-sexton",
        NpcType.LuckGoddess => "npc-oxalis",
        NpcType.WanderingMerchant => "npc-lento",
        _ => "npc-nana",
    };

    /// <summary>False for those who have nothing to offer yet.</summary>
    bool PrepareMeeting(NpcType person)
    {
        if (!meetings.ContainsKey(person) && Build(person) is { } meeting)
            meetings.Add(person, meeting);
        return meetings.ContainsKey(person);
    }

    Action? Build(NpcType person)
    {
        switch (person)
        {
            case NpcType.HelpfulCupid:
                var cupid = uIManager.Build(helpfulCupidEvent);
                cupid.Initialize(playerObject, specialSkillManager, EventEnd);
                if (worldData is { IsChangeNpcRecoveryToSkill: true })
                    cupid.ChangeNpcRecoveryToSkill();
                return cupid.SelectStart;
            case NpcType.SkilledImmigrant:
                var immigrant = uIManager.Build(skilledImmigrantEvent);
                immigrant.Initialize(specialSkillManager, playerWeaponDeckManager, uIManager.WeaponDetailDialog, EventEnd);
                immigrant.GetWeapon += HandOver;
                return immigrant.SelectStart;
            case NpcType.UnderworldMessenger:
                var messenger = uIManager.Build(underworldMessengerEvent);
                messenger.Initialize(playerObject, specialSkillManager, playerWeaponDeckManager, uIManager.WeaponDetailDialog, EventEnd);
                messenger.GetWeapon += HandOver;
                return messenger.SelectStart;
            case NpcType.LuckGoddess:
                goddess = uIManager.Build(luckGoddessEvent);
                goddess.Initialize(playerObject, specialSkillManager, playerWeaponDeckManager, uIManager.WeaponDetailDialog, EventEnd);
                if (worldData is { IsChangeNpcRecoveryToSkill: true })
                    goddess.ChangeNpcRecoveryToSkill();
                goddess.GetWeapon += (weapon, done) => HandOver(weapon, _ => done());
                return goddess.SelectStart;
            case NpcType.WanderingMerchant:
                var merchant = uIManager.Build(wanderingMerchantEvent);
                merchant.Initialize(playerObject, specialSkillManager, playerWeaponDeckManager, uIManager.WeaponDetailDialog, EventEnd);
                merchant.GetWeapon += HandOver;
                return merchant.SelectStart;
            case NpcType.FirstBoost:
                var boost = uIManager.Build(firstBoostEvent);
                boost.Initialize(playerObject, EventEnd);
                boost.OnBuffCallback += value => uIManager.DamageNotationManager.GenerateDamageNumber(
                    value, playerObject.SeenCenter, DamageNotationManager.RecoveryColor, ValueSign.Plus, playerObject.MaxHitPoint);
                return boost.ChooseStart;
            default:
                return null;
        }
    }

    void HandOver(PlayerWeaponData weapon, Action<bool> done) => uIManager.HandOver(weapon, playerObject.PlayerWeaponManager, done);
}
