namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Define.Pvp;

/// <summary>What somebody has released: it fights for the side of that one, and changes the side when another one throws it back.</summary>
public interface IPvpAttackObject : IPvpMode
{
    ISoldierUnit? SoldierUnit { get; }

    MemberType IPvpMode.MemberType => (SoldierUnit as IPvpMode)?.MemberType ?? MemberType.None;
}
