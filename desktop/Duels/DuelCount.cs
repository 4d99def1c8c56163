namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Pvp.Proof;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Lets duels play themselves without a window, and prints how they went.</summary>
static class DuelCount
{
    public static void Run(Options options)
    {
        string folder = Directory.CreateTempSubdirectory("tessaron-duels-").FullName;
        GameLoop.Start(new HeadlessHost());
        GameStart.Prepare(folder);
        Web.Use(new InsideServers(folder));
        Log.Enabled = true;
        if (!FreshTables.Take())
            return;
        FirstSteps.GiveRank();
        for (int i = 0; i < options.Duels; i++)
        {
            var tape = new MemoryStream();
            var hand = new RandomGenerator(i);
            var stick = Vector2.Zero;
            int left = 0;
            var delivery = new PvpDeliveryTempData
            {
                PvpStageNameData = DataStore.StageName.LoadPvpMaster()[0], IsPractice = true, SpecialSkillIdList = [1, 2, 3], SpecialSkillAcquisitionType = SpecialSkillAcquisitionType.Random,
                MatchPlayerData = new("2", Network.DeckRestClient.GetPvpDeckCharacterData(), Network.DeckRestClient.GetPvpSlotDeckWeapons(), [], []),
            };
            var record = PlayedDuel.Play(delivery, duel =>
            {
                MatchTrace.Write(tape).Follow(duel);
                duel.inputManager.PvpInputController.Hand = () =>
                {
                    if (left-- <= 0)
                        (stick, left) = (new(hand.Range(-1, 2), hand.Range(-1, 2)), hand.Range(5, 60));
                    return stick;
                };
            }, _ => { });
            tape.Position = 0;
            Console.WriteLine($"{i}: {tape.Length} bytes, {record.PlayerInputLogList.Count} strokes, {record.UnitDataList.Count} corrections: {PlayedDuel.Repeat(record, tape) ?? "the same"}");
        }
        GameLoop.Stop();
        Directory.Delete(folder, true);
    }
}
