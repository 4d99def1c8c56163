namespace Tessaron.MainMenu;

/// <summary>What has grown, and by how much.</summary>
/// <param name="Value">Before.</param>
/// <param name="AfterValue">And now.</param>
public sealed record PotentialUpViewData(PotentialPot Pot, string PtName, bool IsPercentage, int Lv, int MaxLv, float Value, float AfterValue);
