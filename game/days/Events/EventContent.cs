namespace Tessaron.MainMenu.Event;

using System.Numerics;
using System.Text.RegularExpressions;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The sign of a quest: what it is called and what waits there.</summary>
public partial class EventContent : Component, ITurned
{
    /// <summary>The smallest sign is the darkest.</summary>
    const float SmallestScale = 0.56f, LargestScale = 1, DeepestShade = 0.42f;

    static readonly Color pale = new(0.5f, 0.5f, 0.5f);

    [Field] CanvasRect trs;
    [Field] Image bannerImage;
    [Field] SceneObject loading, bannerTextGroup;
    [Field] CommonScrollButton infoButton;

    /// <summary>The sign itself: a tap brings it to the middle.</summary>
    [Field] Button signButton;

    /// <summary>Lies over signs that aren't in the middle, so that nothing on them is tapped by chance.</summary>
    [Field] SceneObject cover;
    [Field] Label topLeftText, centerText;
    [Field] EnemyTypeGroup attributeTypeIcon;

    /// <summary>One for each difficulty that was cleared; the first one is there to be copied, as are the rules' marks.</summary>
    [Field] List<Image> clearImageList, eventChangeImageList;

    /// <summary>Grey while nobody can play.</summary>
    [Field] List<Widget> grayMaterialCoverGraphicList, grayColorCoverGraphicList;

    [Field] Sprite impossibleContinueSprite, addTimeByDamageSprite, changeNpcRecoveryToSkillSprite;

    /// <summary>Lies over signs that aren't in the middle.</summary>
    [Field] Image shade;

    EventController? rope;

    public int NowIndex { get; private set; }
    public EventQuestGroupData EventQuestGroupData { get; private set; }

    public EventQuestGeneralizeData NowEventQuestData => EventQuestGroupData.EventQuestGeneralizeDataList[NowIndex];

    [Derived] public int PositionY { get => (int)trs.Offset.Y; set => trs.Offset = trs.Offset with { Y = value }; }

    /// <summary>Keys meet the rope as one thing: at the sign in the middle.</summary>
    public SceneObject? Entry => rope?.NowEventContent.Object;

    /// <summary>Up and down pull the rope.</summary>
    public SceneObject? Turn(Vector2 direction) => direction.Y == 0 ? null : rope?.Pull(direction.Y > 0 ? -1 : 1)?.Object;

    public void SetRope(EventController? controller)
    {
        rope = controller;
        signButton.Clicked = () => controller?.Center(this);
    }

    /// <param name="index">Of the difficulty; -1 for the one that was last chosen.</param>
    public void SetEventQuestGroupData(EventQuestGroupData group, int index)
    {
        EventQuestGroupData = group;
        SetBannerStatus(index);
        infoButton.SetClick(ShowWebView);
    }

    public void SetScale(float scale)
    {
        Object.LocalScale = new(scale);
        cover.IsActiveSelf = scale < LargestScale;
        shade.Color = shade.Color.WithAlpha(DeepestShade * Math.Clamp((LargestScale - scale) / (LargestScale - SmallestScale), 0, 1));
    }

    /// <summary>Shows tries that were made meanwhile.</summary>
    public void UpdateBannerStatus()
    {
        EventQuestGroupData.UpdateUserWorldData();
        SetBannerStatus(NowIndex);
    }

    /// <param name="index">As in <see cref="SetEventQuestGroupData"/>.</param>
    public virtual void SetBannerStatus(int index)
    {
        var difficulties = EventQuestGroupData.EventQuestGeneralizeDataList;
        NowIndex = index >= 0 ? index : Math.Max(GetIndex(difficulty => difficulty.EventStageNameData.DifficultyLevel == EventQuestGroupData.UserWorldData.SelectDifficulty), 0);
        var shown = NowEventQuestData;
        var row = shown.EventStageNameData;
        Object.Name = $"Quest{row.Id}";
        ShowLoading(true);
        Show(clearImageList, difficulties.Count(difficulty => difficulty.UserStageData.ClearCount > 0));
        infoButton.Object.IsActiveSelf = row.URL != "";
        attributeTypeIcon.SetView((int)row.Type, (int)row.SubType, (int)row.Attribute);
        ShowRules([(row.IsImpossibleContinue, impossibleContinueSprite), (row.IsAddTimeByDamage, addTimeByDamageSprite), (row.IsChangeNpcRecoveryToSkill, changeNpcRecoveryToSkillSprite)]);
        bool isGray = EventQuestGroupData.IsLimit || shown.IsRankLimit;
        topLeftText.Text = Dim(row.NowBannerTextLeft, isGray);
        centerText.Text = Dim(row.BannerTextCenter, isGray);
        grayMaterialCoverGraphicList.ForEach(widget => widget.Material = isGray ? WidgetMaterial.Gray : null);
        grayColorCoverGraphicList.ForEach(widget => widget.Color = isGray ? pale : Color.White);
        shown.SetSpriteCollback(() =>
        {
            if (!this.IsAlive() || shown != NowEventQuestData)
                return;
            bannerImage.Sprite = shown.BannerSprite;
            ShowLoading(false);
        });
    }

    /// <summary>-1 if none fits.</summary>
    public int GetIndex(Func<EventQuestGeneralizeData, bool> match)
    {
        var difficulties = EventQuestGroupData.EventQuestGeneralizeDataList;
        for (int i = 0; i < difficulties.Count; i++)
            if (match(difficulties[i]))
                return i;
        return -1;
    }

    /// <summary>The words of a term in small letters, what it tells in large ones.</summary>
    public static string Format(string text1, string text2) => string.Format("<size=16>" + text1, "</size>" + text2);

    /// <summary>Colours within a text turn grey with it.</summary>
    static string Dim(string text, bool isGray) => isGray ? ColorTag().Replace(text, "<color=#808080") : text;

    [GeneratedRegex("<color=#[0-9A-Fa-f]{6}")]
    private static partial Regex ColorTag();

    static void Show(List<Image> marks, int count)
    {
        while (marks.Count < count)
            marks.Add(marks[0].Copy(marks[0].Object.Parent));
        for (int i = 0; i < marks.Count; i++)
            marks[i].Object.IsActiveSelf = i < count;
    }

    void ShowRules((bool Holds, Sprite Sprite)[] rules)
    {
        int count = 0;
        foreach (var (holds, sprite) in rules)
            if (holds)
            {
                Show(eventChangeImageList, ++count);
                eventChangeImageList[count - 1].Sprite = sprite;
            }
        Show(eventChangeImageList, count);
    }

    void ShowLoading(bool isLoading)
    {
        loading.IsActiveSelf = isLoading;
        bannerTextGroup.IsActiveSelf = !isLoading;
        bannerImage.Color = isLoading ? Color.Black : Color.White;
    }

    void ShowWebView()
    {
        if (UrlDefine.FindPage(UrlDefine.EventQuestPath, NowEventQuestData.EventStageNameData.URL) is not { } page)
            return;
        var dialogs = Director.I.Dialog;
        dialogs.ClearWebViewData();
        dialogs.AddWebViewData(WebViewType.Normal, page);
        dialogs.OpenWebViewList();
    }
}
