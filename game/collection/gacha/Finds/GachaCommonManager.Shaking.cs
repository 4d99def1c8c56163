namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The bough that is shaken, and the light over what fell from it.
public sealed partial class GachaCommonManager
{
    /// <summary>From this rarity on nobody can hurry the joy.</summary>
    public const Rarity CanNotSkipRare = Rarity.UltraRare;

    [Field] CommonButton skipButton;

    public CommonButton SkipButton => skipButton;

    /// <param name="complete">Called once, when the husk lies there or the player skips it.</param>
    public void PalySingleGachaSkeleton(GachaType type, Action complete) => PlayShake(complete);

    public void PalyMultiGachaSkeleton(GachaType type, Action complete) => PlayShake(complete);

    /// <summary>Keeps the husk trembling while its find is shown.</summary>
    public void PalyStayGachaSkeleton(GachaMode mode) { }

    /// <summary>The night is over: the banners are seen again, and their music plays.</summary>
    public void EndGachaSkeleton() => skipButton.Object.IsActiveSelf = false;

    /// <param name="isSkip">Whether it begins at its end.</param>
    public void PalyRarityStarDirection(Rarity rarity, bool isSkip) { }

    public void HideRarityStarSkeleton() { }

    public bool CheckRarityStarSkeletonIsPlay() => false;

    // To come: the shaking itself.
    void PlayShake(Action complete)
    {
        skipButton.Object.IsActiveSelf = true;
        complete();
    }
}
