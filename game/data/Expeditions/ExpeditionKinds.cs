namespace Tessaron.Define;

/// <summary>Whether an attribute helps against another one.</summary>
public enum Sign { Minus = -1, None, Plus }

/// <summary>In which order heroes are listed who may go on an expedition; also the number of its button.</summary>
public enum CharacterPunitiveForceSortType { Success, DropRate, MoveSpeed }
