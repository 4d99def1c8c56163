namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A weapon of an opponent who is nobody.</summary>
public sealed class HaveWeapon
{
    [JsonKey("a"), RowOf<WeaponData>] public int Id;
    [JsonKey("b")] public int Level;
    [JsonKey("c")] public int LimitBreak;
}
