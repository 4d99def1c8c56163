namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Marks the object that carries it.</summary>
public sealed class OperationMode : Component;
