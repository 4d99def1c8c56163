namespace Tessaron.AllianceBoost;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon.WeaponUp;

/// <summary>
/// A block of the alliance board: a fruit that strengthens something, or a parcel. It is grey while it is shut, its leaf turns fresh
/// when it is the next one, and it takes the colour of its size when it is opened. What moves runs on real time.
/// </summary>
public sealed class AllianceBoostBlock : Component
{
    public const float ScaleUpTime = 0.1f, ScaleDownTime = 0.3f, GetUpTime = 0.3f, GetDownTime = 0.1f, SpwanUpTime = 0.3f, SpwanDownTime = 0.1f;
    public const float AnimScale = 1.05f, GetStartScale = 1.5f, GetScale = 0.95f;

    /// <summary>Of what grows on the fruit, while it is shut and from then on when it can be opened.</summary>
    public static readonly Color
        Back2UnLock = new ByteColor(242, 242, 97), Back2Lock = new ByteColor(178, 178, 178),
        Back3UnLock = new ByteColor(154, 133, 59), Back3Lock = new ByteColor(114, 98, 109);

    /// <summary>What motions of bodies are called.</summary>
    const string Motion = "animation";

    [Field] CommonScrollButton button;
    [Field] AllianceSize size;
    [Field] CanvasRect trs;

    /// <summary>Swells when the block opens.</summary>
    [Field] SceneObject scleAnimaTrs;

    /// <summary>All that is seen of a fruit, and of a parcel; only small blocks can be parcels.</summary>
    [Field] SceneObject[] fruit;
    [Field] SceneObject[] parcel = [];

    /// <summary>What takes the colour of the size, and its shaded side.</summary>
    [Field] Image[] backImageList1, shadeImageList;

    /// <summary>Leaf and stalk, bow and string.</summary>
    [Field] Image[] backImageList2, backImageList3;

    /// <summary>Shines behind the next block.</summary>
    [Field] CanvasGroup halo;

    [Field] SceneObject paraGroup;
    [Field] Label valueText;
    [Field] Image paraIcon;
    [Field] CommonItemIcon? itemIcon;

    /// <summary>The price, which goes when it is paid.</summary>
    [Field] CanvasGroup costGroup;
    [Field] Label costText;
    [Field] Label[] costOutlineList;

    /// <summary>Says that the player has it.</summary>
    [Field] Image getImage;

    /// <summary>Seen only while they play.</summary>
    [Field] CanvasFigure openSkeleton, spwanSkeleton;

    Routine? fadeCoro1, fadeCoro2, scaleCoro, getCoro, spwanCoro;
    FruitLook look;

    /// <summary>From 0 to 1: whether it can be opened, and whether it is.</summary>
    float lit, open;

    public CanvasRect Trs => trs;
    public SceneObject Obj => Object;
    public AllianceSize Size => size;
    public CommonScrollButton Button => button;

    /// <summary>In which it flashes while it opens.</summary>
    public Color HighLight => size == AllianceSize.S ? new ByteColor(255, 201, 162) : Color.White;

    /// <summary>Shows it at rest.</summary>
    public void SetData(AllianceParameterData allianceData, bool isGot, int cost)
    {
        StopRoutines();
        (openSkeleton.Enabled, spwanSkeleton.Enabled) = (false, false);
        scleAnimaTrs.LocalScale = Vector2.One;
        ShowMark(isGot ? 1 : 0, 1);
        costText.Text = Thousands.Write(cost);
        Show(isGot ? FruitLook.Of(size) : FruitLook.Locked, isGot ? 1 : 0);
        ShowFrame(isGot ? 1 : 0);
        SetData(allianceData);
    }

    /// <summary>Shows what is in it; all else stays as it is.</summary>
    public void SetData(AllianceParameterData allianceData)
    {
        bool isItem = allianceData.Type == AllianceType.Item;
        paraGroup.IsActiveSelf = !isItem;
        foreach (var part in fruit)
            part.IsActiveSelf = !isItem;
        foreach (var part in parcel)
            part.IsActiveSelf = isItem;
        itemIcon.Alive()?.SetActive(isItem);
        if (isItem && itemIcon.IsAlive())
        {
            ShowItem(itemIcon, allianceData);
            return;
        }
        valueText.Text = UserCommonManager.GetFloatPercentage(allianceData.Rate, 1);
        SetIcon(AllianceBoostSpriteLoader.I.GetBoostImage(allianceData.Target, allianceData.Type));
    }

    /// <summary>It is the next one to open.</summary>
    public void SetCurrent()
    {
        StopFade2Coro();
        ShowFrame(1);
    }

