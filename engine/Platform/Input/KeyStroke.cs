namespace Tessaron.Engine;

using System.Text;

/// <summary>One thing that a text field has to do: put in a character, or obey a key. Held keys send it again and again.</summary>
/// <param name="Key"><see cref="Key.None"/> for a character.</param>
/// <param name="Character">As the keyboard's layout or the system's input method gives it.</param>
/// <param name="WithControl">Control, or the command key where that is usual.</param>
public readonly record struct KeyStroke(Key Key, Rune Character = default, bool WithShift = false, bool WithControl = false);
