namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>Shows which boughs can be shaken just now, one picture after the other, and leads to them.</summary>
public sealed class GachaBannerManager : Component
{
    /// <summary>Both lead to the boughs: the picture, and a button that says so.</summary>
    [Field] CommonScrollButton gachaButton, gachaButton2;

    [Field] Image bannerImage;
    [Field] DotPageTagGroup tagGroup;
    [Field] CommonButton scrollLeftButton, scrollRightButton;

    readonly BannerDownloader bannerDownloader = new();

    /// <summary>By gacha. One without a picture shows none.</summary>
    readonly Dictionary<string, Sprite?> bannerDic = [];

    IReadOnlyList<GachaShopData> gachaDataList = [];
    int nowIndex;
    bool isCompleted;

    /// <summary>Called each time the shop has asked for its offers.</summary>
    /// <param name="gachaShopDataList">Those that are open, in their order.</param>
    public void Init(IReadOnlyList<GachaShopData> gachaShopDataList)
    {
        if (gachaShopDataList.Count == 0)
            return;
        (gachaDataList, isCompleted) = (gachaShopDataList, false);
        int left = gachaShopDataList.Count;
        foreach (var gacha in gachaShopDataList)
            bannerDownloader.UpdateGachaBanner(gacha.GachaId, gacha.ImageName.NowText, picture =>
            {
                bannerDic.TryAdd(gacha.GachaId, picture);
                if (--left == 0 && gachaDataList == gachaShopDataList && this.IsAlive())
                    OnAllBannerCompleted();
            });
        if (DataStore.Login.GetLogin())
            BannerDownloader.DeleteExpiredBannerData();
    }

    public void OnAllBannerCompleted()
    {
        isCompleted = true;
        tagGroup.SetCount(gachaDataList.Count);
        scrollLeftButton.Object.IsActiveSelf = scrollRightButton.Object.IsActiveSelf = gachaDataList.Count > 1;
        BannerChangeAction(Math.Min(nowIndex, gachaDataList.Count - 1));
    }

    /// <summary>Does nothing before all pictures are there.</summary>
    public void BannerChangeAction(int buttonIndex)
    {
        if (!isCompleted)
            return;
        nowIndex = buttonIndex;
        bannerImage.Sprite = bannerDic[gachaDataList[nowIndex].GachaId];
        bannerImage.Color = bannerImage.Sprite == null ? Color.Clear : Color.White;
        if (gachaDataList.Count > 1)
            tagGroup.SetNowPage(nowIndex);
    }

    protected override void OnCreated()
    {
        gachaButton.SetClick(GoToGacha);
        gachaButton2.SetClick(GoToGacha);
        scrollLeftButton.SetClick(() => BannerChangeAction(nowIndex > 0 ? nowIndex - 1 : gachaDataList.Count - 1));
        scrollRightButton.SetClick(() => BannerChangeAction(nowIndex < gachaDataList.Count - 1 ? nowIndex + 1 : 0));
    }

    /// <summary>Who has too many weapons sells some first.</summary>
    static void GoToGacha()
    {
        if (WeaponBehaviourManager.I.CheckWeaponOverAndOpenDialog())
            return;
        Director.I.Sound.RegisterBgm(BgmDefine.Gacha);
        Director.I.Sound.LoadSound();
        Director.I.Fade.FadeOut(() =>
        {
            Director.I.TempData.Add(TempKey.ToGacha, (GachaType.All, 0, SceneName.MainMenu, MainMenuManager.PageIndex.Shop));
            ShopManager.I.SetPositionTempKey();
            Director.I.Scene.ChangeScene(SceneName.Gacha, true);
        }, FadeManager.FadeTime, true);
    }
}
