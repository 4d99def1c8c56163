namespace Tessaron.Util;

/// <summary>
/// Keeps fingers and the back key off while something moves. Several can do so at once: everybody is let in again when the last one
/// is done.
/// </summary>
struct InputPause
{
    bool holdsCover, holdsBackKey;

    public void HoldCover()
    {
        if (!holdsCover)
            Director.I.Overlay.Holds++;
        holdsCover = true;
    }

    public void HoldBackKey()
    {
        if (!holdsBackKey)
            Director.I.BackKey.Holds++;
        holdsBackKey = true;
    }

    /// <summary>Lets go of what it holds, and of nothing else.</summary>
    public void End()
    {
        if (holdsCover)
            Director.I.Overlay.Holds--;
        holdsCover = false;
        EndBackKey();
    }

    public void EndBackKey()
    {
        if (holdsBackKey)
            Director.I.BackKey.Holds--;
        holdsBackKey = false;
    }
}
