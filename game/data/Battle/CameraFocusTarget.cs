namespace Tessaron.Define.Battle;

/// <summary>Whom the battle's camera follows, and whether it looks ahead.</summary>
public enum CameraFocusTarget { Player, PlayerNoneAssist, Enemy }
