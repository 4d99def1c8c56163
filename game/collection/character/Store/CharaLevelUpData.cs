namespace Tessaron.Character;

/// <summary>What a hero's next level asks for.</summary>
/// <param name="UserRank">The rank that the player must have reached.</param>
/// <param name="ItemCount">So many of the hero's own things for levels.</param>
/// <param name="Cost">In gold.</param>
public readonly record struct CharaLevelUpData(int UserRank, int ItemCount, int Cost);
