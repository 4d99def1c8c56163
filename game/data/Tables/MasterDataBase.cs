namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A row of a table that designers write.</summary>
public abstract class MasterDataBase
{
    /// <summary>The row belongs to the very first battle.</summary>
    [JsonKey("it"), Flag(FlagRule.NonZero)] public bool IsTutorial;
}
