namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The player's expeditions.</summary>
    public static class PunitiveForce
    {
        static readonly SavedValues<UserPunitiveForceKind> values = new(Define.SaveFileName.PunitiveForceFile, Define.KeyName);

        public static List<UserPunitiveForceData> GetPunitiveList() =>
            values.GetList<UserPunitiveForceData>(UserPunitiveForceKind.PunitiveForceList);

        public static void SetPunitiveList(List<UserPunitiveForceData> forces) =>
            values.SetList(UserPunitiveForceKind.PunitiveForceList, forces);

        public static void AddPunitiveData(UserPunitiveForceData force)
        {
            var all = GetPunitiveList();
            all.Put([force], other => (other.Id, other.Difficulty));
            SetPunitiveList(all);
        }

        public static void DeletePunitiveData(int eventId, int difficulty)
        {
            var all = GetPunitiveList();
            if (all.RemoveFirst(force => force.Id == eventId && force.Difficulty == difficulty))
                SetPunitiveList(all);
        }

        public static void DeleteAllPunitiveList() => values.Delete(UserPunitiveForceKind.PunitiveForceList);

        /// <summary>Who is away, with −1 for each empty place.</summary>
        public static List<int> GetAllSortieCharacters() =>
            [.. GetPunitiveList().Where(force => force.IsSortie).SelectMany(force => force.CharacterList)];

        /// <summary>The button by which the members to choose from were last sorted.</summary>
        public static int GetMemberSortIndex() => values.Get(UserPunitiveForceKind.MemberSortIndex, 0);
        public static void SaveMemberSortIndex(int index) => values.Set(UserPunitiveForceKind.MemberSortIndex, index);
        public static void DeleteMemberSortIndex() => values.Delete(UserPunitiveForceKind.MemberSortIndex);
    }
}

/// <summary>An expedition to a world at one difficulty.</summary>
public sealed class UserPunitiveForceData
{
    /// <summary>Of the event.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("b")] public int Difficulty;

    /// <summary>From 0 to 1.</summary>
    [JsonKey("c")] public float SuccessRate;

    /// <summary>How long it takes, in seconds.</summary>
    [JsonKey("d")] public long ClearTime;

    /// <summary>How much the members will find, from 0 to 3.</summary>
    [JsonKey("e")] public int DropItemStarCount;

    /// <summary>Whether the members are away.</summary>
    [JsonKey("f")] public bool IsSortie;

    /// <summary>In Unix seconds of the server's clock.</summary>
    [JsonKey("g")] public long ReturnTime;

    /// <summary>The id of the character at each place; −1 for nobody.</summary>
    [JsonKey("h")] public List<int> CharacterList = [];

    /// <summary>From which the result is drawn.</summary>
    [JsonKey("i")] public int RandomSeed;

    /// <summary>The videos watched to bring the members back sooner.</summary>
    [JsonKey("j")] public int AdCount;
}
