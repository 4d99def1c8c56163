/*
 * Checks how gems reach the local mail from offers, videos and web offers, and how the free gold
 * counts its hours. Fake services and a scripted server take the place of the outside world. A
 * request shows its effect after the game has been run on, so each step asks, runs and then
 * compares. The gem tests read the quantities in the mail, where a gift paid twice would show up
 * as one entry too many.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;
using static Tessaron.Network.ServerConfig;

[Collection("game")]
public sealed class AdManagerTests : IDisposable
{
    readonly StartedGame game = new();

    /// <summary>
    /// Single throws unless a mail holds exactly one item, so this also checks the shape of each
    /// mail.
    /// </summary>
    static IEnumerable<int> GemsInMail => DataStore.Message.GetLocalMessageList().Select(mail => mail.Items.Single().Quantity);

    public void Dispose()
    {
        // The token is reset through a static call, since a login made in one test could otherwise
        // reach the next.
        RestClient.ResetJWT(InvokeUrlKind.Main);
        game.Dispose();
    }

    /// <summary>The service takes the currency first; only then the game can give gems for it.</summary>
    [Fact]
    public void What_offers_brought_comes_exactly_once_whenever_the_game_ends()
    {
        var service = new OffersStandIn { Balance = 250 };
        Services.Offerwall = service;
        Collect();
        Assert.Equal([250], GemsInMail);
        Collect();
        Assert.Equal([250], GemsInMail);

        service.Balance = 30;
        service.IsAnswerLost = true;
        Collect();
        // The balance is already 0 though the answer was lost, and the mail still has its one
        // entry: these 30 gems must be remembered until a later call.
        Assert.Equal((0, 1), (service.Balance, GemsInMail.Count()));
        service.IsAnswerLost = false;
        service.Balance = 7;
        // The 30 come late but as a mail of their own, not summed with the 7, and one more call
        // adds nothing.
        Collect();
        Collect();
        Assert.Equal([250, 30, 7], GemsInMail);

        void Collect()
        {
            Director.I.Ad.GetOfferwallCurrencyBalance();
            game.Run(5);
        }
    }

    [Fact]
    public void The_offer_of_the_day_brings_gems_once()
    {
        game.Run(30);
        Watch(leavesEarly: true);
        Assert.Empty(GemsInMail);
        Watch(leavesEarly: false);
        Assert.Equal([5], GemsInMail);
        Watch(leavesEarly: false);
        Assert.Equal([5], GemsInMail);

        void Watch(bool leavesEarly)
        {
            Director.I.Ad.OpenOfferwall();
            game.RunUntil(() => Scene.Find<OfferScreen>() != null);
            game.Run(2);
            var page = Scene.Find<OfferScreen>()!;
            // If the page has no video to offer, the visit just closes it.
            if (page.Player.Object.IsActive)
            {
                page.Player.Clicked!();
                game.Run(2);
                if (leavesEarly)
                    Scene.Find<VideoScreen>()!.Closer.Clicked!();
                game.RunUntil(() => Scene.Find<VideoScreen>() == null, 4000);
            }
            page.Closer.Clicked!();
            game.Run(10);
        }
    }

    [Fact]
    public void Offers_of_the_web_are_paid_together()
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        server.Answer("login", """{"data":{"token":"ticket","lcnt":3,"rw":true}}""");
        server.Answer("list", """{"data":{"list":[{"adid":1,"point":5,"sur_no":2},{"adid":3,"point":6,"sur_no":1}]}}""");
        server.Answer("receive", """{"data":{}}""");
        AppRestClient.Login(null, null);
        game.Run(5);
        bool isDone = false;
        AdManager.GetWebOfferwallReward(() => isDone = true);
        game.Run(30);
        // The server gets the ids back without the points, in the order of its list; the points 5
        // and 6 make one mail of 11.
        Assert.EndsWith(""","list":[{"adid":1,"sur_no":2},{"adid":3,"sur_no":1}]}""", server.Calls[^1]);
        Assert.Equal([11], GemsInMail);
        // The callback waits until the player has pressed the message.
        Assert.False(isDone);
        NewestDialog.Press();
        Assert.Equal((true, false), (isDone, Director.I.Dialog.IsActiveLoadingDialog));

        server.Answer("list", """{"data":{"list":[]}}""");
        isDone = false;
        // With an empty list the callback comes without a press.
        AdManager.GetWebOfferwallReward(() => isDone = true);
        game.RunUntil(() => isDone);
        Assert.Single(GemsInMail);
    }

    [Fact]
    public void A_free_reward_is_there_again_after_its_hours_and_says_so_if_it_may()
    {
        var notices = new Notices();
        Services.Notices = notices;
        var server = new TestServer(new InsideServers(game.Files.Path));
        server.Answer("time", """{"data":{"time":1000000}}""");
        var ads = Director.I.Ad;
        ads.UpdateGetFreeGoldTime();
        // Before the time is known the wait is endless and the update stores nothing, so 0 stays.
        Assert.Equal((long.MaxValue, 0), (ads.GetFreeGoldIntervalTime(), DataStore.User.GetFreeGoldTime()));

        Director.I.UserCommon.InitStamina(null);
        game.RunUntil(() => Director.I.UserCommon.IsStaminaInit);
        Assert.InRange(ads.GetFreeGoldIntervalTime(), long.MinValue, 0);
        ads.UpdateGetFreeGoldTime();
        ads.SetPushGetFreeGold();
        // The wait has begun, yet no notice is planned while the player's flag is off.
        Assert.Equal((AdManager.GetFreeGoldInterval, 0), (ads.GetFreeGoldIntervalTime(), notices.Planned.Count));
        DataStore.UserFlag.SetPushFreeGold(true);
        ads.SetPushGetFreeGold();
        Assert.Equal(AdManager.GetFreeGoldInterval, (notices.Planned[(int)NoticeType.GetFreeGold].Time - Time.Date).TotalSeconds, 1.0);
        ads.DeletePushGetFreeGold();
        Assert.Empty(notices.Planned);
    }

    sealed class Notices : INotices
    {
        public event Action<DeviceNotice>? Arrived { add { } remove { } }

        public Dictionary<int, DeviceNotice> Planned { get; } = [];

        public Task RequestPermission() => Task.CompletedTask;

        /// <summary>
        /// A notice with an id that is already planned replaces the older one.
        /// </summary>
        public void Schedule(DeviceNotice notice) => Planned[notice.Id] = notice;

        public void Cancel(int id) => Planned.Remove(id);

        public void CancelAll() => Planned.Clear();
    }
}
