/*
 * Elements of weapons; Random stands apart at 100, outside the consecutive numbers.
 */
namespace Tessaron.Define;

public enum Attribute { None, Fire, Tree, Water, Light, Dark, Random = 100 }
