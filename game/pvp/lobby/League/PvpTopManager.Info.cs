namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// What the main view tells: where the player stands, what leads up and down, and this week's foes and boons.
public sealed partial class PvpTopManager
{
    [Field] List<Label> classTextList;
    [Field] Image classImage;

    /// <summary>What waits for whoever reaches the next class.</summary>
    [Field] SceneObject rankupReward;
    [Field] CommonItemIcon rankupRewardIcon;
    [Field] Label rankupRewardText;

    [Field] Label rankingOrderText, pointText;

    /// <summary>What leads to the next class and to the one below; points have a sign before them.</summary>
    [Field] SceneObject rankUpGroup, rankUpPointImage, rankDownGroup, rankDownPointImage;
    [Field] Label rankUpTermsText, rankDownTermsText;

    /// <summary>The points are enough, and no defeat takes any away.</summary>
    [Field] SceneObject rankUpDoneImage;

    [Field] LeagueFoes foes;
    [Field] List<Image> specialSkillImageList;
    [Field] Label specialSkillSetNameText, skillAcquisitionTypeText;
    [Field] Label leagueLimitDayText;
    [Field] DuelHero hero;

    public void SetInfo()
    {
        var (own, league) = (Data.OwnUserData, Data.LeagueData!);
        var pvpClass = own.PvpClassType;
        // A new one is revealed by its ceremony.
        ShowClass(Data.UserPvpData.ClassUpDirection == PvpClassUpDirectionType.None ? pvpClass : Data.UserPvpData.BeforePvpClassType);
        rankingOrderText.Text = !league.IsHeld ? Text(league.RemainingTime < 1 ? 44 : 45)
            : own.ClassOrder < 1 ? Text(12)
            : string.Format(CultureInfo.InvariantCulture, Text(11), own.ClassOrder);
        pointText.Text = Thousands.Write(own.BattlePoint);
        SetStageContents();
        SetPeriodLimit();
    }

    public void SetStageContents()
    {
        foes.Show(Data.PvpStageNameData);
        var resources = Director.I.Resource;
        for (int i = 0; i < specialSkillImageList.Count; i++)
        {
            var image = specialSkillImageList[i];
            image.Object.IsActiveSelf = i < Data.AppearanceSkillList.Count;
            if (i >= Data.AppearanceSkillList.Count)
                continue;
            string icon = Data.AppearanceSkillList[i].IconName;
            resources.RegisterListSpecialSkill(icon, () => image.Sprite = resources.GetSpecialSkill(icon, new(0.5f)));
        }
        specialSkillSetNameText.Text = Data.SkillSetName;
        skillAcquisitionTypeText.Text = StageContentDialog.DescribeOrder(Data.LeagueData!.Stage);
    }

    public void SetPeriodLimit() => StartRoutine(Data.WatchLeague(time => leagueLimitDayText.Text = time, TellTurn));

    public void OpenMainTop()
    {
        mainTopObject.IsActiveSelf = true;
        int id = DataStore.Character.GetSelectedPvpCharacterId();
        hero.Show(id, CharacterBehaviourManager.I.GetUserCharaData(id).OpenTechnicalAttacks);
    }

    /// <summary>What leads from a class to the next one, as in "Top 50: up".</summary>
    internal static string DescribeWayUp(PvpRewardData row) =>
        string.Format(CultureInfo.InvariantCulture, Text(row.AfterClassUpType == PvpClassUpType.Ranking ? 87 : 85), row.AfterClassUpValue);

    static string NameOf(PvpClass pvpClass) => Localization.GetText(LocalizeSheet.Define, "PvpClassNameList", (int)pvpClass);

    void ShowClass(PvpClass pvpClass)
    {
        foreach (var text in classTextList)
            text.Text = NameOf(pvpClass);
        classImage.Sprite = PvpClassSpriteLoader.I.GetEmblem(pvpClass);
        SetReward(GetUpClassType(pvpClass));
        SetConditions(Data.PvpClassDataDictionary.GetValueOrDefault(pvpClass) ?? new());
    }

    /// <summary>Each class pays only whoever reaches it for the first time.</summary>
    void SetReward(PvpClass next)
    {
        var gift = Data.PvpClassDataDictionary.GetValueOrDefault(next)?.ClassUpItems.FirstOrDefault();
        rankupReward.IsActiveSelf = gift != null && Data.UserPvpData.ReachedClass < next;
        if (gift == null)
            return;
        rankupRewardIcon.SetData(ItemPatternBehaviourManager.I.GetBonusResultViewData(gift));
        rankupRewardText.Text = $"{ItemPatternBehaviourManager.I.GetItemName(gift)} ×{Thousands.Write(gift.Quantity)}";
    }

    void SetConditions(PvpRewardData row)
    {
        rankUpGroup.IsActiveSelf = row.AfterClassUpValue > 0;
        rankDownGroup.IsActiveSelf = row.AfterClassDownValue > 0;
        rankUpPointImage.IsActiveSelf = row.AfterClassUpType == PvpClassUpType.PvpPoint;
        rankUpDoneImage.IsActiveSelf = row.AfterClassUpType == PvpClassUpType.PvpPoint && Data.OwnUserData.BattlePoint >= row.AfterClassUpValue;
        rankDownPointImage.IsActiveSelf = row.AfterClassDownType == PvpClassUpType.PvpPoint;
        rankUpTermsText.Text = DescribeWayUp(row);
        rankDownTermsText.Text = string.Format(CultureInfo.InvariantCulture, Text(row.AfterClassDownType == PvpClassUpType.Ranking ? 88 : 86), row.AfterClassDownValue);
    }

    /// <summary>A league can end or begin while somebody looks; then there is nothing to do here.</summary>
    void TellTurn(bool hasEnded)
    {
        rankingOrderText.Text = Text(hasEnded ? 44 : 45);
        if (hasEnded)
        {
            leagueLimitDayText.Text = Text(17);
            isPvpOpen = false;
            StartButtonActivityUpdate();
        }
        Tell(hasEnded ? 67 : 69, Text(hasEnded ? 68 : 70), OnClose);
    }
}
