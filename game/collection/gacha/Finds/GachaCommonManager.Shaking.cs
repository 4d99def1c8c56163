namespace Tessaron.Gacha;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The night in which a bough is shaken: it lies over the banners until the last find was seen.
public sealed partial class GachaCommonManager
{
    /// <summary>From this rarity on nobody can hurry the joy.</summary>
    public const Rarity CanNotSkipRare = Rarity.UltraRare;

    const string SingleAnimationNameWeapon = "GachaWeaponSingle", MultiAnimationNameWeapon = "GachaWeaponMultipul";
    const string SingleAnimationNameChara = "GachaCharaSingle", MultiAnimationNameChara = "GachaCharaMultipul";
    const string SingleStayAnimationName = "GachaStop", MultiStayAnimationName = "GachaStopMultipul";
    const string ShakeMotion = "Shake", IsNightAnimationName = "isNight";

    /// <summary>Seconds.</summary>
    const float SeFadeTime = 1, LastFindFadeTime = 0.2f;

    /// <summary>Seconds until the light of a find has spread and only moves on quietly.</summary>
    const float LightSettled = 2;

    /// <summary>Seconds in which the light of a great find gathers before it bursts.</summary>
    const float GreatLightGathers = 0.28f;

    static readonly SeDefine[] soundsOfFinds =
    [
        SeDefine.Gacha2, SeDefine.Gacha3, SeDefine.Gacha4,
        SeDefine.GachaGettingRareItem, SeDefine.GachaGettingSuperRareItem, SeDefine.GachaGettingSpecialSuperRareItem,
    ];

    /// <summary>Bones of the husks that lie behind the one that opens, in the order in which they come to the front.</summary>
    static readonly string[] waitingHusks = ["Drop8", "Drop7", "Drop4", "Drop3", "Drop9", "Drop2", "Drop1", "Drop6", "Drop5"];

    /// <summary>The bough and its light, and what hides the banners behind them.</summary>
    [Field] SceneObject night;
    [Field] Animator nightfall;

    [Field] CommonButton skipButton;

    /// <summary>The bough and the light, for weapons and for heroes.</summary>
    [Field] CanvasFigure skeletonWeapon, skeletonChara, skeletonRarityStarWeapon, skeletonRarityStarChara;

    /// <summary>The hero of the basket, who stands where the bough's figure says.</summary>
    [Field] CharaSkeletonGraphicView shaker;
    [Field] BoneFollower shakerPlace;

    CanvasFigure skeleton, skeletonRarityStar;
    Action? shakeCompleted;

    public CommonButton SkipButton => skipButton;

    /// <param name="complete">Called once, when the husk lies there or the player skips it.</param>
    public void PalySingleGachaSkeleton(GachaType type, Action complete) => PlayShake(
        type, type == GachaType.Weapon ? SingleAnimationNameWeapon : SingleAnimationNameChara, () =>
        {
            skipButton.Object.IsActiveSelf = false;
            complete();
        });

    /// <inheritdoc cref="PalySingleGachaSkeleton"/>
    public void PalyMultiGachaSkeleton(GachaType type, Action complete) =>
        PlayShake(type, type == GachaType.Weapon ? MultiAnimationNameWeapon : MultiAnimationNameChara, complete);

    /// <summary>Lets what fell lie there while its finds are shown.</summary>
    public void PalyStayGachaSkeleton(GachaMode mode) =>
        skeleton.Figure.Player.Set(mode == GachaMode.Multi ? MultiStayAnimationName : SingleStayAnimationName, true);

    /// <summary>So many husks of a ten still wait.</summary>
    public void ShowWaitingHusks(int count)
    {
        for (int i = 0; i < waitingHusks.Length; i++)
            if (skeleton.Figure.Player.GetBone(waitingHusks[i]) is { } husk)
                husk.Tint = i < waitingHusks.Length - count ? Color.Clear : Color.White;
    }

    /// <summary>The banners are seen again. Rays that were still to come behind the best find aren't heard there.</summary>
    public void EndNight()
    {
        nightfall.SetBool(IsNightAnimationName, false);
        Director.I.Sound.FadeOutSe(SeDefine.GachaGettingRareItem, LastFindFadeTime);
    }

