namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Stars that jump up when they are won.</summary>
public sealed class DropRateStarsPerformance : DropRateStars
{
    /// <summary>With its third key the star lights up.</summary>
    const int LightKey = 2;

    /// <summary>How high a star stands by the seconds since it jumped off.</summary>
    [Field] Curve curve;

    readonly List<Routine> jumps = [];

    /// <param name="isInit">Whether they stand there at once.</param>
    public void SetStar(float count, bool isInit)
    {
        jumps.ForEach(jump => jump.Stop());
        jumps.Clear();
        foreach (var star in starImages)
            Place(star, curve.Keys[^1].Value);
        if (count == 0 || isInit)
        {
            SetStar(count);
            return;
        }
        for (int i = 0; i < starImages.Length; i++)
        {
            GetStarObj(starImages[i]).IsActiveSelf = i < count;
            if (i < count && starImages[i].Sprite == noStarSprite)
                jumps.Add(StartRoutine(Jump(starImages[i])));
        }
    }

    protected override SceneObject GetStarObj(Image image) => image.Object.Parent!;

    static void Place(Image star, float height) => star.Rect.Offset = star.Rect.Offset with { Y = height };

    IEnumerator<Wait> Jump(Image star)
    {
        for (float time = 0; time < curve.Keys[^1].Time; time += Time.UnscaledDelta)
        {
            Place(star, curve.At(time));
            if (time >= curve.Keys[LightKey].Time)
                star.Sprite = starSprite;
            yield return Wait.NextFrame;
        }
        star.Sprite = starSprite;
        Place(star, curve.Keys[^1].Value);
    }
}
