namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Tells by stars how much a party will find; a single empty one stands for nothing.</summary>
public class DropRateStars : Component
{
    [Field] protected Image[] starImages;
    [Field] protected Sprite starSprite, noStarSprite;

    public virtual void SetStar(float count)
    {
        for (int i = 0; i < starImages.Length; i++)
        {
            starImages[i].Sprite = i < count ? starSprite : noStarSprite;
            GetStarObj(starImages[i]).IsActiveSelf = i < count || i == 0;
        }
    }

    /// <summary>What is shown and hidden for a star.</summary>
    protected virtual SceneObject GetStarObj(Image image) => image.Object;
}