    /// <summary>The bough has gone, and the music plays on.</summary>
    public void EndGachaSkeleton()
    {
        shakeCompleted = null;
        night.IsActiveSelf = skipButton.Object.IsActiveSelf = false;
        Director.I.BackKey.RemoveKeyCallback(skipButton.Object);
        Director.I.Sound.FadeInMainBgm(Bgm);
    }

    /// <param name="isSkip">Whether the light has spread already.</param>
    public void PalyRarityStarDirection(Rarity rarity, bool isSkip)
    {
        var (motion, jingle, light) = rarity switch
        {
            Rarity.Legendary => ("rarity5", SeDefine.Gacha4, SeDefine.GachaGettingSpecialSuperRareItem),
            Rarity.UltraRare => ("rarity4", SeDefine.Gacha4, SeDefine.GachaGettingSpecialSuperRareItem),
            Rarity.SuperRare => ("rarity3", SeDefine.Gacha3, SeDefine.GachaGettingSuperRareItem),
            _ => ("rarity2", SeDefine.Gacha2, SeDefine.GachaGettingRareItem),
        };
        skeletonRarityStar.Object.IsActiveSelf = true;
        var shown = skeletonRarityStar.Figure.Player.Set(motion, false);
        if (isSkip)
            shown.Time = LightSettled;
        // Ten quick finds would be noise.
        foreach (var last in soundsOfFinds)
            Director.I.Sound.FadeOutSe(last, LastFindFadeTime);
        Director.I.Sound.PlaySe(jingle, rarity >= CanNotSkipRare ? GreatLightGathers : 0);
        Director.I.Sound.PlaySe(light);
    }

    public void HideRarityStarSkeleton() => skeletonRarityStar.Object.IsActiveSelf = false;

    public bool CheckRarityStarSkeletonIsPlay() => skeletonRarityStar.Object.IsActiveSelf;

    /// <summary>The hero is read beside the game, before anybody shakes.</summary>
    protected override void OnStarted() => shaker.SetSkeleton(CharacterBehaviourManager.I.GetCharaData(DataStore.Character.GetSelectedCharacterId()).ModelName, 1, 0);

    void PlayShake(GachaType type, string motion, Action complete)
    {
        bool isWeapon = type == GachaType.Weapon;
        (skeleton, skeletonRarityStar) = isWeapon ? (skeletonWeapon, skeletonRarityStarWeapon) : (skeletonChara, skeletonRarityStarChara);
        foreach (var each in new[] { skeletonWeapon, skeletonChara, skeletonRarityStarWeapon, skeletonRarityStarChara })
            each.Object.IsActiveSelf = each == skeleton;
        shakerPlace.Figure = skeleton.Figure;
        ShowWaitingHusks(waitingHusks.Length);
        night.IsActiveSelf = skipButton.Object.IsActiveSelf = true;
        nightfall.SetBool(IsNightAnimationName, true);
        if (shaker.Skeleton.Figure is { } hero && hero.Data != FigureData.Empty)
            hero.Player.Set(ShakeMotion, false);
        skeleton.Figure.Player.Set(motion, false).Completed += _ => EndShake();

        var ownSound = isWeapon ? SeDefine.WeaponGachaDirection : SeDefine.CharacterGachaDirection;
        Director.I.Sound.StopMainBgm();
        Director.I.Sound.PlaySe(SeDefine.CommonGachaDirection);
        Director.I.Sound.PlaySe(ownSound);
        shakeCompleted = () =>
        {
            Director.I.Sound.FadeOutSe(SeDefine.CommonGachaDirection, SeFadeTime);
            Director.I.Sound.FadeOutSe(ownSound, SeFadeTime);
            complete();
        };
        skipButton.SetClick(EndShake);
        Director.I.BackKey.AddKeyCallback(skipButton.Object, EndShake, true);
    }

    void EndShake()
    {
        var completed = shakeCompleted;
        shakeCompleted = null;
        completed?.Invoke();
    }
}
