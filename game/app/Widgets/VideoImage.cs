namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The icon of a button that plays an advert, or skips it for players who have bought that.</summary>
public sealed class VideoImage : Component
{
    [Field] Sprite playSprite, skipSprite;
    [Field] Image videoImage;

    protected override void OnEnabled() => videoImage.Sprite = DataStore.User.GetAdvertisementSkip() ? skipSprite : playSprite;
}
