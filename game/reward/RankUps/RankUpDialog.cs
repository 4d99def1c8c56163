/*
 * Plays the rise to one rank, from loading to closing. RankUp looks up the old and the new row,
 * fills the texts and icons, and starts the loading, which calls OpenDialog when done. Celebrate
 * then plays the animation and presents the gifts that found no icon, while isPresenting keeps
 * taps from closing. Close runs Leave, which hides everything and calls closeCallback. The input
 * held in pause during loading and closing must be given back on each way out.
 */
namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Celebrates a new rank of the player and shows its gifts. Somebody else gives them.</summary>
public sealed class RankUpDialog : Component
{
    const string AnimationNameRankUp = "RankUp", AnimationNameClose = "Close";
    const float RankUpSoundDelay = 0.6f;

    [Field] Animator rankUpAnimator;

    /// <summary>All that is seen.</summary>
    [Field] SceneObject dialogObject;

    [Field] Button touchArea;
    [Field] Label previousRankText, rankText, nowMaxStaminaText, nextMaxStaminaText, potentialBoostText;
    [Field] SceneObject staminaUpGroup;

    /// <summary>Each alone in its place, which goes with it. Only gifts that find none are presented one by one.</summary>
    [Field] List<UtilCommonItemIcon> itemIconList;

    [Field] UtilCommonItemDialog commonItemDialog;

    /// <summary>
    /// Starts as an empty row, not null; RankUp puts in the real one before anything is shown.
    /// </summary>
    UserRankData nextUserRankData = new();
    Action<ItemPatternData>? openItemDialogCallback;
    Action? closeCallback;
    /// <summary>
    /// Kept after it has ended, so ask IsRunning, not whether it is null.
    /// </summary>
    Routine? closing;
    /// <summary>
    /// True from OpenDialog until the last gift has been closed.
    /// </summary>
    bool isPresenting;
    InputPause pause;

    /// <summary>Null for those of the whole game, as with the other tables.</summary>
    public IReadOnlyList<WeaponData>? WeaponDataList { get; set; }

    public IReadOnlyList<CharacterData>? CharacterDataList { get; set; }
    public IReadOnlyList<ItemData>? ItemDataList { get; set; }
    public IReadOnlyList<UserRankData>? UserRankDataList { get; set; }

    /// <param name="closeCallback">Called when the dialog has gone.</param>
    public void RankUp(int nextRank, Action? closeCallback)
    {
        this.closeCallback = closeCallback;
        // A table set from outside is used as it is; one loaded here is kept for the next rank.
        var ranks = UserRankDataList ??= DataStore.UserRank.LoadMaster();
        // Both rows are needed: a rise to 10 takes row 10 for the gains and row 9 for the old
        // values. If either is missing, the callback still runs, so that a caller waiting for the
        // end goes on, and no input has been held yet.
        if (ranks.FirstOrDefault(rank => rank.Level == nextRank) is not { } next || ranks.FirstOrDefault(rank => rank.Level + 1 == nextRank) is not { } left)
        {
            Log.Error($"No table knows how to rise to rank {nextRank}.");
            closeCallback?.Invoke();
            return;
        }
        nextUserRankData = next;
        WeaponDataList ??= DataStore.Weapon.LoadMaster();
        CharacterDataList ??= DataStore.Character.LoadMaster();
        ItemDataList ??= DataStore.Item.LoadMaster();
        ShowGains(left);
        // Held until OpenDialog, so that nothing can be tapped while pictures load.
        pause.HoldCover();
        pause.HoldBackKey();
        commonItemDialog.Initialize(WeaponDataList, CharacterDataList, ItemDataList, false);
        ShowGifts();
        // Stays hidden until the pictures are there; OpenDialog shows it.
        dialogObject.IsActiveSelf = false;
        Director.I.Sound.RegisterSe(SeDefine.RankUp);
        Director.I.Sound.LoadSound();
        // Set before the loading starts, so that a load which ends at once still finds its
        // callback.
        Director.I.Resource.SetCompletedAll(OpenDialog, this);
        Director.I.Resource.StartLoadAll();
    }

    /// <summary>Called for each gift once it has been seen to come.</summary>
    public void SetOpenItemDialog(Action<ItemPatternData>? callback) => openItemDialogCallback = callback;

    /// <summary>
    /// Replaces the callback given to RankUp, and the next RankUp replaces this one in turn.
    /// </summary>
    public void SetCloseDialog(Action? callback) => closeCallback = callback;

    /// <summary>All pictures are there.</summary>
    public void OpenDialog()
    {
        Object.IsActiveSelf = dialogObject.IsActiveSelf = true;
        // Gives back the cover and the back key that RankUp held, as the player may now hurry the
        // show.
        pause.End();
        Director.I.BackKey.AddKeyCallback(Object, TouchingScreen, true);
        isPresenting = true;
        StartRoutine(Celebrate());
    }

