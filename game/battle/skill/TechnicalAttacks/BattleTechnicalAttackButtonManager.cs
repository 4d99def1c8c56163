namespace Tessaron.Battle.TechnicalAttack;

/// <summary>The same for stories and events.</summary>
// To come: what is different there.
public class BattleTechnicalAttackButtonManager : TechnicalAttackButtonManager
{
    /// <summary>While it is true, all rest.</summary>
    public Reference<bool> IsButtonInactiveFlag { get; } = new();

    /// <summary>A floor stands.</summary>
    public void EndLoadStage() { }
}
