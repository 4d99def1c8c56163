/*
 * Checks which advice the hint dialog gives after a defeat. Each case sets the user's rank, which
 * decides what is open, and the tutorial flags, which tell what has been tried, and only then
 * initializes the dialog. The words shown must be among the texts allowed for that case.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class HintTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(10, 0, "CharacterPowerUp_Body")]
    [InlineData(4, 1, "WeaponPowerUp_Body_Gift")]
    [InlineData(4, 2, "CharacterPowerUp_Body", "WeaponPowerUp_Body")]
    [InlineData(5, 2, "EventQuest_Body")]
    [InlineData(7, 3, "PotentialBoostPowerUp_Body")]
    [InlineData(6, 3, "CharacterPowerUp_Body", "WeaponPowerUp_Body", "EventQuest_Body")]
    public void Who_has_fallen_is_told_of_what_is_open_and_untried(int rank, int tried, params string[] expected)
    {
        DataStore.User.SetUserRank(rank);
        // The number counts up through the three tutorials in order: 2 means that character and
        // weapon are done and the event quest is not.
        DataStore.Tutorial.SetTutorialData(new() { CharacterDetailTutorial = tried > 0, WeaponUpTutorial = tried > 1, EventQuestTutorial = tried > 2 });
        var dialog = Template.Find("battle/result/Hint").Create(game.Canvas.Root);
        dialog.Get<HintDialog>()!.Initialize();
        string words = dialog.Find("Window/Words")!.Get<Label>()!.Text;
        // Where several hints fit, one of them is enough.
        Assert.Contains(words, expected.Select(term => Localization.GetText(LocalizeSheet.Tutorial, "Hint_" + term, -1)));
    }
}
