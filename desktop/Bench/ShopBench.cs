/*
 * Drives the shop through the running menu and reports how long it takes. Visit goes from the foot
 * button to a filled shop, flings the list and returns to Home, while Turn times the medal machine
 * directly. Visit does its work as its lines are read, so it has to be read to the end to get back
 * to Home.
 */
namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>The shop of a player who stands at Home.</summary>
static class ShopBench
{
    const int FramesOfFling = 120;

    /// <summary>The first visit, with the slowest frame of it and of a fling from end to end.</summary>
    public static IEnumerable<string> Visit()
    {
        double slowest = 0;
        MainMenuManager.I.OnClickPageButton((int)MainMenuManager.PageIndex.Shop, FooterButton.NoneEventId);
        double seconds = 0;
        while (Director.I.Purchase.GetAllProducts().Count == 0 || Director.I.Dialog.IsActiveLoadingDialog || ScriptTarget.Find("ToGem") == null)
        {
            double frame = Frames.Slowest(1);
            slowest = Math.Max(slowest, frame);
            // A frame counts for at least a sixtieth of a second, as on a screen: 5 ms count as
            // 16.7, and 40 ms as 40.
            seconds += Math.Max(1 / 60d, frame / 1000);
        }
        yield return Frames.Tell("from a tap on the foot to a shop that sells", seconds, "s", 0.5);
        var middle = GameLoop.Host.WindowSize / 2;
        for (int frame = 0; frame < FramesOfFling; frame++)
        {
            // Each 30 frames are one fling. The finger goes from -120 to 120 around the middle in
            // steps of 60, lifts at frame 4, and the list has 25 frames to run on.
            var finger = middle + new Vector2(0, frame % 30 * 60 - 120);
            switch (frame % 30)
            {
                case 0: InputFeed.Touch(0, finger); break;
                case < 4: InputFeed.MoveTouch(0, finger); break;
                case 4: InputFeed.EndTouch(0, finger); break;
            }
            slowest = Math.Max(slowest, Frames.Slowest(1));
        }
        yield return Frames.Tell("the slowest frame of that, and of a fling", slowest, "ms", 8);
        MainMenuManager.I.OnClickPageButton((int)MainMenuManager.PageIndex.Home, FooterButton.NoneEventId);
        Frames.Slowest(FramesOfFling);
    }

    /// <summary>Ten turns of the medal machine, for whoever has all the weapons that one can have.</summary>
    public static string Turn()
    {
        // Pays for all ten runs below in advance, so that none lacks medals.
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, 10 * MedalDraw.MultiCount * MedalDraw.CostUnit);
        var machine = new MedalDraw();
        // The fastest of ten runs counts, which leaves out warming up and disturbance.
        double best = Enumerable.Range(0, 10).Min(_ =>
        {
            long start = Stopwatch.GetTimestamp();
            machine.Turn(MedalDraw.MultiCount);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        });
        return Frames.Tell("ten turns of the medal machine", best, "ms", 16);
    }
}
