namespace Tessaron.Battle.Enemy;

/// <summary>A kind of move or attack, whose parameters stand in records.</summary>
public interface IParameterKind<TRecord> where TRecord : ParameterRecord
{
    /// <summary>Goes back to the usual parameters.</summary>
    void StatusReset();

    /// <summary>Takes its parameters from a record, or writes them into an empty one.</summary>
    void SetStatus(TRecord record, bool isOutput);
}
