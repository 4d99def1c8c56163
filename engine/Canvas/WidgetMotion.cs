namespace Tessaron.Engine;

/// <summary>Remembers how a widget was drawn last, since what rests is drawn more finely than what moves.</summary>
struct WidgetMotion
{
    /// <summary>Frames for which a new scale has to last before letters and pictures are drawn anew for it.</summary>
    const int SettlingFrames = 10;

    Affine? place;
    float scale;
    int framesAtNewScale;

    /// <summary>Whether it has moved since the last frame.</summary>
    public bool FollowPlace(in Affine now)
    {
        bool isMoving = place is { } last && last != now;
        place = now;
        return isMoving;
    }

    /// <summary>The scale for which to draw it.</summary>
    public float FollowScale(float now)
    {
        if (now == scale)
            framesAtNewScale = 0;
        else if (scale == 0 || ++framesAtNewScale > SettlingFrames)
            (scale, framesAtNewScale) = (MathF.Max(now, 0.01f), 0);
        return scale;
    }
}
