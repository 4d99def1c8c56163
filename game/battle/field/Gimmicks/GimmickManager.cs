/*
 * Adds chests, weapon orbs, the start place and the gate to the hazards of the base class, and
 * ties them to enemies, NPCs and the choice screens. Initialize has to run first, since it
 * supplies the managers and handlers that the rest relies on. GimmickSetting then builds objects
 * through Create. A touched orb raises OnPlayerEnterWeaponOrb, and OfferWeapons opens the fitting
 * choice, whose end is reported back to the orb. When the enemies are gone or an NPC event ends,
 * the gate is checked and chests give up their treasure. Chests and orbs share Random, whose state
 * SetSuspendData restores.
 */
namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Item;
using Tessaron.Battle.Npc;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using TreasureData = Tessaron.Battle.Item.TreasureData;

/// <summary>Places and moves what stands on a floor of a story or an event: hazards, chests, orbs and the gate.</summary>
public class GimmickManager : BaseGimmickManager
{
    public StageGate stageGateObject;
    public TreasureChest treasureChestTemplate;
    public WeaponOrb weaponOrbTemplate;
    public MaxWeaponOrb maxWeaponOrbTemplate;

    // The number over the gate.
    public WorldFollower stageGateCanvas;
    public Label stageNumberText;
    public Image bossMark;

    ItemManager itemManager = null!;
    PlayerWeaponDeckManager playerWeaponDeckManager = null!;

    /// <summary>The hero touches an orb; what is handed over makes it disappear.</summary>
    public event Action<GimmickObject, Action>? OnPlayerEnterWeaponOrb;

    public event Action<Vector2>? PlayerStartPoint;

    public StageGate StageGateObject => stageGateObject;
    public BattleRandom Random { get; } = new();

    // How often there are chests, and rare things in them.
    public Reference<float> TreasureAppearenceRate { get; } = new(static () => 1);
    public Reference<float> TreasureHighRareRate { get; } = new(static () => 1);

    /// <summary>
    /// Call it once: the handlers are added with +=, so a second call would make each of them run
    /// twice.
    /// </summary>
    public virtual void Initialize(
        BattlePlayerObject playerObject, BattleEnemyManager enemyManager, ItemManager itemManager, UIManager uIManager, NpcManager npcManager,
        PlayerWeaponDeckManager playerWeaponDeckManager)
    {
        // Has to be in place before a floor is generated, because a StartPosition record raises
        // the event at once and is not kept.
        PlayerStartPoint += playerObject.SetStartPoint;
        // Until now both rates are a constant 1. From here they come from the hero, through the
        // same Reference objects that Create hands to chests.
        TreasureAppearenceRate.SetReference(() => playerObject.TreasureAppearanceRate);
        TreasureHighRareRate.SetReference(() => playerObject.TreasureHighRareRate);
        // Three things hold the gate shut: an enemy that exists, an AppearanceNPCType other than
        // None, and an NPC that is present.
        stageGateObject.OpenFlag = new(() => !enemyManager.IsExist() && npcManager.AppearanceNPCType == NpcType.None && !npcManager.IsNPCAppearance);
        enemyManager.AllEliminateCallback += isEliminated =>
        {
            // The gate is checked whatever the flag says, but the chests are emptied only when it
            // is true.
            GateOpenCheck();
            if (isEliminated)
                TreasureChestsAsItem();
        };
        npcManager.OnEventEndCallback += () =>
        {
            GateOpenCheck();
            TreasureChestsAsItem();
        };
        this.itemManager = itemManager;
        // The weapon manager is read from the hero at each touch, not once here.
        OnPlayerEnterWeaponOrb += (orb, completed) => OfferWeapons(orb, completed, playerObject.PlayerWeaponManager, uIManager);
        uIManager.WeaponChoose.WaeponShuffle += (first, second) => WeaponOrbDataShuffle(first, second);
        this.playerWeaponDeckManager = playerWeaponDeckManager;
        stageGateObject.Initialize(stageGateCanvas, stageNumberText, bossMark);
        uIManager.PointToGate(stageGateObject, () => !stageGateObject.IsClosed || npcManager.IsNPCAppearance);
    }

    public override GimmickObject? GimmickSetting(SetGimmickData gimmickData, FloorData floorData)
    {
        var gimmick = Create(gimmickData, floorData);
        // Set here, after Create, so that it covers the hazards of the base class as well.
        if (gimmick != null)
            gimmick.RateAttack = floorData.RateAttack;
        return gimmick;
    }

