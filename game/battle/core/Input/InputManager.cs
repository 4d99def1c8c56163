namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Connects the player's fingers with the battle.</summary>
// To come: the button to the next floor and the buttons of great moves.
public class InputManager : Component
{
    public InputPlayerController inputPlayerController;

    public InputPlayerController InputPlayerController => inputPlayerController;
}
