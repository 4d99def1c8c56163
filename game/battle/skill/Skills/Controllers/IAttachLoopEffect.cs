namespace Tessaron.Battle.Skill;

/// <summary>A skill that is on and off by turns; its owner glows while it is on.</summary>
public interface IAttachLoopEffect
{
    bool EffectActivity { get; }

    /// <summary>Raised in the step in which that changes.</summary>
    event Action<bool>? UpdateCallback;
}
