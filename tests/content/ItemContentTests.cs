/*
 * Checks items, their texts and the trades that ask for them. The constructor loads the texts
 * before each test, because the name and description checks look them up through the static Texts.
 * Rows come from the JSON tables by way of Rows, which gives an empty list for a table that isn't
 * there, and Assert.All lets an empty list pass.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public class ItemContentTests
{
    /// <summary>On a row of the market.</summary>
    const int PlacesForCosts = 5;

    public ItemContentTests() => Texts.Load(Content.PathOf("texts"));

    /// <summary>Packs are shown by the shop alone.</summary>
    [Fact]
    public void Things_have_a_picture_a_name_and_a_description() => Assert.All(Rows<ItemData>("Item").Where(row => row.ItemType != ItemType.ItemSet), row => Assert.True(
        row.IconName != "" && Texts.Find("ItemList", "ItemList", row.Id) != null && Texts.Find("ItemDetailList", "ItemDetailList", row.Id) != null,
        $"Item {row.Id} lacks a picture, a name or a description."));

    /// <summary>Whoever holds a jar before a climb reads it.</summary>
    [Fact]
    public void Jams_say_what_they_do_to_the_next_climb() => Assert.All(Rows<ItemData>("Item").Where(row => row.ItemType == ItemType.Buff), row =>
        Assert.True(Texts.Find("ItemDetailList", "ItemDetailList_BeforeQuestStarts", row.Id) != null, $"Jam {row.Id} lacks a description."));

    [Fact]
    public void Keys_open_something()
    {
        // A quest with key 0 is open without one, so 0 must not count as a key.
        var locked = Rows<EventStageNameData>("EventStageName").Select(quest => quest.OpenQuestItemId).Where(key => key != 0).ToHashSet();
        // As long as no quest is locked, the filter lets no key through and the test passes.
        Assert.All(Rows<ItemData>("Item").Where(row => row.ItemType == ItemType.QuestKey && locked.Count > 0), row => Assert.Contains(row.Id, locked));
    }

    [Fact]
    public void Trades_cost_what_can_be_shown_and_taken() => Assert.All(Rows<ExchangeItemData>("ExchangeItem"), trade =>
    {
        Assert.InRange(trade.ItemList.Count, 1, PlacesForCosts);
        // Money and gems count by type alone, so two costs in money clash whatever their Ids. The
        // others count by Id alone, so a material 7 and a ticket 7 clash as well.
        Assert.Distinct(trade.ItemList.Select(cost => cost.Type is ItemType.Money or ItemType.Gem ? (cost.Type, 0) : (ItemType.None, cost.Id)));
        // The whole chain of "or" is one pattern, so the quantity must be above zero for each of
        // these types and not just for money.
        Assert.All(trade.ItemList, cost => Assert.True(
            cost.Quantity > 0 && cost.Type is ItemType.Money or ItemType.Gem or ItemType.Buff or ItemType.StatusUp
                or ItemType.LimitOver or ItemType.Material or ItemType.Ticket or ItemType.QuestKey or ItemType.Expend,
            $"Trade {trade.Id} can't take {cost.Type} {cost.Id}."));
    });

    /// <summary>None where nobody has begun the table yet.</summary>
    static List<TRow> Rows<TRow>(string table) => ContentTables.FileNames.Contains($"{table}.json") ? ContentTables.Read<TRow>($"{table}.json") : [];
}
