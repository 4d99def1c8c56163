namespace Tessaron.Pvp.Wave;

/// <summary>How soon a side was through with its foes of a wave, which decides how long the next one lasts.</summary>
public enum UpdateWaveType { HalfTimeAllEliminate, DefaultOverAndAllEliminate, TookHalfTimeAllEliminate, WaveStartStillEnemyExist }
