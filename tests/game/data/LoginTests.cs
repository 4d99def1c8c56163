/*
 * Checks the flags that begin a new day or week, and what older tutorial records mean. The flags
 * stay set until they are cleared, so the order of calls within each test matters.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

[Collection("game")]
public sealed class LoginTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Another_login_count_begins_a_new_day()
    {
        // A count of 0 is no change for a new player. The first 5 sets the flag; the second, after
        // the flag was cleared, must not set it again.
        DataStore.Login.SetLoginCount(0);
        Assert.False(DataStore.Login.GetLogin());
        DataStore.Login.SetLoginCount(5);
        Assert.True(DataStore.Login.GetLogin());
        DataStore.Login.SetLogin(false);
        DataStore.Login.SetLoginCount(5);
        Assert.False(DataStore.Login.GetLogin());
    }

    [Fact]
    public void A_new_week_stays_pending_until_it_was_begun()
    {
        DataStore.Login.EnableResetWeekly(true);
        // Passing false doesn't take back a reset that is still pending; DisableResetWeekly does.
        DataStore.Login.EnableResetWeekly(false);
        Assert.True(DataStore.Login.GetResetWeekly());
        DataStore.Login.DisableResetWeekly();
        Assert.False(DataStore.Login.GetResetWeekly());
    }

    [Fact]
    public void Players_from_before_a_lesson_never_get_it()
    {
        // The record has a single key, so nearly all values asserted are filled in on reading, and
        // not alike: some lessons count as done, others as still to come.
        DataStore.SaveData(Define.SaveFileName.UserFile, Define.KeyName(UserDataKind.Tutorial), """{"a":true}""");
        var lessons = DataStore.Tutorial.GetTutorialData();
        Assert.True(lessons is { FirstBattleClear: true, GachaTutorial: true, DeckOpenDialog: true, DeckTutorial: false, SeedTutorial: false });

        // Even with isDone false, the two dialog flags asserted here stay true.
        DataStore.Tutorial.SetTutorialData(new(isDone: false));
        lessons = DataStore.Tutorial.GetTutorialData();
        Assert.True(lessons is { FirstBattleClear: false, GachaTutorial: false, DeckOpenDialog: true, FreeGachaOpenDialog: true });
    }
}
