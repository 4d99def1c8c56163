namespace Tessaron.Define.Battle;

/// <summary>Where a battle stands between two floors.</summary>
public enum StageTransitionPhase { ResorceLoading, LoadStage, BossProduction, PlayBattle, GotoNextFadeOut, End }
