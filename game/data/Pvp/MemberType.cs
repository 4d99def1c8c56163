namespace Tessaron.Define.Pvp;

/// <summary>The sides of a match.</summary>
[Flags]
public enum MemberType { Player = 2, MatchPlayer = 4, None = 8 }
