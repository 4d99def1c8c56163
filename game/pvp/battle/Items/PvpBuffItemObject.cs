namespace Tessaron.Pvp.Item;

using System.Numerics;
using Tessaron.Battle.Item;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A bun that rolls and never rests, for whoever gets it first.</summary>
public class PvpBuffItemObject : ItemObject, IPvpMode
{
    [Derived] public MemberType MemberType { get; set; } = MemberType.None;

    public void SetItemData(ItemKind itemKind, MemberType memberType, Vector2 firing) => MemberType = memberType;

    public override void ReflectOnPlayer(PlayerObject playerObject) { }
}
