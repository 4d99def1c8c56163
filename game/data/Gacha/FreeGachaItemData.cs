namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>A prize of the free gacha.</summary>
[Table(MasterKind.FreeGachaItem)]
public sealed class FreeGachaItemData : GachaItemData;
