/*
 * Tells which list a mission belongs to; None is the default, 0.
 */
namespace Tessaron.Define;

public enum MissionType { None, Once, Daily, Weekly }
