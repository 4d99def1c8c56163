/*
 * Pays gems each time the count of owned things reaches another multiple of a step. The owner
 * hands in the step and functions that read and save counts, so nothing here holds a count of its
 * own and each check reads them afresh. Initialize has to come first, as the other methods need
 * those functions. A tap pays one gift, saves that it was taken, and then refreshes button, text
 * and bar.
 */
namespace Tessaron.Book;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gems for a book that fills.</summary>
public sealed class BookReward : Component
{
    const int GettingGemCount = 60;

    static readonly ItemPatternData gemItemPatternData = new(ItemType.Gem, 0, GettingGemCount);

    [Field] CommonButton rewardButton;
    [Field] Label gettingGemCountText, kindCompleteText;

    /// <summary>How far it is to the next gift.</summary>
    [Field] ProgressBar way;

    int step;
    Func<int> getOwned = null!, getTaken = null!;
    Action<int> saveTaken = null!;

    /// <summary>
    /// Whole steps reached, less gifts taken: 25 owned with a step of 10 and 1 taken gives 2 - 1 =
    /// 1. Several can be due at once. The step must not be 0, as it divides.
    /// </summary>
    int Due => getOwned() / step - getTaken();

    /// <param name="step">After how many things there is a gift.</param>
    /// <param name="getOwned">How many the player has.</param>
    /// <param name="getTaken">How many gifts the player has had.</param>
    public void Initialize(int step, Func<int> getOwned, Func<int> getTaken, Action<int> saveTaken)
    {
        (this.step, this.getOwned, this.getTaken, this.saveTaken) = (step, getOwned, getTaken, saveTaken);
        gettingGemCountText.Text = string.Create(CultureInfo.InvariantCulture, $"+{GettingGemCount}");
        rewardButton.SetClick(GettingGem);
        UpdateRewardButton();
    }

    public void UpdateRewardButton()
    {
        // The goal follows gifts taken, not things owned: after 1 gift with a step of 10 it is 20.
        int goal = (getTaken() + 1) * step;
        rewardButton.Object.IsActiveSelf = Due > 0;
        kindCompleteText.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "BookKindAchievement"), goal);
        // Measures only the stretch since the last goal: 13 owned towards 20 gives (13 - 20 + 10)
        // / 10 = 0.3. With further gifts waiting the result passes 1 and is clamped.
        way.Value = Math.Clamp((getOwned() - goal + step) / (float)step, 0, 1);
    }

    void GettingGem()
    {
        if (Due <= 0)
            return;
        var road = ItemPatternBehaviourManager.I;
        // Payment and raised count belong in one commit: gems without the count would leave the
        // gift due, the count without gems would lose it.
        road.Commit(() =>
        {
            road.AddItemToUser(gemItemPatternData);
            saveTaken(getTaken() + 1);
        });
        road.OpenRewardDailog(gemItemPatternData, Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 32), null, isUpdateTextManual: false);
        // Reads the counts again, so the button stays if another gift is due.
        UpdateRewardButton();
    }
}
