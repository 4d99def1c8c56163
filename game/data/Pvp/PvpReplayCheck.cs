namespace Tessaron.Data;

using System.Diagnostics.CodeAnalysis;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// Tells whether a replay can be shown. Strangers make them: whatever numbers stand in one, nothing may begin that can't end
/// well. To be asked before a scene changes for it.
/// </summary>
public static class PvpReplayCheck
{
    /// <summary>Of the records that this game makes and understands.</summary>
    public const int ReplayVersion = 10;

    const int MostSeed = 999, FirstMoment = 18000;

    // As much as a match of three minutes can hold, and then some.
    const int MostReadings = 100_000, MostCorrections = 1_000_000, MostAttacks = 20_000, MostBoons = 1000;

    // What a basket can have.
    const int MostSlots = 20, TopHeroLevel = 100, TopRings = 5, TopSeeds = 10, TopPotential = 999, TopAlliance = 9999;

    const int LongestName = 24;

    /// <param name="league">The version of the rules that hold now; null where only this game itself was the witness.</param>
    public static bool IsPlayable(PvpReplayLogData? record, int? league = null) =>
        IsWhole(record)
        && (league == null || record.UpdateVersion == league)
        && IsKnown(record.OwnData) && IsKnown(record.MatchPlayerData)
        && IsKnown(record.PvpStageNameData);

    /// <summary>Whether everything has the shape that it has in duels. Only the game's tables tell whether it also exists.</summary>
    public static bool IsWhole([NotNullWhen(true)] PvpReplayLogData? record) =>
        record is { ReplayVersion: ReplayVersion, Seed: >= 0 and <= MostSeed }
        && IsWhole(record.OwnData) && IsWhole(record.MatchPlayerData)
        && Enum.IsDefined(record.SpecialSkillAcquisitionType) && Enum.IsDefined(record.WeaponAppearanceType)
        && record.SpecialSkillIdList is { Count: <= MostBoons }
        && IsWhole(record.PlayerInputLogList)
        && record.UnitDataList is { Count: <= MostCorrections }
        && record.TechnicalAttackReplayDataList is { Count: <= MostAttacks } attacks && attacks.TrueForAll(static attack => attack is { GameTime: >= 0 and <= FirstMoment });

    /// <summary>Whether this version of the game can put a side on the stage.</summary>
    public static bool IsSound(PvpUserData? side) => IsWhole(side) && IsKnown(side);

    static bool IsWhole([NotNullWhen(true)] PvpUserData? side) =>
        side is { Id: not null, Name: not null, DeckCharacterData: { } hero, DeckWeaponSlotList: { Count: <= MostSlots } weapons, DeckPotentialBoostSlotList: { } potentials, DeckAllianceBoostSlotList: { } boosts }
        && IsName(side.Name) && IsWhole(hero) && weapons.TrueForAll(static weapon => weapon is { WeaponLevel: >= 1, LimitBreak: >= 0 })
        && potentials.Count <= Enum.GetValues<PotentialBoostType>().Length && potentials.TrueForAll(static boost => boost is { PotentialBoostLevel: >= 0 and <= TopPotential })
        && boosts.Count <= TopAlliance && boosts.TrueForAll(static boost => boost is { AlianceBoostCount: >= 0 and <= TopAlliance });

    /// <summary>One that stays in its place.</summary>
    static bool IsName(string name) => name.Length <= LongestName && !name.Any(char.IsControl);

    /// <summary>The stage must be one of ours to the last detail: it names pictures and music.</summary>
    static bool IsKnown(PvpStageNameData? stage) =>
        stage != null && DataStore.StageName.LoadPvpMaster().Find(row => row.Id == stage.Id) is { } own && JsonRecord.Write(own) == JsonRecord.Write(stage);

    static bool IsWhole(List<PlayerInputLog>? log)
    {
        if (log is not { Count: <= MostReadings })
            return false;
        long readings = 0;
        foreach (var entry in log)
        {
            if (entry is not { FrameCount: >= 0, XVector: >= -1 and <= 1, YVector: >= -1 and <= 1 })
                return false;
            readings += entry.FrameCount;
        }
        return readings <= MostReadings;
    }

    static bool IsWhole(DeckCharacterData hero) =>
        hero is { Level: >= 1 and <= TopHeroLevel, OverLimitCount: >= 0 and <= TopRings }
        && hero is { OpenMagicSkills: { Count: <= Define.CharacterMagicSkillsMaxCount }, OpenTechnicalAttacks: { Count: <= Define.CharacterTechnicalAttacksMaxCount } }
        && hero is { UpCountHp: >= 0 and <= TopSeeds, UpCountAttack: >= 0 and <= TopSeeds, UpCountLuck: >= 0 and <= TopSeeds };

    static bool IsKnown(PvpUserData side)
    {
        var rows = DataStore.Weapon.LoadMaster();
        return DataStore.Character.LoadMaster().Exists(row => row.Id == side.DeckCharacterData.Id)
            && side.DeckWeaponSlotList.TrueForAll(weapon => rows.Find(row => row.Id == weapon.WeaponId) is { } row
                && weapon.WeaponLevel <= Math.Max(row.MaxLevel, 1) && weapon.LimitBreak <= row.OverLimitMaxCount);
    }
}
