namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The hero has fallen: for five heartbeats the player may call it back.</summary>
public sealed class RevivalChoose : Component
{
    const float ChooseTime = 5;
    const int GemRevivalUseCount = 100, GemRevivalIncrease = 50, MaxRevivalUseCount = 995, MarkCount = 24;

    [Field] Animator animator;
    [Field] Label countNumber, gemCountNumber;

    /// <summary>Stands at the top of the dial; the others are copied from it.</summary>
    [Field] SceneObject mark;
    [Field] BattleButton jemButton, advertisementButton, cancelButton;
    [Field] HeaderManager headerManager;

    readonly List<SceneObject> markList = [];
    BattlePanel panel = null!;
    Action? noneRevivalCallback;
    Action<bool>? revivalCallback;
    float chooseTimer;
    bool isTimeMove;
    int price;

    /// <summary>Each one costs more than the last.</summary>
    public static int GetCurrentNeedRevivalGemCount(int count) => Math.Min(GemRevivalUseCount + GemRevivalIncrease * count, MaxRevivalUseCount);

    /// <param name="revivalCount">How often the hero was called back in this climb.</param>
    /// <param name="noneRevivalCallback">The player lets it go.</param>
    /// <param name="revivalCallback">Calls the hero back; hears whether gems were paid for it.</param>
    public void StartRevivalChoose(int revivalCount, Action noneRevivalCallback, Action<bool> revivalCallback)
    {
        (this.noneRevivalCallback, this.revivalCallback) = (noneRevivalCallback, revivalCallback);
        price = GetCurrentNeedRevivalGemCount(revivalCount);
        gemCountNumber.Text = price.ToString(CultureInfo.InvariantCulture);
        ShowGemButton();
        advertisementButton.Object.IsActiveSelf = revivalCount == 0;
        headerManager.Init(isResetCurrentGoldGem: true);
        headerManager.GemBtn.SetClick(OpenGemShop);
        headerManager.SetShopCloseCallback(() =>
        {
            ShowGemButton();
            CountRestart();
        });
        (chooseTimer, isTimeMove) = (ChooseTime, false);
        ShowTime();
        panel.Open(BattlePanel.FadeIn, () =>
        {
            Director.I.BackKey.AddKeyCallback(Object, NoneRevival, true);
            CountRestart();
        });
        // Whoever still strikes as in the fight pays nothing, and gives nobody up.
        StartRoutine(InputPause.OutlastSurprise());
    }

    /// <summary>Time waits until the player is back.</summary>
    public void OpenGemShop()
    {
        if (!isTimeMove)
            return;
        isTimeMove = false;
        headerManager.OpenGemShop(null);
    }

    /// <summary>Who has too few gems can buy some.</summary>
    public void GemRevival()
    {
        if (!isTimeMove)
            return;
        if (DataStore.User.GetTotalGem() < price)
        {
            OpenGemShop();
            return;
        }
        isTimeMove = false;
        DataStore.Commit(() =>
        {
            if (Director.I.UserCommon.UseGem(price))
                Revival(isGem: true);
        });
    }

    public void AdvertisementRevival()
    {
        if (!isTimeMove)
            return;
        isTimeMove = false;
        Hub.PlayVideo(() => Revival(isGem: false), CountRestart);
    }

    /// <summary>Also when time is over.</summary>
    public void NoneRevival()
    {
        if (!isTimeMove)
            return;
        isTimeMove = false;
        Close(noneRevivalCallback);
    }

    protected override void OnCreated()
    {
        panel = new(this, animator);
        jemButton.SetClick(GemRevival);
        advertisementButton.SetClick(AdvertisementRevival);
        cancelButton.SetClick(NoneRevival);
        for (int i = 0; i < MarkCount; i++)
        {
            var next = i == 0 ? mark : mark.Copy(mark.Parent);
            next.LocalRotation = -360f * i / MarkCount;
            markList.Add(next.Find("On")!);
        }
    }

    protected override void OnFrame()
    {
        // Nobody has to decide who isn't there, can't yet or reads something else, such as what he has just bought.
        if (!isTimeMove || Director.I.Overlay.IsCovered || !Input.HasFocus || !Director.I.BackKey.IsOnTop(Object))
            return;
        float before = chooseTimer;
        chooseTimer -= Time.UnscaledDelta;
        if (MathF.Ceiling(before) != MathF.Ceiling(chooseTimer))
            Hub.Sound.PlaySe(SeDefine.ContinueCountDown);
        ShowTime();
        if (chooseTimer <= 0)
            NoneRevival();
    }

    protected override void OnDestroyed()
    {
        panel.Clear();
        (noneRevivalCallback, revivalCallback) = (null, null);
    }

    static BattleUtility Hub => BattleUtility.I;

    /// <summary>It leads to the shop when the gems don't do.</summary>
    void ShowGemButton() => jemButton.Get<ButtonLook>()!.SetStone(DataStore.User.GetTotalGem() < GemRevivalUseCount);

    void CountRestart()
    {
        (chooseTimer, isTimeMove) = (ChooseTime, true);
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    void Revival(bool isGem)
    {
        revivalCallback?.Invoke(isGem);
        Close(null);
    }

    void Close(Action? closed)
    {
        Director.I.BackKey.RemoveKeyCallback(Object);
        headerManager.DestroyAction();
        panel.Close(BattlePanel.FadeOut, closed);
    }

    /// <summary>The dial fills once a second.</summary>
    void ShowTime()
    {
        countNumber.Text = Math.Max(0, (int)MathF.Ceiling(chooseTimer)).ToString(CultureInfo.InvariantCulture);
        float beat = MathF.Ceiling(chooseTimer) - chooseTimer;
        for (int i = 0; i < markList.Count; i++)
            markList[i].IsActiveSelf = (float)i / MarkCount <= beat;
    }
}
