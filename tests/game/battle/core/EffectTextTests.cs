/*
 * Asks the battle's EffectTextManager for short texts such as "Attack up" and checks which can be
 * seen after some frames. Texts at one place wait for each other, while another place goes on by
 * itself; here and there are two such places. Seen sorts the visible words by alphabet, so the
 * order in which they rise shows only in the frame at which a word appears.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Effect;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class EffectTextTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly EffectTextManager texts;
    readonly Reference<Vector2> here = new(() => Vector2.Zero), there = new(() => Vector2.One);

    public EffectTextTests() => texts = battle.Hub.EffectText;

    public void Dispose() => battle.Dispose();

    IEnumerable<string> Seen => texts.objectPool.UsingObjectList.Values.SelectMany(list => list).Cast<EffectText>()
        .Where(text => text.group.Alpha > 0).Select(text => text.text.Text).Order();

    [Fact]
    public void At_one_place_they_rise_one_after_the_other_in_the_order_of_their_kinds()
    {
        texts.GetEffectText([EffectTextType.IntactDefenceUp, EffectTextType.IntactAttackUp], here);
        texts.GetEffectText([EffectTextType.IntactLifeUp], here);
        texts.GetEffectText([EffectTextType.IntactSizeUp], there);
        battle.Run(2);
        Assert.Equal(["Attack up", "Size up"], Seen);
        battle.Run(20);
        // Defence up was asked for first but still waits: the kind decides, even between texts of
        // two calls.
        Assert.Equal(["Attack up", "HP up", "Size up"], Seen);
        battle.Run(92);
        Assert.Equal(["Defence up", "HP up"], Seen);
        battle.Run(50);
        Assert.Empty(Seen);
        Assert.Equal(0, texts.objectPool.GetUseCount(EffectTextType.IntactDefenceUp));
    }

    [Fact]
    public void They_wait_while_the_battle_stands_still_and_forget_themselves_with_the_floor()
    {
        battle.Hub.Time.GameStop(battle.Hub.Object);
        texts.GetEffectText([EffectTextType.IntactAttackUp], here);
        battle.Run(10);
        Assert.Empty(Seen);
        // Drops the waiting text, so that only the later one appears when time runs again.
        texts.AllInactive();
        battle.Hub.Time.ResetTimeScale(battle.Hub.Object);
        texts.GetEffectText([EffectTextType.IntactLifeUp], here);
        battle.Run(2);
        Assert.Equal(["HP up"], Seen);
    }

    [Fact]
    public void Free_ones_without_a_word_are_used_before_others_are_made()
    {
        texts.objectPool.GenerateObject(EffectTextType.None, texts.baseEffectText, texts.Object, null);
        texts.GenerateEffectRequest([EffectTextType.IntactLifeUp, EffectTextType.IntactLifeUp]);
        battle.Run(4);
        // A text of the kind None can be given a word and then belongs to that word's pool, so the
        // pool of None shrinks.
        Assert.Equal((EffectTextManager.PriorGenerateEffectTextCount - 1, 2), (texts.objectPool.GetPoolCount(EffectTextType.None), texts.objectPool.GetPoolCount(EffectTextType.IntactLifeUp)));
    }
}
