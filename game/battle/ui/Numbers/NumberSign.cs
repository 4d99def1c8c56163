namespace Tessaron.Battle.UI;

/// <summary>What drawn numbers are made of, in the order of their sheet: the digits come first.</summary>
enum NumberSign { Zero, Nine = 9, Comma, Slash, Plus, Minus, Times, Colon, Down, Up, Level, Miss }
