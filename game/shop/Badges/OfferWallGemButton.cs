namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads to advertisers' offers that bring gems. It is marked as new for whoever has climbed the second world.</summary>
public sealed class OfferWallGemButton : Component
{
    const int WorldBefore = 2;

    [Field] CommonScrollButton button;
    [Field] SceneObject notice;

    /// <summary>The mark on the way to the gems.</summary>
    NoticeController noticeGemTag;

    public void Init(ScrollView scroll, NoticeController gemNotice)
    {
        noticeGemTag = gemNotice;
        button.SetScroll(scroll);
        button.SetClick(Open);
        notice.IsActiveSelf = !DataStore.UserFlag.GetOfferWallOnce() && DataStore.Stage.GetStage(StageKind.NormalStage, WorldBefore, 1) is { ClearCount: > 0 };
        if (notice.IsActiveSelf)
            ShopManager.Mark(noticeGemTag, true);
    }

    void Open()
    {
        Director.I.Ad.OpenOfferwall();
        if (notice.IsActiveSelf)
        {
            DataStore.UserFlag.SetOfferWallOnce(true);
            notice.IsActiveSelf = false;
            ShopManager.Mark(noticeGemTag, false);
        }
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceOpenOfferwallCount, 1);
    }
}
