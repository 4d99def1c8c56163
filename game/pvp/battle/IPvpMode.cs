namespace Tessaron.Pvp;

using Tessaron.Define.Pvp;

/// <summary>Fights for one side of a match.</summary>
public interface IPvpMode
{
    MemberType MemberType { get; }
}
