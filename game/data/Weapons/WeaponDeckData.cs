namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>The weapons that go into a battle together.</summary>
public sealed class WeaponDeckData
{
    [JsonKey("a")] public bool IsLock;
    [JsonKey("b")] public string PageName = "";

    /// <summary>For each place the <see cref="UserWeaponData.Index"/> of its weapon.</summary>
    [JsonKey("c")] public List<int> IndexList = [];

    /// <summary>The number of the deck.</summary>
    [JsonKey("d")] public int DeckIndex;
}
