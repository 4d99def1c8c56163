namespace Tessaron.Tests;

public sealed class DayCountTests
{
    /// <summary>On any machine, so that whoever got stuck there can be watched again.</summary>
    [Fact]
    public async Task Whoever_begins_on_the_same_date_lives_the_same_life()
    {
        string[] lives = await Task.WhenAll(
            OtherProcess.Run("live 2027-03-01"),
            OtherProcess.Run("live 2027-03-01", ("TZ", "Asia/Tokyo"), ("LC_ALL", "de_DE.UTF-8"), ("DOTNET_EnableHWIntrinsic", "0")));
        Assert.Contains("Mon  rank", lives[0]);
        Assert.Equal(lives[0], lives[1]);
    }
}
