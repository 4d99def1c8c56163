namespace Tessaron.Engine;

/// <summary>The keys that the game and its text fields know.</summary>
public enum Key
{
    None,
    Left, Right, Up, Down, Home, End,
    Backspace, Delete, Enter, Tab, Escape, Space, Shift, Control,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    One, Two, Three,
}

/// <summary>What keys mean in the game; several can mean the same.</summary>
public enum GameKey
{
    /// <summary>Left or A.</summary>
    Left,
    /// <summary>Right or D.</summary>
    Right,
    /// <summary>Up, W or space: jumps.</summary>
    Up,
    /// <summary>Down or S.</summary>
    Down,
    /// <summary>Escape.</summary>
    Back,
}
