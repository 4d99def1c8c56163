/*
 * Keeps the player's mission records and event counters in the mission file, in separate entries
 * for Once, Daily and Weekly. Events come in through SaveJudgeData, which looks up in
 * Define.MissionJudgeGroup where and how to count. Collections of weapons and characters are
 * instead counted from their own data by UpdateCountMission. Both ways end in Count, and the file
 * is written only if that reports a change.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The taken rewards of the missions, and the counters of the events that missions ask for.</summary>
    public static partial class Mission
    {
        /// <summary>
        /// The ceiling for counters that add up.
        /// </summary>
        const int MaxCount = 999_999_999;

        static readonly SavedValues<UserMissionKind> values = new(Define.SaveFileName.MissionFile, Define.KeyName);

        /// <summary>
        /// The steps overlap: a character of level 17 counts for 5, 10 and 15.
        /// </summary>
        static readonly (int Level, MissionJudge Judge)[] levelJudges =
        [
            (5, MissionJudge.OnceCharacterLevel5Count), (10, MissionJudge.OnceCharacterLevel10Count),
            (15, MissionJudge.OnceCharacterLevel15Count), (20, MissionJudge.OnceCharacterLevel20Count),
            (25, MissionJudge.OnceCharacterLevel25Count), (30, MissionJudge.OnceCharacterLevel30Count),
        ];

        /// <summary>What was last counted, and what came of it. To read 1,800 weapons at each look would be felt.</summary>
        static ((string, string) Weapons, string Characters, string Counters) counted;

        /// <summary>
        /// The counters' own text is part of the state, so deleting or changing the Once counters
        /// also leads to a new count.
        /// </summary>
        static ((string, string), string, string) CollectionState => (Weapon.State, Character.State, values.Get(UserMissionKind.JudgeCountOnce, ""));

        public static List<UserMissionData> GetMissionList(MissionType type)
        {
            // Types without a list give null here: reading then warns and returns an empty list,
            // while saving and deleting do nothing.
            if (ListOf(type) is { } kind)
                return values.GetList<UserMissionData>(kind);
            Log.Warning($"ミッションタイプ指定が正しくありません。 : {type}");
            return [];
        }

        public static void SaveMissionList(MissionType type, List<UserMissionData> missions)
        {
            if (ListOf(type) is { } kind)
                values.SetList(kind, missions);
        }

        public static void DeleteMissionList(MissionType type)
        {
            if (ListOf(type) is { } kind)
                values.Delete(kind);
        }

        public static Dictionary<MissionJudge, int> GetJudgeDataList(MissionType type)
        {
            var counts = new Dictionary<MissionJudge, int>();
            // Keys are the numbers of MissionJudge as text. A key or count that can't be read
            // becomes 0, and the indexer lets a later entry replace an earlier one where Add would
            // throw.
            foreach (var (judge, count) in values.GetMap(CountersOf(type)))
                counts[(MissionJudge)(WholeNumber.Read(judge) ?? 0)] = WholeNumber.Read(count) ?? 0;
            return counts;
        }

        public static void SaveJudgeDataList(MissionType type, Dictionary<MissionJudge, int> counts) =>
            values.SetMap(CountersOf(type), counts.ToDictionary(count => (int)count.Key, count => count.Value));

        public static void DeleteJudgeDataList(MissionType type) => values.Delete(CountersOf(type));

        /// <summary>0 for what never happened.</summary>
        public static int GetJudgeData(MissionJudge judge)
        {
            // The first group that holds the judge wins, in the order Once, Daily, Weekly.
            foreach (var type in new[] { MissionType.Once, MissionType.Daily, MissionType.Weekly })
                if (GetJudgeDataList(type).TryGetValue(judge, out int count))
                    return count;
            return 0;
        }

        /// <summary>Tells the missions that something has happened.</summary>
        /// <param name="value">How often or how far; <see cref="Define.MissionJudgeGroup"/> says which.</param>
        public static void SaveJudgeData(MissionJudge judge, int value)
        {
            // A judge without a group has no known place to be counted, so it is logged and
            // dropped.
            if (!Define.MissionJudgeGroup.TryGetValue(judge, out var group))
            {
                Log.Warning("ミッション判定グループに定義されていません。");
                return;
            }
            if (group.CountType == MissionCountType.None)
                return;
            var counts = GetJudgeDataList(group.Type);
            if (Count(counts, judge, value, group.CountType))
                SaveJudgeDataList(group.Type, counts);
        }

        /// <summary>Counts the player's collections afresh if anything has changed.</summary>
        public static void UpdateCountMission()
        {
            if (counted == CollectionState)
                return;
            var counts = GetJudgeDataList(MissionType.Once);
            bool isChanged = false;
            // The operator |= calls Count for every pair, even after a change was found; a
            // short-circuiting || would skip the rest.
            foreach (var (judge, value) in CountCollections())
                isChanged |= Count(counts, judge, value, MissionCountType.UpdateMax);
            if (isChanged)
                SaveJudgeDataList(MissionType.Once, counts);
            // Read again after saving, because the save alters the counters' text. The state from
            // before would differ at the next call and cause a needless recount.
            counted = CollectionState;
        }

        static UserMissionKind? ListOf(MissionType type) => type switch
        {
            MissionType.Once => UserMissionKind.OnceList,
            MissionType.Daily => UserMissionKind.DailyList,
            MissionType.Weekly => UserMissionKind.WeeklyList,
            _ => null,
        };

        /// <summary>
        /// Unlike ListOf this throws for other types, so callers must pass Once, Daily or Weekly.
        /// </summary>
        static UserMissionKind CountersOf(MissionType type) => type switch
        {
            MissionType.Once => UserMissionKind.JudgeCountOnce,
            MissionType.Daily => UserMissionKind.JudgeCountDaily,
            MissionType.Weekly => UserMissionKind.JudgeCountWeekly,
            _ => throw new ArgumentException($"Missions of the type {type} count nothing."),
        };

        static IEnumerable<(MissionJudge Judge, int Count)> CountCollections()
        {
            yield return (MissionJudge.OnceWeaponCount, Weapon.GetAllList().Count);

            var characters = Character.GetCharacterList();
            yield return (MissionJudge.OnceCharacterCount, characters.Count);
            foreach (var (level, judge) in levelJudges)
                yield return (judge, characters.Count(character => character.Level >= level));

            var book = Weapon.GetWeaponBookIds();
            yield return (MissionJudge.OnceWeaponAllMaxCount, book.Count);
            // A lookup accepts repeated ids, where a dictionary would throw. Ids in the book
            // without a row are filtered out below, since First would fail on them.
            var types = Weapon.LoadMaster().ToLookup(weapon => weapon.Id, weapon => weapon.WeaponType);
            // The judge is found by distance from Sword: Sword itself adds 0, the next type 1. So
            // the judges from OnceWeaponSwordMaxCount on must keep the order of the weapon types
            // up to Shield. A type with nothing in the book yields no pair.
            foreach (var (type, count) in book.Where(types.Contains).CountBy(id => types[id].First()))
                if (type is >= WeaponType.Sword and <= WeaponType.Shield)
                    yield return (MissionJudge.OnceWeaponSwordMaxCount + (type - WeaponType.Sword), count);
        }

        /// <summary>False if the counter stays as it was.</summary>
        static bool Count(Dictionary<MissionJudge, int> counts, MissionJudge judge, int value, MissionCountType countType)
        {
            // A first value is stored as it is, even 0, and reported as a change.
            if (!counts.TryGetValue(judge, out int old))
            {
                counts.Add(judge, value);
                return true;
            }
            // UpdateMax never lowers a counter: 12 characters stay 12 when only 9 are left. Add
            // sums as long, so a large value can't overflow int before the ceiling applies:
            // 999,999,990 + 20 gives 999,999,999.
            counts[judge] = countType switch
            {
                MissionCountType.UpdateMax => Math.Max(old, value),
                MissionCountType.Add => (int)Math.Min((long)old + value, MaxCount),
                _ => old,
            };
            // At the ceiling a further positive Add changes nothing, so the caller skips the save.
            return counts[judge] != old;
        }
    }
}

/// <summary>What the player has done about a mission.</summary>
public sealed class UserMissionData
{
    [JsonKey("a")] public int Category;
    [JsonKey("b")] public int MissionId;

    /// <summary>Whether the reward was taken.</summary>
    [JsonKey("d")] public bool IsGet;
}
