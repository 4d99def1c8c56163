/*
 * Lets the player trade carried weapons for one new weapon, and works out how many must go.
 * ChooseStart fills both rows and clears the last choice. Each tap changes chooseGetWeaponSlot or
 * chooseDropWeaponSlotList, and ShowChoice then has ChooseWeaponLiquidation correct the list
 * before the marks and the OK button are updated. Confirm reports the dropped weapons, then the
 * new one, and EndMove closes the panel and tells the caller whether a trade took place.
 * Initialize must run once before all this.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Player;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Stops the battle and lets the player give up weapons of a full ring for a new one.</summary>
public sealed class WeaponExchange : Component, IHitPointEvent
{
    const string FadeIn = "WeaponExchangeFadeIn", FadeOut = "WeaponExchangeFadeOut";

    [Field] Animator animator;

    /// <summary>Says why more must go than come.</summary>
    [Field] SceneObject slotCountNotice;

    /// <summary>The ring in a row, as long as it can get.</summary>
    [Field] List<WeaponExchangeSlot> weaponSlotList;
    [Field] ScrollView weaponSlotScroll;

    /// <summary>The second place stays empty when there is just one to take.</summary>
    [Field] WeaponSlotData firstNewWeaponSlot, secondNewWeaponSlot;

    // Both belong to the weapon to take.
    [Field] SceneObject getWeaponChooseFrame, chooseCursor;

    [Field] WeaponViewTypeButton weaponViewTypeButton;
    [Field] WeaponViewStatusDialog weaponViewStatusDialog;
    [Field] BattleButton okButton, keepButton;
    [Field] CommonDialog weaponExchangeEndCheckDialog;
    [Field] BattleButton weaponExchangeEndCheckOkButton;
    [Field] WeaponDetailSimpleDialog weaponDetailSimpleDialog;
    [Field] WeaponDetailDialog weaponDetailDialog;

    /// <summary>In the order in which they were chosen.</summary>
    readonly List<WeaponExchangeSlot> chooseDropWeaponSlotList = [];

    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList = [];
    Reference<int> addWeaponSlot = new();
    WeaponSlotData chooseGetWeaponSlot = null!;

    /// <summary>How many were chosen before the last tap, and how many had to go then.</summary>
    int lastChooseDropCount, necessaryDropCount;

    /// <summary>
    /// isExchange turns true only in Confirm. isPossibleExchange is renewed at each choice and
    /// holds only when exactly as many weapons are chosen as must go.
    /// </summary>
    bool isExchange, isPossibleExchange;
    BattlePanel panel = null!;

    /// <summary>The panel has gone; hears whether anything was exchanged.</summary>
    public event Action<bool>? ChooseEndCallback;

    public event Action<PlayerWeaponData>? GetWeaponCallback, DropWeaponCallback;

    public SceneObject Background => Object;

    PlayerWeaponData NewWeapon => chooseGetWeaponSlot.weaponSlot.PlayerWeaponData!;

    /// <summary>Once a battle.</summary>
    /// <param name="addWeaponSlot">Places that the hero has by skills other than those of his weapons.</param>
    public void Initialize(PlayerWeaponDeckManager playerWeaponDeckManager, IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList, Reference<int> addWeaponSlot)
    {
        (this.playerWeaponDeckManager, this.playerWeaponInformationList, this.addWeaponSlot) = (playerWeaponDeckManager, playerWeaponInformationList, addWeaponSlot);
        foreach (var place in new[] { firstNewWeaponSlot, secondNewWeaponSlot })
        {
            Connect(place.weaponSlot, () => ChooseNew(place));
            weaponViewTypeButton.OnViewTypeChange += place.SetWeaponViewType;
        }
        // Copies the first place until the longest ring fits. This must come before the loop
        // below, which gives the copies their clicks and view type too.
        while (weaponSlotList.Count < PlayerWeaponManager.MaxWeaponCount)
            weaponSlotList.Add(weaponSlotList[0].Object.Copy(weaponSlotList[0].Object.Parent).Get<WeaponExchangeSlot>()!);
        foreach (var place in weaponSlotList)
        {
            Connect(place.weaponSlot, () => ChooseCarried(place));
            weaponViewTypeButton.OnViewTypeChange += place.weaponSlot.SetWeaponViewType;
        }
        weaponViewTypeButton.Initialize();
        weaponViewTypeButton.AddPointerPressEvent(weaponViewStatusDialog.OpenDialog);
        okButton.SetClick(Confirm);
        keepButton.SetClick(Cancel);
        weaponExchangeEndCheckOkButton.SetClick(() =>
        {
            // Set before closing, so that the panel is left through the dialog's own closing.
            weaponExchangeEndCheckDialog.SetCloseAction(Cancel);
            weaponExchangeEndCheckDialog.CloseDialog();
        });
        weaponSlotScroll.Changed = BattleUtility.I.Sound.ScrollOnValueChanged;
    }

    /// <param name="endCallBack">Hears whether anything was exchanged.</param>
    public void ChooseStart(PlayerWeaponData playerWeaponData1, PlayerWeaponData? playerWeaponData2, Action<bool> endCallBack)
    {
        // Renew takes a pair, so a single weapon is passed as both. Without a result the panel
        // stays shut and the caller hears false.
        if (playerWeaponDeckManager.Renew(playerWeaponData1, playerWeaponData2 ?? playerWeaponData1) is not var (first, second))
        {
            endCallBack(false);
            return;
        }
        ChooseEndCallback = endCallBack;
        // Most often nothing here is worth a trade.
        panel.Open(FadeIn, () => KeyFocus.GoTo(keepButton.Object));
        StartRoutine(InputPause.OutlastSurprise());
        Offer(firstNewWeaponSlot, first);
        // The second place is hidden when the caller brought just one weapon, and also when the
        // deck gives the same one twice.
        Offer(secondNewWeaponSlot, playerWeaponData2 == null || second == first ? null : second);
        for (int i = 0; i < weaponSlotList.Count; i++)
        {
            // Places beyond the carried weapons are hidden. The index must match the carried list,
            // as the loop fills each place from it.
            weaponSlotList[i].Object.IsActiveSelf = i < playerWeaponInformationList.Count;
            weaponSlotList[i].IsGivenUp = false;
            if (i < playerWeaponInformationList.Count)
                weaponSlotList[i].weaponSlot.SetWeaponData(playerWeaponInformationList[i].PlayerWeaponData);
        }
        // Must be empty before ShowChoice, or places chosen the last time would count as given up
        // again.
        chooseDropWeaponSlotList.Clear();
        (isExchange, lastChooseDropCount, necessaryDropCount) = (false, 0, 1);
        chooseGetWeaponSlot = firstNewWeaponSlot;
        ShowChoice();
        KeyFocus.TakeUp(chooseGetWeaponSlot.weaponSlot.battleButton.Object);
        weaponSlotScroll.BeginRow();
    }

    /// <summary>Leaves without a trade.</summary>
    public void Cancel() => EndMove();

    public void SetCharacterHitPoint(UIPlayerHitPoint uIPlayerHitPoint) => uIPlayerHitPoint.SetOutlineActivity(false);

    protected override void OnCreated() => panel = new(this, animator);

    /// <summary>The cards still grow when the first choice is shown.</summary>
    protected override void OnFrame()
    {
        getWeaponChooseFrame.Position = chooseGetWeaponSlot.weaponSlot.Position;
        chooseCursor.Position = chooseGetWeaponSlot.cursorPosition.Position;
    }

    protected override void OnDestroyed()
    {
        panel.Clear();
        ChooseEndCallback = null;
        GetWeaponCallback = DropWeaponCallback = null;
    }

    void Connect(WeaponIcon icon, Action choose)
    {
        icon.battleButton.SetClick(choose);
        icon.battleButton.AddPointerPressEvent(() => weaponDetailDialog.Show(icon.PlayerWeaponData!));
    }

    static void Offer(WeaponSlotData place, PlayerWeaponData? weapon)
    {
        place.Object.IsActiveSelf = weapon != null;
        if (weapon == null)
            return;
        weapon.AppearCount++;
        place.SetWeaponData(weapon);
    }

    void ChooseNew(WeaponSlotData place)
    {
        chooseGetWeaponSlot = place;
        ShowChoice();
        weaponDetailSimpleDialog.ReOpenDialog(NewWeapon);
    }

    /// <summary>A second tap keeps the weapon.</summary>
    void ChooseCarried(WeaponExchangeSlot place)
    {
        // Must be noted before the list changes: ChooseWeaponLiquidation compares it with the new
        // count to see whether this tap added a weapon.
        lastChooseDropCount = chooseDropWeaponSlotList.Count;
        if (!chooseDropWeaponSlotList.Remove(place))
            chooseDropWeaponSlotList.Add(place);
        ShowChoice();
        var weapon = place.weaponSlot.PlayerWeaponData!;
        // Asked after ShowChoice, which may have changed the list. The details close only if they
        // show this weapon and it is now kept; otherwise they open for it.
        if (weaponDetailSimpleDialog.PlayerWeaponData == weapon && !chooseDropWeaponSlotList.Contains(place))
            weaponDetailSimpleDialog.CloseDialog();
        else
            weaponDetailSimpleDialog.ReOpenDialog(weapon);
    }

    void ShowChoice()
    {
        ChooseWeaponLiquidation();
        // Touches only the places whose state differs, including those that
        // ChooseWeaponLiquidation took off the list by itself.
        foreach (var place in weaponSlotList)
            if (place.IsGivenUp != chooseDropWeaponSlotList.Contains(place))
                place.IsGivenUp = !place.IsGivenUp;
        // Only the look changes. The button can still be pressed, and Confirm then opens the
        // question instead of trading.
        okButton.SetColor(isPossibleExchange ? ColorDefine.YesButton : ColorDefine.DefaultButton);
        okButton.Get<ButtonLook>()!.SetStone(!isPossibleExchange);
    }

    /// <summary>Works out how many must go. Of too many chosen ones the first come back.</summary>
    void ChooseWeaponLiquidation()
    {
        // Taking a weapon off the list can give back its slots and so change how many must go,
        // hence everything is counted anew in each round. It ends at the latest with an empty
        // list, since necessary is never below 0.
        while (true)
        {
            int added = NewWeapon.AddWeaponSlotCount(), lost = chooseDropWeaponSlotList.Sum(place => place.weaponSlot.PlayerWeaponData!.AddWeaponSlotCount());
            // The carried sum still includes the chosen weapons, so their slots are taken off
            // again through lost.
            int slots = playerWeaponInformationList.Sum(carried => carried.PlayerWeaponData.AddWeaponSlotCount())
                + added - lost + addWeaponSlot + PlayerWeaponManager.DefaultWeaponCount;
            // The 1 is the new weapon. With 7 carried, 7 slots and a maximum of at least 7, 7 + 1
            // - 7 = 1 must go; if that one brings a slot itself, 6 slots remain and 2 must go.
            // Slots above the maximum do not help.
            int necessary = Math.Max(0, playerWeaponInformationList.Count + 1 - Math.Min(slots, PlayerWeaponManager.MaxWeaponCount));
            int chosen = chooseDropWeaponSlotList.Count;
            // The last one only makes up for the place that it takes along itself.
            bool isSelfMade = lastChooseDropCount >= 1 && chosen > lastChooseDropCount && chosen == necessary && necessaryDropCount == lastChooseDropCount;
            // Say 1 had to go and plain A was chosen. Tapping B, which brings a slot, makes 2
            // chosen and 2 necessary, which would fit; yet A is taken off, so B stands alone and
            // one more is asked for. If B is plain, 2 chosen exceed 1 necessary, and B simply
            // takes A's place.
            if (chosen <= necessary && !isSelfMade)
            {
                isPossibleExchange = chosen == necessary;
                // Shown only while too few are chosen and those chosen take more slots along than
                // the new weapon brings.
                slotCountNotice.IsActiveSelf = !isPossibleExchange && added < lost;
                // Kept for the next tap, which needs to know whether the choice before it was
                // already complete.
                necessaryDropCount = necessary;
                return;
            }
            chooseDropWeaponSlotList.RemoveAt(0);
        }
    }

    void Confirm()
    {
        if (!isPossibleExchange)
        {
            // Takes away the Cancel that the dialog's OK button may have set, so that merely
            // closing the dialog leads back to the choice.
            weaponExchangeEndCheckDialog.SetCloseAction(null);
            weaponExchangeEndCheckDialog.OpenDialog();
            return;
        }
        // The old weapons go before the new one comes, so that listeners have room for it in a
        // full ring.
        foreach (var place in chooseDropWeaponSlotList)
            DropWeaponCallback?.Invoke(place.weaponSlot.PlayerWeaponData!);
        GetWeaponCallback?.Invoke(NewWeapon);
        // Must be set before the panel closes, as the closing callback reads it to report the
        // trade.
        isExchange = true;
        EndMove();
    }

    void EndMove()
    {
        weaponDetailSimpleDialog.CloseDialog();
        // Cancel comes this way too, with isExchange still false from ChooseStart.
        panel.Close(FadeOut, () => ChooseEndCallback?.Invoke(isExchange));
    }
}
