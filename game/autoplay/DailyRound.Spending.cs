namespace Tessaron.Autoplay;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha;
using Tessaron.MainMenu;
using Tessaron.Util;

// What is there for nothing, and what players do with all that they got.
public sealed partial class DailyRound
{
    /// <summary>Places of the boughs.</summary>
    const int WeaponBough = 0, HeroBough = 1;

    static bool HasBonus => DataStore.User.GetRewardBonusCount() >= Define.MaxVideoReward;

    static bool IsBookGiftDue =>
        DataStore.Weapon.GetWeaponBookDatas().Count / Book.WeaponBookManager.RewardConditionsWeaponCount > DataStore.Weapon.GetWeaponBookReward();

    static bool IsHeroGiftDue =>
        CharacterBehaviourManager.I.GetAllUserChara().Count / Book.CharacterBookManager.RewardConditionsCharacterCount > DataStore.Character.GetCharacterBookReward();

    static GachaCommonManager Shakes => GachaCommonManager.I;

    static bool HasLegendaryHero => CharacterBehaviourManager.I.GetAllUserChara().Exists(hero => CharacterBehaviourManager.I.GetCharaData(hero.Id).Rarity == Rarity.Legendary);

    /// <summary>What has fallen from the tree since the day before.</summary>
    public IEnumerable<bool> TakeGifts() =>
        Press(() => DataStore.Login.GetOffLineData() is not { } gathered || OfflineRewardDialog.CheckUserDataIsCool(gathered), "Taking/Take", "Home/Gifts").Concat(GoHome());

    /// <summary>Gems and the gifts of the Little Tree, a clip each, and the bonus of five clips. There is gold enough.</summary>
    public IEnumerable<bool> WatchClips()
    {
        var ads = Director.I.Ad;
        var steps = Press(() => IsAt(MainMenuManager.PageIndex.Shop), "Foot/Pages/Shop").Concat(Rest());
        if (DataStore.Tutorial.GetTutorialData().FreeGachaOpenDialog)
            steps = steps.Concat(Watch("ToGacha", "LittleTreeCard/Visit", "Wake", () => ads.GetFreeGachaIntervalTime() > 0));
        return steps.Concat(Watch("ToGem", "FreeGemCard/Buy", "Window/Watch", () => ads.GetFreeGemIntervalTime() > 0))
            .Concat(GoHome());
    }

    public IEnumerable<bool> ClaimBooks()
    {
        var steps = Enumerable.Empty<bool>();
        if (IsBookGiftDue)
            steps = steps.Concat(ClaimBook(SceneName.WeaponBook, () => IsBookGiftDue));
        if (IsHeroGiftDue)
            steps = steps.Concat(ClaimBook(SceneName.CharacterBook, () => IsHeroGiftDue));
        return steps.Concat(GoHome());
    }

    /// <summary>Whatever is free or paid with tickets, and ten at once for gems: heroes until a Legendary one has come, who wins more than any weapon.</summary>
    public IEnumerable<bool> ShakeBoughs()
    {
        if (!DataStore.Tutorial.GetTutorialData().GachaTutorial)
            return [];
        return Press(() => Scene.IsLoaded(nameof(SceneName.Gacha)), "Banners/Shake", "ToGacha", "Foot/Pages/Shop").Concat(Rest())
            .Concat(TapOnce("Right")).Concat(Rest()).Concat(Shake(HeroBough, () => !HasLegendaryHero))
            .Concat(TapOnce("Left")).Concat(Rest()).Concat(Shake(WeaponBough, () => HasLegendaryHero))
            .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Back"))
            .Concat(GoHome());
    }

    /// <summary>As many as rank and gold allow.</summary>
    public IEnumerable<bool> GrowPotentials()
    {
        if (!DataStore.Tutorial.GetTutorialData().PotentialBoostOpenDialog)
            yield break;
        foreach (bool step in Press(() => IsAt(MainMenuManager.PageIndex.Potential), "Foot/Pages/Potential").Concat(Rest()))
            yield return step;
        var page = Scene.Find<PotentialManager>()!;
        while (page.CanGrow)
        {
            int before = CountGrowths();
            // Only when the last one has been watched does the page know that it was the last.
            foreach (bool step in Press(() => CountGrowths() > before || !page.CanGrow, "Grow"))
                yield return step;
        }
        foreach (bool step in GoHome())
            yield return step;

        static int CountGrowths() => DataStore.PotentialBoost.GetAllList().Sum(potential => potential.Level);
    }

    /// <summary>The bough in view.</summary>
    /// <param name="isWorthGems">At half the price it always is.</param>
    IEnumerable<bool> Shake(int bough, Func<bool> isWorthGems)
    {
        const string Ticket = "Switch/Ticket";
        foreach (bool step in ShakeWhile(() => Shakes.GetFreeGachaFlag(), "Single"))
            yield return step;
        // Each kind of tickets pays on a screen of its own.
        while (ScriptTarget.Find(Ticket) != null)
            foreach (bool step in Press(() => Shakes is { IsTicketMode: true }, Ticket).Concat(Rest())
                .Concat(ShakeWhile(() => CanPay(0, GachaMode.Multi), "Multi")).Concat(ShakeWhile(() => CanPay(0, GachaMode.Single), "Single"))
                .Concat(Press(() => Shakes is { IsTicketMode: false }, "Back")).Concat(Rest()))
                yield return step;
        foreach (bool step in ShakeWhile(() => CanPay(bough, GachaMode.Multi) && (isWorthGems() || IsHalf(bough, GachaMode.Multi)), "Multi"))
            yield return step;
    }

    /// <summary>Afterwards all finds were seen.</summary>
    IEnumerable<bool> ShakeWhile(Func<bool> isMeant, string button) =>
        Press(() => !isMeant(), "Collect", "Skip", "Screen", button).Concat(Press(() => ScriptTarget.Find("Multi") != null, "Collect", "Skip", "Screen"));

    static bool IsHalf(int bough, GachaMode mode) => Shakes.CheckIsHalf(Shakes.GetGachaShopData(bough).GachaId, mode);

    static bool CanPay(int bough, GachaMode mode)
    {
        var banner = Shakes.GetGachaShopData(bough);
        var (payment, price) = mode == GachaMode.Multi ? (banner.MultiPayType, banner.MultiPrice) : (banner.SinglePayType, banner.SinglePrice);
        return Shakes.CheckPayment(payment, Shakes.GetPrice(IsHalf(bough, mode), price));
    }

    /// <param name="corner">Leads to the corner of the shop where the card is.</param>
    /// <param name="watch">Begins the clip in the card's dialog.</param>
    IEnumerable<bool> Watch(string corner, string card, string watch, Func<bool> isTaken)
    {
        // At the first visit a guide leaves nothing but the card.
        while (!isTaken() && !hands.Tap(corner) && !hands.Tap(card))
        {
            hands.Greet();
            yield return true;
        }
        foreach (bool step in Rest())
            yield return step;
        while (!isTaken())
        {
            // Nobody closes a clip.
            if (!Director.I.Ad.IsPlayingVideo && !(HasBonus && hands.Tap("Bonus")) && !hands.Tap(watch) && !hands.Tap(card) && !hands.ScrollDown("Shop/Frame/List"))
                hands.Greet();
            yield return true;
        }
    }

    IEnumerable<bool> ClaimBook(SceneName book, Func<bool> isDue) =>
        Press(() => Scene.IsLoaded(book.ToString()), book == SceneName.WeaponBook ? "WeaponBook" : "HeroBook", "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => !isDue(), "Claim"))
            .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Back"));
}
