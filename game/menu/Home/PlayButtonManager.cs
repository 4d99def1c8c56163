/*
 * Keeps the difficulties of one world or event as rows and runs the start button for the row at
 * nowDifficultyIndex. The two list setters go through Fill, which drops closed rows unless told
 * otherwise; arrows, name button, Reload and ChangeDifficulty meet it in ChangeDifficultyIndex,
 * which collects the refusals, draws the row and calls the owner back. The owner sets its
 * callbacks before it fills the list, in the overloads that match the kind of row, world or event.
 * Changes of stamina and the closing of the battle confirmation lead to Reload.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>
/// The button that leads into a world or an event, with the choice of its difficulty. It tells its owner why one can't start;
/// what a tap then does is the owner's affair.
/// </summary>
public sealed partial class PlayButtonManager : Component
{
    public static readonly Color ConsumptionLackingColor = new ByteColor(128, 128, 128);

    [Field] CommonScrollButton difficultyRightButton, difficultyLeftButton, startButton;

    /// <summary>Lies over the name of the difficulty and leads to the next one.</summary>
    [Field] Button difficultyButton;

    [Field] Label difficultyText, consumptionStaminaText, messageText;

    /// <summary>From which rank on one can choose.</summary>
    [Field] Label difficultyChangeLockText;
    [Field] SceneObject difficultyChangeLock;
    [Field] Image difficultyTextBackImage;
    [Field] List<Image> buttonDifficultyBackImageList = [];

    /// <summary>Only seen where there is a choice.</summary>
    [Field] List<SceneObject> difficultySelectActiveObjectList = [];

    [Field] SceneObject messageParent;

    /// <summary>Takes drags that begin on the buttons.</summary>
    [Field] ScrollView? parentScroll;

    List<PlayStageData> playStageDataList = [];
    /// <summary>
    /// The index counts within the filtered list and is clamped there. seenStamina is the value
    /// last drawn, which OnFrame compares.
    /// </summary>
    int nowDifficultyIndex, seenStamina;
    bool isActive = true, isInitialize;
    Action? clickStartButtonCallback, changeDifficultyCallback;
    Action<StartDisableType>? disableStartButtonCallback;
    Action<bool, bool, bool, string>? questChangeCallback;

    /// <summary>Why one can't start.</summary>
    public enum StartDisableType { LackingStamina, TryLimit, NoneOpen, WeaponLimit, PunitiveForceSortie, CharacterPunitiveForceSortie, RankLimitation }

    public PlayStageData? NowPlayStageData => playStageDataList.ElementAtOrDefault(nowDifficultyIndex);
    public StageNameData? NowStageNameData => NowPlayStageData?.StageNameData;
    public EventStageNameData? NowEventStageNameData => NowPlayStageData?.EventStageNameData;
    public CommonScrollButton StartButton => startButton;

    static UserCommonManager Status => Director.I.UserCommon;

    public void Initialize()
    {
        // Fill calls this each time; the guard keeps Reload from being added to OnCloseEvent more
        // than once.
        if (isInitialize)
            return;
        isInitialize = true;
        difficultyRightButton.SetClick(() => ChangeDifficultyIndex(nowDifficultyIndex + 1));
        difficultyLeftButton.SetClick(() => ChangeDifficultyIndex(nowDifficultyIndex - 1));
        difficultyButton.Clicked = ChangeToNextDifficulty;
        startButton.SetClick(OnClickStartButton);
        seenStamina = Status.CurrentStamina;
        SetScroll(parentScroll);
        if (!MainMenuManager.IsNull)
            MainMenuManager.I.BattleConfirmation.OnCloseEvent += Reload;
    }

    public void SetScroll(ScrollView? scroll)
    {
        parentScroll = scroll;
        difficultyRightButton.SetScroll(scroll);
        difficultyLeftButton.SetScroll(scroll);
        startButton.SetScroll(scroll);
    }

    /// <summary>
    /// The row is read when the callback runs, not when it is set, so one registration serves later
    /// lists too. It must be a world, since NowStageNameData is null for an event. Both overloads
    /// write the same field, so the later call wins.
    /// </summary>
    public void SetChangeDifficulty(Action<StageNameData> callback) => changeDifficultyCallback = () => callback(NowStageNameData!);
    public void SetChangeDifficulty(Action<EventStageNameData> callback) => changeDifficultyCallback = () => callback(NowEventStageNameData!);

    public void SetClickStartButton(Action<StageNameData> callback) => clickStartButtonCallback = () => callback(NowStageNameData!);
    public void SetClickStartButton(Action<EventStageNameData> callback) => clickStartButtonCallback = () => callback(NowEventStageNameData!);

    public void SetDisableStartButton(Action<StageNameData, StartDisableType> callback) =>
        disableStartButtonCallback = reason => callback(NowStageNameData!, reason);

    public void SetDisableStartButton(Action<EventStageNameData, StartDisableType> callback) =>
        disableStartButtonCallback = reason => callback(NowEventStageNameData!, reason);

    /// <param name="callback">Gets whether one can start, whether there is enough stamina, and the message with whether it shows.</param>
    public void SetQuestChangeCallback(Action<bool, bool, bool, string>? callback) => questChangeCallback = callback;

    /// <param name="isPossibleSelectNoneOpen">Whether those that aren't open yet can be looked at.</param>
    public void SetStageNameDataList(IEnumerable<StageNameData> rows, int listIndex, bool isPossibleSelectNoneOpen) =>
        Fill(rows.Select(row => new PlayStageData(row)), listIndex, isPossibleSelectNoneOpen);

    /// <inheritdoc cref="SetStageNameDataList"/>
    public void SetEventStageNameDataList(
        IEnumerable<EventStageNameData> rows, QuestEventData? questEventData, UserOpenStageData? userOpenStageData, int listIndex, bool isPossibleSelectNoneOpen) =>
        Fill(rows.Select(row => new PlayStageData(row, questEventData, userOpenStageData)), listIndex, isPossibleSelectNoneOpen);

    /// <summary>Brings tries and stamina up to date.</summary>
    public void Reload()
    {
        // Only the tries are fetched again; the records behind IsOpen stay those that the row was
        // built with, so a newly opened stage needs a new list. The redraw also runs the change
        // callback, though the difficulty is the same.
        playStageDataList.ForEach(stage => stage.UpdateTryCount());
        ChangeDifficultyIndex(nowDifficultyIndex);
    }

    /// <summary>To the first one if there is no such level.</summary>
    public void ChangeDifficulty(int difficultyLevel) =>
        ChangeDifficultyIndex(playStageDataList.FindIndex(stage => stage.DifficultyLevel == difficultyLevel));

    /// <summary>
    /// Draws the row at the index and reports it. An index below 0, as FindIndex gives for no
    /// match, becomes 0, and one past the end becomes the last. With an empty list nothing is drawn
    /// and nobody is called.
    /// </summary>
    public void ChangeDifficultyIndex(int index)
    {
        if (playStageDataList.Count == 0)
            return;
        nowDifficultyIndex = Math.Clamp(index, 0, playStageDataList.Count - 1);
        var stage = playStageDataList[nowDifficultyIndex];
        bool isStaminaEnough = Status.CurrentStamina >= stage.ConsumptionStamina;
        string message = TriesMessage(stage);
        bool isMessageShown = stage is { TryCountLimit: > 0, IsOpen: true };
        var refusals = FindRefusals(stage).ToList();
        // CharacterPunitiveForceSortie alone switches the button off but still counts as
        // startable, so it isn't drawn as stone. With LackingStamina beside it this is false; with
        // no refusals it is true.
        bool isStartable = refusals.TrueForAll(reason => reason == StartDisableType.CharacterPunitiveForceSortie);
        // Must precede disableStartButtonCallback, where the owner may switch the button on again
        // to let taps through.
        startButton.IsEnable = refusals.Count == 0;
        if (refusals.Count > 0)
        {
            // Null keeps the message about tries: at TryLimit with 3 of 3 used, the player still
            // reads the number 0.
            if (RefusalMessage(refusals[0], stage) is { } why)
                (message, isMessageShown) = (why, true);
            disableStartButtonCallback?.Invoke(refusals[0]);
        }
        messageText.Text = message;
        messageParent.IsActiveSelf = isMessageShown;
        ShowDifficulty(stage);
        ShowStart(stage, isStartable, isStaminaEnough);
        StopRoutines();
        changeDifficultyCallback?.Invoke();
        questChangeCallback?.Invoke(isStartable, isStaminaEnough, isMessageShown, message);
    }

    /// <summary>There is nothing to play.</summary>
    public void Inactive()
    {
        // The rows have to go as well as the looks: if they stayed, the next change of stamina
        // would draw them again and could switch the buttons back on.
        playStageDataList = [];
        difficultyText.Text = "";
        difficultyChangeLock.IsActiveSelf = false;
        startButton.IsEnable = difficultyLeftButton.IsEnable = difficultyRightButton.IsEnable = difficultyButton.Enabled = false;
        difficultySelectActiveObjectList.ForEach(part => part.IsActiveSelf = false);
        consumptionStaminaText.Text = "0";
        messageParent.IsActiveSelf = false;
    }

    /// <summary>Shown only if there is something to play as well.</summary>
    public void SetActive(bool value)
    {
        isActive = value;
        // isActive keeps the owner's wish so that Fill can apply it again: hidden for an empty
        // list, the button comes back once rows arrive.
        Object.IsActiveSelf = isActive && playStageDataList.Count > 0;
    }

    public void SetAllButtonEnabled(bool isEnabled) =>
        difficultyRightButton.Enabled = difficultyLeftButton.Enabled = difficultyButton.Enabled = startButton.Enabled = isEnabled;

    public void OnClickStartButton() => clickStartButtonCallback?.Invoke();

    protected override void OnFrame()
    {
        if (!isInitialize || seenStamina == Status.CurrentStamina)
            return;
        seenStamina = Status.CurrentStamina;
        Reload();
    }

    protected override void OnDestroyed()
    {
        // Undoes what Initialize added. The menu or the confirmation may be gone before this
        // component, and then there is nothing to unsubscribe from.
        if (isInitialize && !MainMenuManager.IsNull && MainMenuManager.I.BattleConfirmation.IsAlive())
            MainMenuManager.I.BattleConfirmation.OnCloseEvent -= Reload;
    }

    static bool CanChangeDifficulty(PlayStageData stage) => stage.IsEvent || DataStore.Tutorial.GetTutorialData().DifficultySelectionOpenDialog;

    /// <summary>All reasons that hold, the one to tell first.</summary>
    static IEnumerable<StartDisableType> FindRefusals(PlayStageData stage)
    {
        // The order decides what is told, for ChangeDifficultyIndex reports just the first reason.
        // A closed event that the player can't pay for gives NoneOpen, then LackingStamina: the
        // owner hears NoneOpen and no stamina text appears.
        var away = MainMenuManager.I.PunitiveForceManger;
        if (!stage.IsOpen)
            yield return StartDisableType.NoneOpen;
        if (DataStore.User.GetUserRank() < stage.RankLimit)
            yield return StartDisableType.RankLimitation;
        if (!stage.HasTriesLeft)
            yield return StartDisableType.TryLimit;
        if (WeaponBehaviourManager.I.CheckWeaponOver())
            yield return StartDisableType.WeaponLimit;
        if (away.CanNotSortieCharacterList.Contains(DataStore.Character.GetSelectedCharacterId()))
            yield return StartDisableType.CharacterPunitiveForceSortie;
        if (Status.CurrentStamina < stage.ConsumptionStamina)
            yield return StartDisableType.LackingStamina;
        // The list holds ids of events, so a world with the same number must not be looked up in
        // it.
        if (stage.IsEvent && away.SortieingEventQuestIdLsit.Contains(stage.Id))
            yield return StartDisableType.PunitiveForceSortie;
    }

    static string? RefusalMessage(StartDisableType reason, PlayStageData stage) => reason switch
    {
        StartDisableType.RankLimitation => string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList_Battle", 6), stage.RankLimit),
        StartDisableType.WeaponLimit => Localization.GetText(LocalizeSheet.MainMenu, "CommonList_Battle", 5),
        StartDisableType.LackingStamina => Localization.GetText(LocalizeSheet.MainMenu, "CommonList_Battle", 4),
        _ => null,
    };

    static string TriesMessage(PlayStageData stage)
    {
        string text = stage.EventStageNameData?.TrackPoint switch
        {
            TrackPoint.Clear => Localization.GetText(LocalizeSheet.MainMenu, "EventRemainingClearText"),
            TrackPoint.Entry => Localization.GetText(LocalizeSheet.MainMenu, "EventRemainingTryText"),
            _ => Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 38),
        };
        // Doesn't fall below 0: a limit of 3 with 5 tries counts as 0 left. Without a limit the
        // result is 0 as well, but ChangeDifficultyIndex doesn't show it then.
        return string.Format(text, Math.Max(stage.TryCountLimit - stage.TryCount, 0));
    }

    void Fill(IEnumerable<PlayStageData> stages, int listIndex, bool isPossibleSelectNoneOpen)
    {
        Initialize();
        // Made into a list at once, because the PlayStageData constructor reads the player's files
        // and the rows are gone through again at each reload.
        playStageDataList = [.. stages.Where(stage => isPossibleSelectNoneOpen || stage.IsOpen)];
        SetActive(isActive);
        ChangeDifficultyIndex(listIndex);
    }

    void ChangeToNextDifficulty()
    {
        if (Director.I.Sound.IsLoadedSE(SeDefine.ButtonOK))
            Director.I.Sound.PlaySe(SeDefine.ButtonOK);
        // Goes round where the arrows stop at the ends: from index 2 of three rows it leads to 0.
        // The list must not be empty, as a remainder by 0 throws; ShowDifficulty enables this
        // button only from two rows on.
        ChangeDifficultyIndex((nowDifficultyIndex + 1) % playStageDataList.Count);
    }

    void ShowDifficulty(PlayStageData stage)
    {
        // With a single row there is neither choice nor lock, even if the tutorial's flag isn't
        // set. With several rows and no flag, the arrows are off and the lock is seen.
        bool canChange = CanChangeDifficulty(stage), isChoice = playStageDataList.Count > 1;
        difficultyText.Text = stage.DifficultyName;
        difficultyText.Color = stage.DifficultyTextColor;
        difficultyTextBackImage.Color = stage.DifficultyTextBackColor;
        buttonDifficultyBackImageList.ForEach(image => image.Color = stage.DifficultyButtonBackColor);
        difficultySelectActiveObjectList.ForEach(part => part.IsActiveSelf = isChoice);
        difficultyRightButton.IsEnable = canChange && nowDifficultyIndex < playStageDataList.Count - 1;
        difficultyLeftButton.IsEnable = canChange && nowDifficultyIndex > 0;
        difficultyButton.Enabled = canChange && isChoice;
        difficultyChangeLock.IsActiveSelf = !canChange && isChoice;
        difficultyChangeLockText.Text = string.Format(
            Localization.GetText(LocalizeSheet.Tutorial, "Tutorial_Open_Rank"), MainMenuTutorialManager.DifficultySelectionRank);
    }

    /// <summary>Stone where one can't start, though it may still answer.</summary>
    void ShowStart(PlayStageData stage, bool isStartable, bool isStaminaEnough)
    {
        startButton.Get<ButtonLook>()!.SetStone(!isStartable);
        startButton.BackImage!.Color = isStartable ? stage.StartButtonColor : Color.White;
        consumptionStaminaText.Text = stage.ConsumptionStamina.ToString();
        // Stamina is judged by itself, so the cost turns grey even where another refusal came
        // first.
        consumptionStaminaText.Color = isStaminaEnough ? Color.White : ConsumptionLackingColor;
    }
}
