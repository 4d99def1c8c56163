/*
 * Tells single from multi draws; seeds are saved per mode, and a new seed gains 1 for any mode but
 * Single.
 */
namespace Tessaron.Define;

public enum GachaMode { None, Single, Multi }
