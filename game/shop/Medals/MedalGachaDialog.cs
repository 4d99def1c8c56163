namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>Stands before the medal machine: pulls its lever, waits for the reels, and pulls again.</summary>
public sealed class MedalGachaDialog : CommonDialog
{
    /// <summary>Seconds from one reel to the next, until the first stops, and between two that stop.</summary>
    public const float DownInterval = 0.05f, WaitTime = 2, CompleteInterval = 0.5f;

    /// <summary>Until the lever is down.</summary>
    const float PullTime = 0.3f;

    const float SeInterval = 0.075f;
    const string Pull = "Pull";

    /// <summary>A single turn uses the one in the middle of the upper row.</summary>
    [Field] MedalGachaSlot[] slotList;

    [Field] MedalGachaSlot singleSlot;
    [Field] CommonButton singleButton, multiButton, infoButton, snsButton;
    [Field] Label singleCost, multiCost, medalStock;
    [Field] Animator lever;

    /// <summary>Turns once, as the button does.</summary>
    [Field] Button leverButton;

    /// <summary>Catches taps until the player has the prizes.</summary>
    [Field] Button hurryButton;

    /// <summary>Says that a tap stops the next reel. It does so once all of them run.</summary>
    [Field] SceneObject tips;

    [Field] Screenshot screenshot;

    MedalDraw draw = null!;
    MedalGachaSlot[] running = [];
    Prizes prizes = null!;
    Routine? slotCoro, seCoro;
    int clickIndex;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>Until all have shown what came, and what is kept of it.</summary>
    bool IsRunningReels => running.Length > 0;

    public override void OpenDialog()
    {
        foreach (var slot in slotList)
            slot.Rest();
        running = [];
        SetButtons(true);
        snsButton.Object.IsActiveSelf = false;
        base.OpenDialog();
    }

    /// <summary>Nobody leaves before he has seen his prizes: the back key stops the next reel.</summary>
    public override void CloseDialog()
    {
        if (IsRunningReels)
            OnClickNext();
        else
            base.CloseDialog();
    }

