/*
 * Sorts sounds by use; SoundPlayer gives only Se3D a place.
 */
namespace Tessaron.Util;

public enum SoundType { None, Bgm, Se, Se3D }
