namespace Tessaron.Engine;

/// <summary>Shows pages of the web inside the game: news, help, terms.</summary>
public interface IPages
{
    /// <summary>Begins to load a page, which isn't seen yet.</summary>
    IPage Open(string address);
}