    /// <summary>Says what is in the way: too many weapons, or too few medals.</summary>
    public static bool GachaCheck(int count)
    {
        if (WeaponBehaviourManager.I.CheckWeaponOverAndOpenDialog())
            return false;
        if (MedalDraw.Medals >= count * MedalDraw.CostUnit)
            return true;
        string medal = Road.GetItemName(ItemType.Material, MedalDraw.MedalId);
        Director.I.Dialog.OpenDialog(
            string.Format(Text("CommonList", 49), medal), string.Format(Text("CommonList", 20), medal), Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
        return false;
    }

    public void GachaButtonAction(int count)
    {
        if (!GachaCheck(count))
            return;
        string times = count > 1 ? string.Format(Text("MedalGachaList", 3), count) : "";
        Director.I.Dialog.OpenDialog(
            Text("MedalGachaList", 0), string.Format(Text("MedalGachaList", 2), times, count * MedalDraw.CostUnit), Text("CommonList", 6), null, Text("MedalGachaList", 1), () => Turn(count)).BeginWithNo();
    }

    /// <summary>A tap stops the next reel.</summary>
    public void OnClickNext()
    {
        if (tips.IsActiveSelf)
            Complete();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        draw = new();
        Prepare(singleButton, singleCost, MedalDraw.SingleCount);
        Prepare(multiButton, multiCost, MedalDraw.MultiCount);
        leverButton.Clicked = () => GachaButtonAction(MedalDraw.SingleCount);
        infoButton.SetClick(() => Director.I.Dialog.OpenWebView(UrlDefine.MedalGacha));
        snsButton.SetClick(() => ShareText.Share("MedalGachaList_ShareResult", -1, screenshot));
        hurryButton.Clicked = OnClickNext;
        ShowStock();
        Road.StockCountChangedEvent += ShowStock;
    }

    protected override void OnDestroyed()
    {
        if (!ItemPatternBehaviourManager.IsNull)
            Road.StockCountChangedEvent -= ShowStock;
    }

    static string Text(string key, int index) => Localization.GetText(LocalizeSheet.MainMenu, key, index);

    void Prepare(CommonButton button, Label cost, int count)
    {
        button.SetText($"{Localization.GetText(LocalizeSheet.Common, "Item", -1)} ×{count}");
        button.SetClick(() => GachaButtonAction(count));
        cost.Text = (count * MedalDraw.CostUnit).ToString(CultureInfo.InvariantCulture);
    }

    void ShowStock()
    {
        medalStock.Text = $"×{Thousands.Write(MedalDraw.Medals)}";
        ShowEnough(singleButton, singleCost, MedalDraw.SingleCount);
        ShowEnough(multiButton, multiCost, MedalDraw.MultiCount);
        // Keys begin at the most that can be paid.
        bool isForOne = MedalDraw.Medals is >= MedalDraw.SingleCount * MedalDraw.CostUnit and < MedalDraw.MultiCount * MedalDraw.CostUnit;
        (singleButton.Key, multiButton.Key) = isForOne ? (Key.Enter, Key.None) : (Key.None, Key.Enter);

        static void ShowEnough(CommonButton button, Label cost, int count)
        {
            bool isEnough = MedalDraw.Medals >= count * MedalDraw.CostUnit;
            button.Get<ButtonLook>()!.SetStone(!isEnough);
            ColorDefine.ShowEnough(cost, isEnough);
        }
    }

    void SetButtons(bool isEnabled)
    {
        singleButton.IsEnable = multiButton.IsEnable = closeButton!.IsEnable = isEnabled;
        hurryButton.Object.IsActiveSelf = !isEnabled;
        tips.IsActiveSelf = false;
    }

    /// <summary>Much may have changed while the player thought.</summary>
    void Turn(int count)
    {
        if (WeaponBehaviourManager.I.CheckWeaponOver() || draw.Turn(count) is not { } found)
            return;
        prizes = found;
        if (prizes.Views.Any(view => view.type is ItemType.Weapon or ItemType.Character))
            Director.I.UserCommon.SetCombatPoint();
        foreach (var slot in slotList)
            slot.Rest();
        running = count == MedalDraw.SingleCount ? [singleSlot] : slotList;
        clickIndex = 0;
        SetButtons(false);
        snsButton.Object.IsActiveSelf = false;
        slotCoro = StartRoutine(SlotEnumerator());
    }

    IEnumerator<Wait> SlotEnumerator()
    {
        lever.Play(Pull);
        yield return Wait.RealSeconds(PullTime);
        seCoro = StartRoutine(SeEnumerator());
        foreach (var slot in running)
        {
            slot.PalyRoll();
            yield return Wait.RealSeconds(DownInterval);
        }
        tips.IsActiveSelf = true;
        yield return Wait.RealSeconds(WaitTime);
        while (IsRunningReels)
        {
            Complete();
            yield return Wait.RealSeconds(CompleteInterval);
        }
    }

    IEnumerator<Wait> SeEnumerator()
    {
        while (clickIndex < running.Length)
        {
            Director.I.Sound.PlaySe(SeDefine.MedalGachaSlot);
            yield return Wait.RealSeconds(SeInterval);
        }
    }

    /// <summary>The last one, too, shows for a moment what has come.</summary>
    void Complete()
    {
        if (clickIndex == running.Length)
        {
            End();
            return;
        }
        running[clickIndex].SetResultItem(prizes.Views[clickIndex]);
        clickIndex++;
    }

    /// <summary>Heroes for whom there is no use any more turn into wax, and the best find shines.</summary>
    void End()
    {
        slotCoro?.Stop();
        seCoro?.Stop();
        var kept = prizes.Kept;
        int best = ItemPatternBehaviourManager.FindTreasure(kept);
        if (best < 0)
            best = Array.IndexOf(kept, kept.MaxBy(item => item.rare));
        for (int i = 0; i < running.Length; i++)
            running[i].ShowKept(kept[i], isBest: i == best);
        running = [];
        Director.I.Sound.PlaySe(SeDefine.MedalGachaResult);
        SetButtons(true);
        screenshot.TakeScreenShot(() => snsButton.Object.IsActiveSelf = true);
    }
}
