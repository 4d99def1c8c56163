/*
 * Tracks a player's playback; FadeIn also covers fades to a lower loudness.
 */
namespace Tessaron.Util;

public enum SoundState { None, Stop, Play, FadeOut, FadeIn }