    public override void ObjectFixedUpdate()
    {
        base.ObjectFixedUpdate();
        // The gate is not in gimmickObjectList, since Create returns null for it, so the base loop
        // passes it by.
        stageGateObject.ObjectFixedUpdate();
    }

    /// <summary>Whether one of them is just being taken.</summary>
    public bool IsTouchWeaponOrb()
    {
        // MakeOrb hands this method to each new orb, which can thus ask about the others. A
        // MaxWeaponOrb does not count.
        foreach (var gimmick in gimmickObjectList)
            if (gimmick is WeaponOrb { IsTouchingWeaponOrb: true })
                return true;
        return false;
    }

    /// <summary>Opens the gate if nothing stands against it.</summary>
    public bool GateOpenCheck() => stageGateObject.GateOpenCheck();

    public Vector2 GetGatePosition() => stageGateObject.Position;

    /// <summary>Nobody has to run back for a chest: what is left in them flies to the hero.</summary>
    public void TreasureChestsAsItem()
    {
        // Backwards, as each destroyed chest drops out of the list.
        for (int i = gimmickObjectList.Count - 1; i >= 0; i--)
        {
            if (gimmickObjectList[i] is not TreasureChest chest)
                continue;
            // Treasure and place are read while the chest still stands.
            itemManager.GenerateTreasureItemObject(chest.TreasureData, chest.Center);
            chest.Destroy();
        }
        GateOpenCheck();
    }

    /// <summary>The player had other weapons drawn: waiting orbs offer neither these nor the same as each other.</summary>
    public void WeaponOrbDataShuffle(params IReadOnlyList<PlayerWeaponData> playerWeaponDataList)
    {
        // A copy, since it grows below. If the player drew A and B and the first orb gets C and D,
        // the second orb is handed A, B, C and D as taken.
        var offered = playerWeaponDataList.ToList();
        foreach (var gimmick in gimmickObjectList)
        {
            // An orb that is being touched keeps its weapons, because the player is choosing at it
            // just now.
            if (gimmick is not WeaponOrb { IsTouchingWeaponOrb: false } orb)
                continue;
            orb.SetWeaponData(playerWeaponDeckManager, Random, offered);
            offered.AddRange([orb.PlayerWeaponData1, orb.PlayerWeaponData2]);
        }
    }

    /// <summary>Takes up the chests and orbs of a saved battle. It may have one more orb than the floor: a weapon that the hero had no room for.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData, PlayerWeaponDeckManager playerWeaponDeckManager)
    {
        // Only a saved place without an orb gets a new one. The weapons that MakeOrb draws for it
        // are provisional: the next loop puts the saved ones in.
        foreach (var saved in suspendBattleData.WeaponOrbDataList)
            if (!gimmickObjectList.Exists(gimmick => gimmick is WeaponOrb && gimmick.Position == PlaceOf(saved))
                && MakeOrb(new() { PosX = saved.PositionX, PosY = saved.PositionY }) is { } orb)
                AddGimmickObject(orb);
        // An orb whose place is not in the save is destroyed by Restore. Chests are cleared
        // altogether and built anew below from the saved treasure, so nothing is rolled again.
        for (int i = gimmickObjectList.Count - 1; i >= 0; i--)
            if (gimmickObjectList[i] is WeaponOrb orb)
                Restore(orb, suspendBattleData.WeaponOrbDataList.Find(saved => PlaceOf(saved) == orb.Position));
            else if (gimmickObjectList[i] is TreasureChest chest)
                chest.Destroy();
        foreach (var saved in suspendBattleData.TreasureChestDataList)
            if (MakeChest(new() { PosX = saved.PositionX, PosY = saved.PositionY }, new(saved.TreasureData)) is { } chest)
                AddGimmickObject(chest);
        // Comes last, because MakeOrb above hands Random to new orbs, and their draws would move
        // the restored state on.
        Random.SetState(suspendBattleData.GimmickRandomState);

        static Vector2 PlaceOf(WeaponOrbData saved) => new(saved.PositionX, saved.PositionY);

        void Restore(WeaponOrb orb, WeaponOrbData? saved)
        {
            // If only the second weapon cannot be found, the first is offered in both places.
            // Without the first, the orb goes.
            if (saved != null && playerWeaponDeckManager.FindWeaponData(saved.HaveWeaponData1) is { } first)
                orb.SetPlayerWeaponData(first, playerWeaponDeckManager.FindWeaponData(saved.HaveWeaponData2) ?? first);
            else
                orb.Destroy();
        }
    }

