namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>A prize of the medal gacha.</summary>
[Table(MasterKind.MedalGachaItem)]
public sealed class MedalGachaItemData : GachaItemData;
