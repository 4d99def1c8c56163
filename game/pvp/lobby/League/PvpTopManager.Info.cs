namespace Tessaron.PvpTop;

// What the main view tells.
public sealed partial class PvpTopManager
{
    void SetInfo() { }

    void OpenMainTop() => mainTopObject.IsActiveSelf = true;
}
