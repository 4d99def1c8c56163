namespace Tessaron.Engine;

/// <summary>In which direction a picture fills up: along an axis, or round its middle from the top.</summary>
public enum Fill { Whole, Right, Left, Up, Down, Clockwise, Anticlockwise }
