namespace Tessaron.Character;

/// <summary>What a hero's next graft asks for.</summary>
/// <param name="ChararCount">So many twins are used up.</param>
/// <param name="Cost">In gold.</param>
public readonly record struct CharaOverLimitData(int ChararCount, int Cost);
