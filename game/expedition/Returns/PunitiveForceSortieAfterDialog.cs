namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>
/// A party that was sent. While it is away, one can wait for it, call it back, or help it to be sooner; once it is home, it shows what it brings.
/// </summary>
public sealed partial class PunitiveForceSortieAfterDialog : CommonDialog
{
    /// <summary>The first one comes when all chests are open.</summary>
    [Field] CommonButton okButton, cancelButton;

    /// <summary>What is seen while the party is away, and when it is back.</summary>
    [Field] SceneObject sortieObj, completeObj;

    [Field] TravellingParty runner, party;
    [Field] EventQuestContent[] eventContents;
    [Field] Label stageText;

    /// <summary>For the whole way.</summary>
    [Field] SceneObject clearImage;

    /// <summary>Of the dialog alone: gold and experience fly there.</summary>
    [Field] HeaderManager headerManager;

    EventStageNameData eventStageNameData;
    UserPunitiveForceData userData;
    Action? resetAction;

    /// <summary>Null while the party is away.</summary>
    Homecoming? homecoming;

    bool isOpening;

    static long Now => Director.I.UserCommon.GetNowTime();

    long Remaining => userData.ReturnTime - Now;

    /// <param name="resetAction">Called when the party has come home and the player has seen all of it, or was called back.</param>
    public void Init(Action resetAction)
    {
        this.resetAction = resetAction;
        headerManager.SetShopEnterCallback(StopTimer);
        headerManager.SetShopCloseCallback(SetTimer);
        okButton.SetClick(() =>
        {
            CloseDialog();
            resetAction();
        });
        cancelButton.SetClick(AskToCallBack);
        BindTimeSaving();
    }

    public void SetDataAndOpen(EventStageNameData stage, UserPunitiveForceData userData)
    {
        (eventStageNameData, this.userData, homecoming) = (stage, userData, null);
        Object.IsActiveSelf = true;
        BeginItemScroll();
        // As it is before the party brings any experience.
        headerManager.Init(isResetCurrentGoldGem: false);
        foreach (var content in eventContents)
            content.SetBanner(stage);
        if (Remaining < 1)
            homecoming = Homecoming.Receive(stage, userData, price: 0);
        SetComplete(homecoming != null);
        if (homecoming != null)
        {
            CompleteSkeleton();
            StartRoutine(SlideEnumeratorCompleted());
            return;
        }
        isOpening = true;
        SetTimer();
        SetOpenAction(() =>
        {
            isOpening = false;
            SetTimer();
        });
        OpenDialog();
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        StopTimer();
        StopTimeSavingCoro();
        if (homecoming != null)
            OpenAllTreasures();
        treasureScroll.Enabled = false;
        if (CommonBehaviourManager.I.Header is { } header)
            header.UserInfoTag.SetExperienceCallBak();
    }

    /// <summary>The party comes home now.</summary>
    /// <param name="price">In gems.</param>
    public void Complete(int price = 0)
    {
        // Once the dialog stands open, its next look at the clock does it.
        if (isOpening || Homecoming.Receive(eventStageNameData, userData, price) is not { } received)
            return;
        StopTimer();
        StopTimeSavingCoro();
        homecoming = received;
        CloseQuestions();
        CompleteSkeleton();
        StartRoutine(SlideEnumerator());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        pause.End();
        if (homecoming != null)
            ShowAllGold();
    }

    static string Text(string term, int index) => Localization.GetText(LocalizeSheet.MainMenu, term, index);

    static string Common(int index) => Localization.GetText(LocalizeSheet.Common, "CommonList", index);

    void SetComplete(bool isBack)
    {
        sortieObj.IsActiveSelf = !isBack;
        completeObj.IsActiveSelf = isBack;
        if (!isBack)
        {
            runner.Show(userData.CharacterList, isBack: false);
            ShowWait();
            SetBackKey(CloseDialog);
            return;
        }
        party.Show(userData.CharacterList, isBack: true);
        clearImage.IsActiveSelf = homecoming!.IsWholeWay;
        stageText.Text = string.Create(CultureInfo.InvariantCulture, $"{homecoming.Stage}/{eventStageNameData.StageCount}");
        goldText.SetText(0);
        expText.SetText(0);
        SetBackKey(() => (skipButton.Object.IsActiveSelf ? skipButton : okButton).ClickCallback?.Invoke());
        InitItemScroll();
    }

    void AskToCallBack() => Ask(Text("CommonList", 5), Text("PunitiveForce", 13), () =>
    {
        if (!userData.IsSortie)
            return;
        userData.IsSortie = false;
        PunitiveForceRecords.Save(userData);
        resetAction?.Invoke();
        CloseDialog();
        TakeStaminaMedals();
    }).WarnOfLoss();

    static void TakeStaminaMedals()
    {
        var quests = DataStore.StageName.LoadEventMaster();
        StaminaMedals.Take(party => quests.Find(quest => quest.Id == party.Id && quest.DifficultyLevel == party.Difficulty));
    }
}
