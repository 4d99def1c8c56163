namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Monday's ceremony: how the last league went, and which class the player has now.</summary>
public sealed class RankChangeDirectionDialog : CommonDialog
{
    const int NoPlace = -1;

    /// <summary>Has a state for each direction, and stands on this object, so that it can call <see cref="SetNextClassIcon"/>.</summary>
    [Field] Animator rankChangeDirectionAnimator;

    /// <summary>About the league that has ended.</summary>
    [Field] Label pvpPointText, lastRankOrderText, lastPvpRankText;

    [Field] List<Label> nextPvpRankTextList;
    [Field] Image classIconImage;

    static PvpTopDataManager Data => PvpTopDataManager.I;

    public void OpenDialog(PvpClassUpDirectionType direction)
    {
        var past = Data.UserPvpData;
        pvpPointText.Text = Thousands.Write(past.BeforeBattlePoint);
        lastRankOrderText.Text = past.BeforeClassOrder == NoPlace
            ? Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 12)
            : string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 77), past.BeforeClassOrder);
        lastPvpRankText.Text = NameOf(past.BeforePvpClassType);
        foreach (var text in nextPvpRankTextList)
            text.Text = NameOf(Data.OwnUserData.PvpClassType);
        classIconImage.Sprite = GetClassIconSprite(past.BeforePvpClassType);
        SetOpenAction(() =>
        {
            rankChangeDirectionAnimator.Play(StateOf(direction));
            SetBackKey(HurryOrClose);
        });
        OpenDialog();
    }

    /// <summary>Called by the animation when nobody sees the emblem.</summary>
    public void SetNextClassIcon() => classIconImage.Sprite = GetClassIconSprite(Data.OwnUserData.PvpClassType);

    public static Sprite GetClassIconSprite(PvpClass pvpClass) => PvpClassSpriteLoader.I.GetEmblem(pvpClass);

    protected override void OnCreated()
    {
        base.OnCreated();
        tapAnywhereButton!.Clicked = HurryOrClose;
    }

    static string NameOf(PvpClass pvpClass) => Localization.GetText(LocalizeSheet.Define, "PvpClassNameList", (int)pvpClass);

    static string StateOf(PvpClassUpDirectionType direction) => direction switch
    {
        PvpClassUpDirectionType.RankUp or PvpClassUpDirectionType.RankTop => direction.ToString(),
        PvpClassUpDirectionType.RankDown or PvpClassUpDirectionType.NonParticipationDown => nameof(PvpClassUpDirectionType.RankDown),
        _ => nameof(PvpClassUpDirectionType.RankStay),
    };

    /// <summary>The first tap hurries the ceremony, the next one ends it.</summary>
    void HurryOrClose()
    {
        var announcement = rankChangeDirectionAnimator.Current;
        if (!announcement.Is(nameof(PvpClassUpDirectionType.None)) && announcement.Time < 1)
        {
            SetNextClassIcon();
            rankChangeDirectionAnimator.Play(announcement.Name, 1);
            StartRoutine(InputPause.OutlastDoubleStroke());
        }
        else if (dialogAnimator.Current.Is(StayAnimationState))
            CloseDialog();
    }
}
