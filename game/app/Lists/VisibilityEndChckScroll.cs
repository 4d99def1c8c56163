namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>
/// A list that tells which entries are seen: those before <see cref="ViewIndex"/>, or, once its end is in view, those from there on.
/// </summary>
public sealed class VisibilityEndChckScroll : CommonInfiniteScroll
{
    public int ViewIndex { get; private set; }

    /// <summary>Whether the last row is in view.</summary>
    public bool IsEnd { get; private set; }

    public override void ResetCount(int maxCount)
    {
        base.ResetCount(maxCount);
        Check();
    }

    public override void OnScrollMove()
    {
        base.OnScrollMove();
        if (MaxItemCount > 0)
            Check();
    }

    void Check()
    {
        float bottom = Way + Pitch * (int)(ViewLength / Pitch);
        IsEnd = bottom > Pitch * ((MaxItemCount - 1) / Lanes);
        int index = IsEnd ? (int)MathF.Floor(Way / Pitch * Lanes) : (int)MathF.Ceiling(bottom / Pitch * Lanes);
        ViewIndex = Math.Clamp(index, 0, LastIndex);
    }
}
