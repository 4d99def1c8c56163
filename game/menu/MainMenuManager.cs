namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>The pages of the main menu.</summary>
public sealed class MainMenuManager : Component
{
    public enum PageIndex { None = -1, Shop, Deck, Home, Potential, Mission, Event }
}
