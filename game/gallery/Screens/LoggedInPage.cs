namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Leads into a scene for which one has to log in: through the menu, whose guides and gifts are over when one comes back to it.</summary>
public class LoggedInPage : Component
{
    public SceneName Destination;
    public int Rank = 24;

    /// <summary>Those that are over.</summary>
    protected virtual UserTutorialData Lessons => new(isDone: true);

    protected override void OnStarted()
    {
        Object.KeepForEver();
        FirstSteps.Skip();
        StartRoutine(Open());
    }

    /// <summary>The page has done its work when this ends.</summary>
    protected virtual void Enter()
    {
        Director.I.Scene.ChangeScene(Destination, saveFlag: true);
        Object.Destroy();
    }

    /// <summary>The first visit makes the account, the second one finds it as it shall be.</summary>
    IEnumerator<Wait> Open()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            Director.I.Scene.ChangeScene(SceneName.MainMenu, saveFlag: true);
            while (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I.NowPage == MainMenuManager.PageIndex.None)
                yield return Wait.NextFrame;
            DataStore.Tutorial.SetTutorialData(Lessons);
            DataStore.User.SetUserRank(Rank);
            DataStore.Login.SetLogin(false);
        }
        while (MainMenuAsyncManager.IsUnderWay)
            yield return Wait.NextFrame;
        Enter();
    }
}
