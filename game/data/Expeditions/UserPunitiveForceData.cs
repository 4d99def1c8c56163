namespace Tessaron.Data;

using Tessaron.Engine;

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
