namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>After a fall: where in the menu players can grow stronger. What they haven't tried yet comes first.</summary>
public sealed class HintDialog : CommonDialog
{
    static readonly Hint[] hints =
    [
        new("CharacterPowerUp", "icon-people", SceneName.CharacterSelect, 0, seen => seen.CharacterDetailTutorial),
        new("WeaponPowerUp", "icon-attack", SceneName.WeaponPowerUp, MainMenuTutorialManager.WeaponUpRank, seen => seen.WeaponUpTutorial, HasGift: true),
        new("EventQuest", "icon-event", SceneName.MainMenu, MainMenuTutorialManager.EventQuestRank, seen => seen.EventQuestTutorial),
        new("PotentialBoostPowerUp", "icon-potential", SceneName.MainMenu, MainMenuTutorialManager.PotentialBoostRank, seen => seen.PotentialBoostTutorial),
        new("AllianceBoost", "icon-tree", SceneName.AllianceBoost, MainMenuTutorialManager.AllianceBoostRank, seen => seen.AllianceBoostTutorial),
    ];

    [Field] Image hintImage;

    /// <summary>Chooses the hint; false if there is none.</summary>
    public bool Initialize()
    {
        int rank = DataStore.User.GetUserRank();
        var seen = DataStore.Tutorial.GetTutorialData();
        var open = Array.FindAll(hints, hint => SceneManager.Exists(hint.Scene) && rank >= hint.Rank);
        if (open.Length == 0)
            return false;
        var untried = Array.Find(open, hint => !hint.IsTried(seen));
        var chosen = untried ?? open[RandomGenerator.Global.Range(0, open.Length)];
        SetTitle(Text(chosen.Name + "_Title"));
        SetContent(Text(chosen.Name + (untried is { HasGift: true } ? "_Body_Gift" : "_Body")));
        hintImage.Piece = chosen.Picture;
        return true;
    }

    static string Text(string term) => Localization.GetText(LocalizeSheet.Tutorial, "Hint_" + term, -1);

    /// <param name="HasGift">Whether something waits there the first time.</param>
    sealed record Hint(string Name, string Picture, SceneName Scene, int Rank, Predicate<UserTutorialData> IsTried, bool HasGift = false);
}