    /// <summary>It can't be opened any more.</summary>
    public void SetLockAnim(float time) => Fade2(1, 0, time);

    /// <summary>It can be opened now.</summary>
    public void SetAbleUnLockAnim(float time) => Fade2(0, 1, time);

    public void StopFade2Coro() => fadeCoro2?.Stop();

    /// <summary>Takes the colour of its size at once.</summary>
    public void SetColor()
    {
        fadeCoro1?.Stop();
        Show(FruitLook.Of(size), 1);
    }

    /// <summary>Flashes, and takes the colour of its size, in twice this time.</summary>
    public void SetUnLockAnim(float time)
    {
        fadeCoro1?.Stop();
        var (start, end) = (look, FruitLook.Of(size));
        fadeCoro1 = Tween.Start(this, 0, 2 * time, 2 * time, passed =>
        {
            var flash = new FruitLook(HighLight, HighLight, end.Outline);
            float half = time / 2, share = Math.Min(1, passed / time);
            var shown = passed < time
                ? FruitLook.Lerp(start, flash, Math.Min(1, passed / half))
                : FruitLook.Lerp(flash, end, Math.Min(1, (passed - time) / half));
            Show(shown with { Outline = Color.Lerp(start.Outline, end.Outline, share) }, share);
        });
    }

    /// <summary>Swells for a moment.</summary>
    public void SetUnLockAnimScale()
    {
        scaleCoro?.Stop();
        scaleCoro = Swell(1, ScaleUpTime, ScaleDownTime);
    }

    /// <summary>The mark is stamped on it.</summary>
    public void SetGetAnim()
    {
        getCoro?.Stop();
        getCoro = Tween.Start(this, 0, GetUpTime + GetDownTime, GetUpTime + GetDownTime, time => ShowMark(
            time / (GetUpTime + GetDownTime), Pass(time, GetStartScale, GetScale, 1, GetUpTime, GetDownTime)));
    }

    /// <summary>Grows on the bough.</summary>
    public void SetSpwan()
    {
        Object.IsActiveSelf = true;
        spwanCoro?.Stop();
        spwanCoro = Swell(0, SpwanUpTime, SpwanDownTime);
        spwanSkeleton.PlayOnce(Motion);
    }

    public void PlayOpenSkeleton() => openSkeleton.PlayOnce(Motion);

    public void SetIcon(Sprite sprite) => paraIcon.Sprite = sprite;

    public Sprite? GetIcon() => paraIcon.Sprite;

    public void SetIconScale(float scale) => paraGroup.LocalScale = new(scale);

    internal static void ShowItem(CommonItemIcon icon, AllianceParameterData allianceData)
    {
        var item = ItemPatternBehaviourManager.I.GetBonusResultViewData(allianceData.ItemList[0]);
        icon.SetImageByTypePath(item.type, item.path);
        icon.SetRare(item.type, item.rare);
        icon.SetCountHideOne(item.count, "×{0}");
    }

    /// <summary>On a way that goes by a peak.</summary>
    static float Pass(float time, float from, float peak, float to, float upTime, float downTime) =>
        time < upTime ? float.Lerp(from, peak, time / upTime) : float.Lerp(peak, to, (time - upTime) / downTime);

    Routine Swell(float from, float upTime, float downTime) =>
        Tween.Start(this, 0, upTime + downTime, upTime + downTime, time => scleAnimaTrs.LocalScale = new(Pass(time, from, AnimScale, 1, upTime, downTime)));

    void Fade2(float from, float to, float time)
    {
        StopFade2Coro();
        fadeCoro2 = Tween.Start(this, from, to, time, ShowFrame);
    }

    void ShowMark(float alpha, float scale)
    {
        getImage.Object.IsActiveSelf = alpha > 0;
        getImage.Color = Color.White.WithAlpha(alpha);
        getImage.Object.LocalScale = new(scale);
    }

    /// <param name="opened">From 0 to 1.</param>
    void Show(FruitLook shown, float opened)
    {
        (look, open) = (shown, opened);
        foreach (var image in backImageList1)
            image.Color = shown.Body;
        foreach (var image in shadeImageList)
            image.Color = shown.Shade;
        foreach (var label in costOutlineList)
            label.OutlineColor = shown.Outline;
        costGroup.Alpha = 1 - opened;
        ShowHalo();
    }

    void ShowFrame(float share)
    {
        lit = share;
        foreach (var image in backImageList2)
            image.Color = Color.Lerp(Back2Lock, Back2UnLock, share);
        foreach (var image in backImageList3)
            image.Color = Color.Lerp(Back3Lock, Back3UnLock, share);
        ShowHalo();
    }

    void ShowHalo() => halo.Alpha = lit * (1 - open);
}
