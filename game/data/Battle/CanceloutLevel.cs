namespace Tessaron.Define.Battle;

/// <summary>The strength with which an attack wipes out others.</summary>
public enum CanceloutLevel { Almighty, HoldBack }
