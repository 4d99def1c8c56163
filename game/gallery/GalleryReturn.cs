namespace Tessaron.Gallery;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads from a page with a scene of its own back to the gallery.</summary>
public sealed class GalleryReturn : Component
{
    public CommonButton Back;

    /// <summary>Enter belongs to the page, even where there is no other button.</summary>
    protected override void OnCreated()
    {
        Back.SetClick(Leave);
        Back.IsAside = true;
    }

    protected override void OnFrame()
    {
        if (Input.IsPressed(GameKey.Back))
            Leave();
    }

    internal static void Leave()
    {
        GalleryMenu.FirstPage = "";
        _ = Scene.Load("Gallery");
    }
}
