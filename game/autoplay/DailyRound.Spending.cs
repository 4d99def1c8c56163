namespace Tessaron.Autoplay;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// What is there for nothing, and what players do with all that they got.
public sealed partial class DailyRound
{
    /// <summary>Gems for ten shakes of the first bough.</summary>
    const int PriceOfTen = 300;

    static bool HasBonus => DataStore.User.GetRewardBonusCount() >= Define.MaxVideoReward;

    static bool IsBookGiftDue =>
        DataStore.Weapon.GetWeaponBookDatas().Count / Book.WeaponBookManager.RewardConditionsWeaponCount > DataStore.Weapon.GetWeaponBookReward();

    static bool IsHeroGiftDue =>
        CharacterBehaviourManager.I.GetAllUserChara().Count / Book.CharacterBookManager.RewardConditionsCharacterCount > DataStore.Character.GetCharacterBookReward();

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

    /// <summary>Whoever has the gems for it shakes a bough.</summary>
    public IEnumerable<bool> ShakeBough()
    {
        if (DataStore.User.GetTotalGem() < PriceOfTen)
            return [];
        return Press(() => Scene.IsLoaded(nameof(SceneName.Gacha)), "Banners/Shake", "ToGacha", "Foot/Pages/Shop").Concat(Rest())
            .Concat(Press(() => DataStore.User.GetTotalGem() < PriceOfTen, "Collect", "Skip", "Multi"))
            .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Collect", "Skip", "Back"))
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
