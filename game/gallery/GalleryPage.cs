namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>An entry in the gallery's menu, named after its page. It leads to a template or to a scene of its own.</summary>
public sealed class GalleryPage : Component
{
    public Template? Content;

    /// <summary>For pages that live in the world and not on a canvas.</summary>
    public string Scene = "";

    /// <summary>Whether it shows a whole screen of the game, without the gallery around it.</summary>
    public bool IsScreen;
}
