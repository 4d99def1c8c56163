namespace Tessaron.Engine;

/// <summary>Players that are made louder and softer together: effects and music.</summary>
public enum SoundGroup { Se, Bgm }