    /// <summary>Hurries the celebration. When it is over and all gifts were seen, the dialog closes.</summary>
    public void TouchingScreen()
    {
        // A tap at 0.4 of the animation sets it to 1, its end, which also ends the wait in Play,
        // so Celebrate moves on to the gifts. That tap never closes the dialog; while gifts are
        // still being presented, a tap does nothing here.
        if (rankUpAnimator.Current is var now && now.Is(AnimationNameRankUp) && now.Time < 1)
        {
            rankUpAnimator.Play(AnimationNameRankUp, 1);
            StartRoutine(InputPause.OutlastDoubleStroke());
        }
        else if (!isPresenting)
            Close();
    }

    public void Close()
    {
        // A second call while Leave runs would play the sound again and call closeCallback twice.
        if (closing is { IsRunning: true })
            return;
        Director.I.Sound.PlaySe(SeDefine.CloseDialog);
        pause.HoldBackKey();
        closing = StartRoutine(Leave());
    }

    protected override void OnCreated() => touchArea.Clicked = TouchingScreen;

    /// <summary>
    /// Leave switches the object off, and with that the back key held by Close is given back.
    /// </summary>
    protected override void OnDisabled() => pause.End();

    protected override void OnDestroyed()
    {
        pause.End();
        // A dialog destroyed halfway must not call its owner any more.
        closeCallback = null;
    }

    /// <summary>
    /// The boost text needs a higher limit and levels that add up to the old one: when the limit
    /// goes from 10 to 12, a sum of 10 shows it and 9 doesn't.
    /// </summary>
    void ShowGains(UserRankData left)
    {
        previousRankText.Text = ToText(left.Level);
        rankText.Text = ToText(nextUserRankData.Level);
        nowMaxStaminaText.Text = ToText(left.MaxStamina);
        nextMaxStaminaText.Text = ToText(nextUserRankData.MaxStamina);
        staminaUpGroup.IsActiveSelf = left.MaxStamina != nextUserRankData.MaxStamina;
        // Only who had come to the old end gets anything out of a new one, and the last ranks have none.
        potentialBoostText.Object.IsActiveSelf = nextUserRankData.PotentialBoostLimit > left.PotentialBoostLimit
            && DataStore.PotentialBoost.GetAllList().Sum(boost => boost.Level) >= left.PotentialBoostLimit;
    }

    void ShowGifts()
    {
        var gifts = nextUserRankData.ItemList;
        // With 3 places and 2 gifts the third place is hidden; with 5 gifts, those at index 3 and
        // 4 are left to Celebrate.
        for (int i = 0; i < itemIconList.Count; i++)
        {
            itemIconList[i].Object.Parent!.IsActiveSelf = i < gifts.Count;
            if (i >= gifts.Count)
                continue;
            itemIconList[i].Initialize(WeaponDataList, CharacterDataList, ItemDataList, true);
            itemIconList[i].SetData(gifts[i]);
        }
    }

    IEnumerator<Wait> Celebrate()
    {
        Director.I.Sound.PlaySe(SeDefine.RankUp, RankUpSoundDelay);
        foreach (var wait in Play(AnimationNameRankUp))
            yield return wait;
        foreach (var (i, gift) in nextUserRankData.ItemList.Index())
        {
            // Called for every gift, also for those that have an icon; only the rest go on to the
            // dialog below.
            openItemDialogCallback?.Invoke(gift);
            if (i < itemIconList.Count)
                continue;
            // New for each gift, so the close action of one can't end the wait for the next.
            bool isClosed = false;
            commonItemDialog.SetData(gift);
            // Set before the dialog opens, as a close that went unheard would leave the loop below
            // waiting forever.
            commonItemDialog.SetCloseAction(() => isClosed = true);
            commonItemDialog.OpenDialog();
            while (!isClosed)
                yield return Wait.NextFrame;
        }
        // From here on a tap closes the dialog.
        isPresenting = false;
    }

    IEnumerator<Wait> Leave()
    {
        foreach (var wait in Play(AnimationNameClose))
            yield return wait;
        // Must come before closeCallback, which may start the next rank; hiding afterwards could
        // hide the dialog just opened again.
        Object.IsActiveSelf = dialogObject.IsActiveSelf = false;
        Director.I.BackKey.RemoveKeyCallback(Object);
        // Whoever has risen several ranks opens it again at once.
        closeCallback?.Invoke();
    }

    IEnumerable<Wait> Play(string state)
    {
        rankUpAnimator.Play(state);
        // Makes the animator enter the new state at once. Otherwise Current could still be the old
        // state, and the loop would end before the animation had begun.
        rankUpAnimator.Advance(0);
        // Also ends if the animator goes to another state, so it doesn't wait for an end that
        // never comes.
        while (rankUpAnimator.Current is var now && now.Is(state) && now.Time < 1)
            yield return Wait.NextFrame;
    }

    static string ToText(int number) => number.ToString(CultureInfo.InvariantCulture);
}
