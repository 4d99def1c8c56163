namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>The operations of a <see cref="ResourceManager"/> for one kind of sounds.</summary>
readonly record struct SoundAssets(Action<string, Action?, bool> Register, Func<string, bool, SoundClip?> Get, Action<string, bool> Release);
