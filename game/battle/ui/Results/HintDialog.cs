/*
 * Fills a dialog with one piece of advice on growing stronger. Initialize narrows a fixed table by
 * the player's rank, takes the first entry whose tutorial is still unseen, and draws one by chance
 * when all open ones are seen. Title, body and picture then all follow from that entry.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>After a fall: where in the menu players can grow stronger. What they haven't tried yet comes first.</summary>
public sealed class HintDialog : CommonDialog
{
    /// <summary>
    /// Order decides between untried hints, so earlier entries win. The first needs rank 0, which
    /// keeps the random draw from facing an empty list.
    /// </summary>
    static readonly Hint[] hints =
    [
        new("CharacterPowerUp", "icon-people", 0, seen => seen.CharacterDetailTutorial),
        new("WeaponPowerUp", "icon-attack", MainMenuTutorialManager.WeaponUpRank, seen => seen.WeaponUpTutorial, HasGift: true),
        new("EventQuest", "icon-event", MainMenuTutorialManager.EventQuestRank, seen => seen.EventQuestTutorial),
        new("PotentialBoostPowerUp", "icon-potential", MainMenuTutorialManager.PotentialBoostRank, seen => seen.PotentialBoostTutorial),
        new("AllianceBoost", "icon-tree", MainMenuTutorialManager.AllianceBoostRank, seen => seen.AllianceBoostTutorial),
    ];

    [Field] Image hintImage;

    /// <summary>Chooses the hint.</summary>
    public void Initialize()
    {
        int rank = DataStore.User.GetUserRank();
        var seen = DataStore.Tutorial.GetTutorialData();
        var open = Array.FindAll(hints, hint => rank >= hint.Rank);
        var untried = Array.Find(open, hint => !hint.IsTried(seen));
        var chosen = untried ?? open[RandomGenerator.Global.Range(0, open.Length)];
        SetTitle(Text(chosen.Name + "_Title"));
        // Once all open hints are tried, untried is null, so a drawn WeaponPowerUp gets the plain
        // body and promises no gift.
        SetContent(Text(chosen.Name + (untried is { HasGift: true } ? "_Body_Gift" : "_Body")));
        hintImage.Piece = chosen.Picture;
    }

    static string Text(string term) => Localization.GetText(LocalizeSheet.Tutorial, "Hint_" + term, -1);

    /// <param name="HasGift">Whether something waits there the first time.</param>
    sealed record Hint(string Name, string Picture, int Rank, Predicate<UserTutorialData> IsTried, bool HasGift = false);
}