    public override void RemoveAllGimmickObject()
    {
        base.RemoveAllGimmickObject();
        // The gate is used again on the next floor, so it is closed rather than destroyed.
        stageGateObject.CloseGate();
    }

    protected override void OnDestroyed()
    {
        // Orbs raise this with a null check, so a late touch does nothing.
        OnPlayerEnterWeaponOrb = null;
        PlayerStartPoint = null;
    }

    GimmickObject? Create(SetGimmickData gimmickData, FloorData floorData)
    {
        switch (gimmickData.GimmickType)
        {
            case GimmickType.TreasureChest:
                return MakeChest(gimmickData, new(DropRare.None, floorData.PatternID, Random, TreasureAppearenceRate, TreasureHighRareRate));
            case GimmickType.StageGate:
                // The one gate takes on the values of the new floor, and null keeps it out of the
                // list.
                stageGateObject.SetStatus(gimmickData);
                stageGateObject.OnNextStageNumberUpdate(floorData);
                return null;
            case GimmickType.WeaponOrb:
                return MakeOrb(gimmickData);
            case GimmickType.StartPosition:
                PlayerStartPoint?.Invoke(new(gimmickData.PosX, gimmickData.PosY));
                return null;
            case GimmickType.MaxWeaponOrb:
                var orb = Make(maxWeaponOrbTemplate, gimmickData);
                orb.SetStatus(orb.Position, completed => OnPlayerEnterWeaponOrb?.Invoke(orb, completed), Random);
                return orb;
            default:
                return base.GimmickSetting(gimmickData, floorData);
        }
    }

    /// <summary>Null when there is nothing to put into it.</summary>
    TreasureChest? MakeChest(SetGimmickData gimmickData, TreasureData treasure)
    {
        // Checked before Make, so that no copy has to be thrown away. It covers new and saved
        // treasure alike.
        if (treasure.Rare == DropRare.None)
            return null;
        var chest = Make(treasureChestTemplate, gimmickData);
        chest.SetStatus(chest.Position, treasure);
        return chest;
    }

    /// <summary>Null when the deck has no weapon left to offer.</summary>
    WeaponOrb? MakeOrb(SetGimmickData gimmickData)
    {
        // Gathered before the new orb joins the list, so it holds just what the others offer: two
        // orbs with A, B and C, D give all four.
        var offered = gimmickObjectList.OfType<WeaponOrb>().SelectMany(orb => new[] { orb.PlayerWeaponData1, orb.PlayerWeaponData2 }).ToList();
        var orb = Make(weaponOrbTemplate, gimmickData);
        if (orb.SetStatus(
            orb.Position, playerWeaponDeckManager, completed => OnPlayerEnterWeaponOrb?.Invoke(orb, completed), Random, offered, IsTouchWeaponOrb))
            return orb;
        // RemoveGimmickObject is not subscribed yet, so OnRemoveGimmickCallback stays silent about
        // an orb that never stood on the floor.
        orb.Destroy();
        return null;
    }

    /// <summary>Where the ring has no room left, one weapon has to go for each that comes.</summary>
    void OfferWeapons(GimmickObject gimmick, Action completed, PlayerWeaponManager ring, UIManager uIManager)
    {
        // A video is offered only on the first floor.
        bool isFirstFloor = BattleUtility.I.Stage is BattleStageManager { StageId: 1 };
        // With six places, five weapons leave room and six do not.
        bool isRoom = ring.PlayerWeaponInformationList.Count < ring.WeaponSlot;
        switch (gimmick)
        {
            case WeaponOrb orb when isRoom: uIManager.WeaponChoose.NormalChooseStart(orb.PlayerWeaponData1, orb.PlayerWeaponData2, completed, isFirstFloor); break;
            case WeaponOrb orb: Exchange((orb.PlayerWeaponData1, orb.PlayerWeaponData2)); break;
            case MaxWeaponOrb most when isRoom: uIManager.WeaponChoose.MaxChooseStart(most.Seed, isFirstFloor, completed); break;
            // Drawn from the orb's own seed and not from Random, so the shared sequence stays
            // where it is.
            case MaxWeaponOrb most: Exchange(playerWeaponDeckManager.DrawPair([], new(most.Seed))); break;
        }

        void Exchange((PlayerWeaponData First, PlayerWeaponData Second)? offer)
        {
            // A null offer does not match this pattern. There is nothing to choose then, and
            // completed runs at once so that the orb is not left waiting.
            if (offer is var (first, second))
                uIManager.WeaponExchange.ChooseStart(first, second, _ => completed());
            else
                completed();
        }
    }
}
