/*
 * Checks the items that a duel drops: a healing bun, objects that restore strength, and points
 * that fly to the one they belong to. A fresh PracticeDuel is built for each test, calmed in the
 * constructor and disposed of afterwards, so no item outlives its test. Each test brings an item
 * into play through a manager, moves the heroes by hand, steps the duel with Run or RunUntil, and
 * then reads ItemObjectList and the numbers of both heroes.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Item;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Item;
using Tessaron.Util;

[Collection("game")]
public sealed class DuelPickUpTests : IDisposable
{
    const int StepsASecond = 50;

    readonly PracticeDuel duel = new();

    public DuelPickUpTests() => duel.Calm();

    PvpItemManager Items => duel.Manager.itemManager;

    public void Dispose() => duel.Dispose();

    [Fact]
    public void A_bun_never_rests_and_heals_whoever_gets_it()
    {
        duel.Manager.gimmickManager.pvpBuffItemAppearanceManager.AppearanceBuffItem(ItemKind.PvpOverSlightRecovery, MemberType.None, new(1, -1));
        var bun = Items.ItemObjectList.OfType<PvpBuffItemObject>().Single();
        var ground = BattleUtility.I.Stage.NormalCollider2D.Bounds;
        // Twenty seconds of fifty steps each. The lowest and highest places start anew in each
        // second, so a bun that stops late fails as surely as one that stops at once.
        for (int second = 0; second < 20; second++)
        {
            float lowest = float.MaxValue, highest = float.MinValue, last = bun.Position.X;
            for (int step = 0; step < StepsASecond; step++)
            {
                // Out of its reach.
                duel.Hero.Position = duel.Rival.Position = ground.Center + new Vector2(0, 3);
                duel.Run();
                (lowest, highest) = (Math.Min(lowest, bun.Position.Y), Math.Max(highest, bun.Position.Y));
                // At most 0.1 sideways in one step, with 0.001 for rounding, so a jump fails even
                // if it ends inside the stage.
                Assert.InRange(Math.Abs(bun.Position.X - last), 0, 2.5f * 0.04f + 0.001f);
                last = bun.Position.X;
                Assert.True(ground.Contains(bun.Position) && !BattleUtility.I.Stage.IsTouchingGroundNonePlatform(bun.Position), $"It got lost at {bun.Position}.");
            }
            Assert.True(highest - lowest > 0.3f, $"It rests at {bun.Position} in second {second}.");
        }
        // The rival is hurt first, so that there is something to heal, and the hero steps aside,
        // so that only the rival meets the bun. The hit points are read two steps later, after the
        // blow.
        duel.Rival.ReceiveAttack(new(new Striker(), AttackerType.Player, 50, Attribute.None, null, 0));
        duel.Hero.Position += new Vector2(3, 0);
        duel.Run(2);
        int before = duel.Rival.NowHitPoint;
        bun.Position = duel.Rival.Center;
        duel.Run(3);
        Assert.True(duel.Rival.NowHitPoint > before);
        Assert.Empty(Items.ItemObjectList.OfType<PvpBuffItemObject>());
    }

    [Fact]
    public void Strength_comes_every_two_or_three_waves()
    {
        var strength = duel.Manager.gimmickManager.technicalAttackPointRecoveryManager;
        List<int> waves = [0];
        for (int wave = 1, count = 0; wave <= 30; wave++)
        {
            strength.StartWave(wave);
            // Only a rise in the count notes a wave. The list starts with 0, so the wait for the
            // first object is measured, too.
            if (Items.ItemObjectList.OfType<TechnicalAttackRecoveryObject>().Count() is var now && now > count)
                waves.Add(wave);
            count = now;
        }
        Assert.All(waves.Zip(waves.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 2, 3));
        // Gaps of three give 0, 3, up to 30, which are eleven entries, and gaps of two give
        // sixteen. Without this check a run that soon stops bringing objects would pass, as the
        // gaps it has are right.
        Assert.InRange(waves.Count, 10, 16);
    }

    [Fact]
    public void What_the_lead_is_worth_flies_past_the_other_one_and_is_heard()
    {
        int own = duel.Hero.TechnicalAttackManager.TechnicalAttackPoint, others = duel.Rival.TechnicalAttackManager.TechnicalAttackPoint;
        var strength = Items.TechnicalAttackPointObject();
        strength.SetValue(10, GatheringItemObject.ValueType.TechnicalAttackPoint);
        // The points start on the rival, one unit beside the hero, so they have to leave him to
        // reach their owner.
        duel.Rival.Center = duel.Hero.Center + new Vector2(1, 0);
        strength.StartGathering(duel.Rival.Center, duel.Hero, new(1));
        duel.RunUntil(() => duel.Hero.TechnicalAttackManager.TechnicalAttackPoint > own);
        Assert.Contains(Director.I.soundManager.SeSoundPlayers, player => player.Se == SeDefine.GettingGoldAndExp);
        // Another second passes before the totals are compared, so a second payment or one to the
        // rival would show.
        duel.Run(StepsASecond);
        Assert.Equal((own + 10, others), (duel.Hero.TechnicalAttackManager.TechnicalAttackPoint, duel.Rival.TechnicalAttackManager.TechnicalAttackPoint));
        Assert.Empty(Items.ItemObjectList.OfType<PvpGatheringItemObject>());
    }
}
