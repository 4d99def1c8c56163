namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>A sign of a drawn number, or the outline behind it.</summary>
/// <param name="Shape">Seen from the middle of the row's end.</param>
/// <param name="Part">Of the sheet, in shares of its size from the upper left corner.</param>
readonly record struct SignQuad(Rect Shape, Rect Part, bool IsFace);
