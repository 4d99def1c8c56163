/*
 * Runs a shop panel that sells skills and weapons for gold or gems, and gives gold for a watched
 * video. Initialize wires the buttons and must precede SelectStart, which restocks the wares and
 * opens the panel. Choose records the selection in chooseSalesData, from which the buy button, its
 * price and OnBuy all work. Skills go straight to CompletePurchase, weapons only after GetWeapon
 * has reported that they were taken. Whatever changes the purse ends in ShowStatus, which
 * refreshes the wares and the button.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>Somebody sells a boon, a weapon of his own make and one of the player's deck, each once.</summary>
public sealed class WanderingMerchantChoose : SkillChooseEvent, IHeaderEvent
{
    /// <summary>Weapons with higher ids are his own.</summary>
    const int StandardSpecialWeaponId = 101000;

    const int AdvertisementGettingGold = 2000;

    /// <summary>Seconds for which his greeting is read.</summary>
    const float GreetingTime = 2.5f;

    [Field] Animator animator;
    [Field] List<SalesData> salesDataList;
    [Field] BattleButton buyButton, advertisementButton, closeButton;
    [Field] Label buyText, priceText, messageText;
    [Field] Image priceImage;
    [Field] SceneObject price;
    [Field] SceneObject background, header, weaponCountGroupParent;

    BattlePlayerObject playerObject = null!;
    SpecialSkillManager specialSkillManager = null!;
    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    BattlePanel panel = null!;
    /// <summary>
    /// Null while nothing is chosen. A ware stays chosen after its purchase, so that the button can
    /// show it as sold.
    /// </summary>
    SalesData? chooseSalesData;
    Action? endCallback;

    public enum ChooseState { Skill, SpecialWeapon, DeckWeapon }

    /// <summary>Brings a weapon into the ring, and tells whether it went there.</summary>
    public event Action<PlayerWeaponData, Action<bool>>? GetWeapon;

    public override SceneObject Background => background;
    public override SceneObject WeaponCountGroupParent => weaponCountGroupParent;

    [Derived] public HeaderManager? HeaderManager { get; set; }

    static BattleUtility Hub => BattleUtility.I;

    public void Initialize(
        BattlePlayerObject playerObject, SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager, WeaponDetailDialog details, Action callback)
    {
        (this.playerObject, this.specialSkillManager, this.playerWeaponDeckManager, endCallback) = (playerObject, specialSkillManager, playerWeaponDeckManager, callback);
        // The loop variable is a new one for each pass, so each click handler keeps its own ware.
        foreach (var ware in salesDataList)
            ware.Initialize(() => Choose(ware), details.Show);
        buyButton.SetClick(OnBuy);
        advertisementButton.SetClick(Advertisement);
        closeButton.SetClick(OnEnd);
    }

    public void SelectStart()
    {
        foreach (var ware in salesDataList)
            switch (ware.chooseState)
            {
                case ChooseState.Skill: ware.SetSkill(specialSkillManager.GetRandomSpecialSkillData()); break;
                case ChooseState.DeckWeapon: ware.SetWeapon(playerWeaponDeckManager.GetMostAppearCountNoneHaveRandomPlayerWeapon([]), isNew: false); break;
                default:
                    var special = DrawSpecialWeapon();
                    // Marked as new when its id is missing from the weapon book. The null test
                    // comes first because the draw can come back empty.
                    ware.SetWeapon(special, special != null && !DataStore.Weapon.GetWeaponBookIds().Contains(special.WeaponData.Id));
                    break;
            }
        // With nothing left to sell the panel stays shut and the battle gets its callback at once.
        // TrueForAll is also true for an empty list.
        if (salesDataList.TrueForAll(ware => ware.AlreadyPurchased))
        {
            endCallback?.Invoke();
            return;
        }
        // Advertisement hides this button after its reward, so it has to be shown again for each
        // visit.
        advertisementButton.Object.IsActiveSelf = true;
        // Drops the choice of an earlier visit. With null the message is left as it is.
        Choose(null);
        panel.Open(BattlePanel.FadeIn, () => StartRoutine(Present()));
    }

    /// <param name="salesData">Null for none.</param>
    public void Choose(SalesData? salesData)
    {
        chooseSalesData = salesData;
        foreach (var ware in salesDataList)
            ware.SetChosen(ware == salesData);
        // Null for a weapon as well as for no choice, so no skill of an earlier choice stays set.
        SetSkillData(salesData?.SpecialSkillData);
        if (salesData != null)
            messageText.Text = Text(salesData.chooseState switch
            {
                ChooseState.Skill => "BattleNPCList_16",
                ChooseState.DeckWeapon => "MerchantDeckWeaponDescription",
                _ => "MerchantSpecialWeaponDescription",
            });
        ShowBuyButton();
    }

    public void OnBuy()
    {
        // ShowBuyButton makes the button usable only while a ware is chosen that can be bought;
        // the null-forgiving mark relies on that.
        var ware = chooseSalesData!;
        if (ware.SpecialSkillData is { } skill)
            CompletePurchase(ware, () => specialSkillManager.SetEarnedSkill(skill));
        else
            GetWeapon?.Invoke(ware.PlayerWeaponData!, isTaken =>
            {
                // A weapon that was not taken costs nothing and stays on sale.
                if (isTaken)
                    CompletePurchase(ware, () => Collect(ware));
            });
    }

    public void Advertisement() => Hub.PlayVideo(() =>
    {
        advertisementButton.Object.IsActiveSelf = false;
        Director.I.UserCommon.AddGold(AdvertisementGettingGold, PaymentType.Free);
        Director.I.Sound.PlaySe(SeDefine.ManyGold);
        // It waits with the battle until the panel has closed.
        Hub.Effect.GetEffect(EffectType.GoldAndExpGettingEffect, playerObject.SeenFeet);
        // The added gold can bring wares within reach, so their state and the buy button are
        // worked out again.
        ShowStatus();
    }, failed: null);

    public void OnEnd() => panel.Close(BattlePanel.FadeOut, endCallback);

    public void HeaderInitialize() => HeaderManager!.ShowIn(header, HeaderManager.ViewType.NameStaminaHide, HeaderManager.ButtonClickStatus.Gold | HeaderManager.ButtonClickStatus.Gem);

    public void ShopCloseCallback() => ShowStatus();

    protected override void OnCreated() => panel = new(this, animator);

    protected override void OnDestroyed()
    {
        panel.Clear();
        endCallback = null;
        GetWeapon = null;
    }

    /// <summary>Tells those who still look around what there is.</summary>
    IEnumerator<Wait> Present()
    {
        yield return Wait.RealSeconds(GreetingTime);
        // Whoever has chosen a ware during the greeting keeps reading its description.
        if (chooseSalesData == null)
            messageText.Text = Text("BattleNPCList_16");
    }

    static string Text(string term) => Localization.GetText(LocalizeSheet.Battle, term, -1);

    /// <summary>Never one that has grown.</summary>
    PlayerWeaponData? DrawSpecialWeapon()
    {
        // The bound itself is left out: 101000 does not qualify, 101001 does if its evolution
        // count is 0.
        var rows = Hub.WeaponDataList.Where(row => row is { Id: > StandardSpecialWeaponId, EvolutionCount: 0 }).ToList();
        // The number passed on is one above the deck's highest from MostMaxNumber, so 3 there
        // gives 4 here.
        return rows.Count == 0 ? null
            : PlayerWeaponData.Create(rows[RandomGenerator.Global.Range(0, rows.Count)], playerWeaponDeckManager.MostMaxNumber() + 1, 1, isDummy: true);
    }

    /// <summary>His own make joins the player's weapons with the end of the climb.</summary>
    void Collect(SalesData ware)
    {
        // Deck weapons come through here too, but add no treasure.
        if (ware.chooseState == ChooseState.SpecialWeapon)
            playerObject.AddTreasureData(new(DropRare.Normal, ItemType.Weapon, ware.PlayerWeaponData!.WeaponData.Id, 1, isTreasureBox: false, isGetting: true));
    }

    /// <summary>What is bought and what it costs are saved together.</summary>
    void CompletePurchase(SalesData ware, Action give)
    {
        DataStore.Commit(() =>
        {
            var purse = Director.I.UserCommon;
            if (!(ware.ItemType == ItemType.Money ? purse.UseGold(ware.Price) : purse.UseGem(ware.Price)))
                return;
            give();
            // Comes after give, so that the suspend data can hold what was just handed over.
            Hub.SaveSuspendData();
        });
        ware.SetSold();
        // Runs after SetSold, so that the search passes over the ware just bought. With none left,
        // the focus goes to the close button.
        KeyFocus.GoTo(salesDataList.Find(static other => !other.AlreadyPurchased)?.Object ?? closeButton.Object);
        messageText.Text = Text("BattleNPCList_20");
        CountWeapons();
        ShowStatus();
    }

    void ShowStatus()
    {
        // All wares are refreshed, not just the chosen one, because they are paid from the same
        // purse.
        foreach (var ware in salesDataList)
            ware.StatusUpdate();
        ShowBuyButton();
    }

    void ShowBuyButton()
    {
        // The patterns fail on null, so without a choice the button is unusable, keeps its
        // ordinary text and shows no price.
        bool isSold = chooseSalesData is { AlreadyPurchased: true };
        buyButton.SetUsable(chooseSalesData is { IsAvailablePurchase: true });
        buyText.Text = Text(isSold ? "BattleNPCList_27" : "BattleNPCList_18");
        price.IsActiveSelf = chooseSalesData is { AlreadyPurchased: false };
        // Past this point a ware is chosen and unsold, which is why chooseSalesData can be read
        // below without another test.
        if (!price.IsActiveSelf)
            return;
        priceImage.Piece = chooseSalesData!.ItemType == ItemType.Money ? "icon-gold" : "icon-gem";
        priceText.Text = Thousands.Write(chooseSalesData.Price);
    }
}
