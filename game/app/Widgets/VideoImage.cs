namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The icon of a button that plays an advert, or skips it for players who have bought that.</summary>
public sealed class VideoImage : Component
{
    [Field] Sprite playSprite, skipSprite;
    [Field] Image videoImage;

    /// <summary>The right may be bought while the button is seen.</summary>
    protected override void OnEnabled()
    {
        Show();
        Director.I.Purchase.Given += Show;
    }

    protected override void OnDisabled()
    {
        if (!Director.IsNull)
            Director.I.Purchase.Given -= Show;
    }

    void Show() => videoImage.Sprite = DataStore.User.GetAdvertisementSkip() ? skipSprite : playSprite;
}
