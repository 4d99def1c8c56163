namespace Tessaron.Util;

/// <summary>
/// Keeps fingers and the back key off while something moves. Both are single switches of the whole game:
/// the first one who is done lets everybody in again, but nobody can forget to.
/// </summary>
struct InputPause
{
    bool holdsCover, holdsBackKey;

    public void HoldCover()
    {
        holdsCover = true;
        Director.I.Overlay.SetEnableCover(true);
    }

    public void HoldBackKey()
    {
        holdsBackKey = true;
        Director.I.BackKey.SetEnabled(false);
    }

    /// <summary>Lets go of what it holds, and of nothing else.</summary>
    public void End()
    {
        if (holdsCover)
            Director.I.Overlay.SetEnableCover(false);
        if (holdsBackKey)
            Director.I.BackKey.SetEnabled(true);
        holdsCover = holdsBackKey = false;
    }
}
