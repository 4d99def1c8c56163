/*
 * Tells kinds of resource apart; None is 0, which an unset field holds.
 */
namespace Tessaron.Define;

public enum ResourceType { None, Sprite, Template, Skeleton, Sound, TextAsset, Tile }
