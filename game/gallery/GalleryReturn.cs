namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>Leads from a page with a scene of its own back to the gallery.</summary>
public sealed class GalleryReturn : Component
{
    public Button Back;

    protected override void OnCreated() => Back.Clicked += Leave;

    protected override void OnFrame()
    {
        if (Input.IsPressed(GameKey.Back))
            Leave();
    }

    static void Leave()
    {
        GalleryMenu.FirstPage = "";
        _ = Scene.Load("Gallery");
    }
}
