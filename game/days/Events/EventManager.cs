/*
 * Loads the held and the opened quest lists and switches between them. FocusEnabled picks one, and
 * LoadEventQuestList asks the server, hands the reply to that list's controller, waits for the
 * pictures and has the list built. Both lists can be on their way at once and share the loading
 * dialog and the dark screen, which go only with the last load. Watch drives the scrolling each
 * frame until another page is shown. Initialzie has to come first, as it prepares both controllers
 * and their callbacks.
 */
namespace Tessaron.MainMenu.Event;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>The page of quests. Each time the player comes, it asks the server anew which ones there are.</summary>
public sealed class EventManager : Component
{
    [Field] HeldEventController heldEventController;
    [Field] OpenEventController openEventController;

    /// <summary>A drag to the side leads to the page beside this one.</summary>
    [Field] ScrollView pages;

    /// <summary>By list: the request that counts. Older answers are dropped.</summary>
    readonly Dictionary<EventController, int> loading = [];

    /// <summary>
    /// Counts over both lists and gives out 1 first, so no two loads share a number and the 0 read
    /// for a list without an entry matches none.
    /// </summary>
    int requests;
    bool isDark;
    Action? loadEventDataCallback;

    public HeldEventController HeldEventController => heldEventController;

    static bool IsPageShown => MainMenuManager.I.NowPage == MainMenuManager.PageIndex.Event;

    public void Initialzie()
    {
        openEventController.Initialzie();
        heldEventController.SetParentScroll(pages);
        heldEventController.Initialzie(
            () => FocusHeldEventController(0, 0, isFade: false), row => FocusOpenEventController(row.Id, row.DifficultyLevel));
        openEventController.SetCloseButtonCallback((id, level) => FocusHeldEventController(id, level, isFade: true));
    }

    /// <summary>Called once, when the first list stands.</summary>
    public void SetLoadEventDataCallback(Action action) => loadEventDataCallback = action;

    /// <summary>The player comes to the page.</summary>
    /// <param name="eventStageId">A quest to begin with, or 0.</param>
    public void FocusEnabled(int eventStageId, int difficultyLevel)
    {
        if (!MainMenuTutorialManager.I.CheckEventQuestOpen())
        {
            // Nothing is loaded while the quests are closed, so whoever waits for the first list
            // is released here.
            EndWaiting();
            return;
        }
        var handOver = Director.I.TempData;
        if (handOver.Exists(TempKey.OpenQuestId))
        {
            FocusOpenEventController(handOver.Get(TempKey.OpenQuestId, 0), 0);
            handOver.Remove(TempKey.OpenQuestId);
        }
        else
            FocusHeldEventController(eventStageId, difficultyLevel, isFade: false);
        OnIsView();
        // A Watch from an earlier visit may still run; two of them would move the rope's state on
        // twice in a frame.
        StopRoutines();
        StartRoutine(Watch());
    }

    static void OnIsView()
    {
        if (!MainMenuTutorialManager.I.CheckEventQuestTutorial())
            return;
        MainMenuTutorialManager.I.SetEventNotice(false);
        MainMenuTutorialManager.I.SaveEventQuestTutorial();
    }

    static void GotoSplashScene() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.Scene.ChangeScene(SceneName.Splash, true);
        Director.I.Resource.ReleaseLoadAll();
    }, FadeManager.FadeTime, isMark: true);

    void FocusHeldEventController(int eventStageId, int difficultyLevel, bool isFade)
    {
        heldEventController.OnLoadStart();
        LoadEventQuestList(heldEventController, isFade, eventStageId, difficultyLevel);
    }

    void FocusOpenEventController(int eventStageId, int eventStageLevel)
    {
        openEventController.OnLoadStart();
        LoadEventQuestList(openEventController, isFade: true, eventStageId, eventStageLevel);
    }

    IEnumerator<Wait> Watch()
    {
        // The page is first checked a frame later, so NowPage need not be Event yet when
        // FocusEnabled is called.
        yield return Wait.NextFrame;
        while (IsPageShown)
        {
            // ScrollUpdate both moves the rope and tells whether it rests, so the button works
            // only while nothing moves.
            heldEventController.SetButtonEnabled(heldEventController.ScrollUpdate());
            if (openEventController.Object.IsActive)
                openEventController.ScrollUpdate();
            yield return Wait.NextFrame;
        }
    }

    void LoadEventQuestList(EventController controller, bool isFade, int eventStageId, int difficultyLevel)
    {
        int request = loading[controller] = ++requests;
        // Only ever adds darkness: a load without a fade that joins a dark one must not clear the
        // mark, or the screen would stay dark at the end.
        isDark |= isFade;
        if (isFade)
            Director.I.Fade.FadeOut(Load, FadeManager.FadeTime, isMark: true);
        else
            Load();

        void Load()
        {
            Director.I.Dialog.IsLoadingManual = true;
            Director.I.Dialog.ShowLoadingDialogManual();
            AppRestClient.GetEventQuestList(reply =>
            {
                if (!IsWanted())
                    return;
                controller.SetEventData(reply.Quests, eventStageId, difficultyLevel);
                controller.LoadSprite(() =>
                {
                    if (!IsWanted())
                        return;
                    controller.OnLoadEnd();
                    EndLoading(controller);
                    EndWaiting();
                });
            }, Fail, isBackGround: false);
        }

        // Asked after the reply and again after the pictures, as either wait can be overtaken. If
        // request 2 replaces 1 for the same list, answer 1 finds 2 and stops.
        bool IsWanted() => this.IsAlive() && loading.GetValueOrDefault(controller) == request;

        void Fail(int errorCode)
        {
            if (!IsWanted())
                return;
            // Read before EndLoading, which clears isDark when this was the last load.
            bool wasDark = isDark;
            EndLoading(controller);
            Director.I.Dialog.OpenErrorDialog(errorCode).AddCloseAction(GotoSplashScene);
            if (wasDark)
                openEventController.Object.IsActiveSelf = false;
        }
    }

    /// <summary>Light and fingers come back when no list is on its way any more.</summary>
    void EndLoading(EventController controller)
    {
        loading.Remove(controller);
        // With both lists loading, the first to end leaves one entry and returns here; the second
        // ends the dialog and fades in.
        if (loading.Count > 0)
            return;
        Director.I.Dialog.EndLoading();
        if (isDark)
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        isDark = false;
    }

    void EndWaiting()
    {
        var waiting = loadEventDataCallback;
        // Emptied before the call, so a callback set from within it is kept and none runs twice.
        loadEventDataCallback = null;
        waiting?.Invoke();
    }
}
