namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>The page of the present hero and basket.</summary>
public sealed class DeckManager : Component
{
    /// <summary>Called once by the main menu.</summary>
    public void Init() => throw new NotImplementedException();

    /// <summary>Called each time the player comes to the page.</summary>
    public void UpdateDeckView() => throw new NotImplementedException();

    /// <summary>The page has come into view.</summary>
    public void OnIsView() => throw new NotImplementedException();
}
