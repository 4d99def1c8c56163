namespace Tessaron.Battle.Gimmick;

using Tessaron.Battle.Item;
using Tessaron.Define.Battle;

/// <summary>Gives its treasure to the hero who touches it.</summary>
// To come: its look, and opening.
public sealed class TreasureChest : GimmickObject
{
    public override GimmickType GimmickType => GimmickType.TreasureChest;

    public TreasureData TreasureData { get; private set; }

    public void SetTreasureData(TreasureData treasure) => TreasureData = treasure;
}
