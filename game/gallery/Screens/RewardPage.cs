/*
 * Shows the game's reward and purchase dialogs with sample things, fills the player's stock, and
 * leads to the pantry and the market. OnStarted prepares Road and wires the buttons, whose names
 * Open(string) turns into a dialog, a stock or a scene. Road opens most dialogs itself, while the
 * generic Open copies the templates of this page. Things mixes the contents for the longer lists.
 */
namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.DropItem;
using Tessaron.Util;

/// <summary>All dialogs that show what was won or bought, filled with the things of the game, and the ways to pantry and market.</summary>
public sealed class RewardPage : Component
{
    const int Resin = 4;

    /// <summary>Each opens what it is named after.</summary>
    public SceneObject Kinds;

    public ItemPatternBehaviourManager Road;
    public DropItemDialog Drops;
    public ReviewDialog Review;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        // Things and Fill read Road's table of items, so this comes before any button can be
        // tapped.
        Road.Init();
        foreach (var kind in Kinds.Children)
            kind.Get<CommonButton>()!.SetClick(() => Open(kind.Name));
    }

    void Open(string kind)
    {
        switch (kind)
        {
            case "Item": ShowOne(new(ItemType.Material, Resin, 20)); break;
            case "Gems": ShowOne(new(ItemType.Gem, 0, 1_500)); break;
            case "Weapon": ShowOne(new(ItemType.Weapon, DataStore.Weapon.LoadMaster().MaxBy(row => row.Rarity)!.Id, 1)); break;
            case "Hero": ShowOne(new(ItemType.Character, Define.CharacterStartId, 1)); break;
            case "Three": ShowList(3); break;
            case "Ten": ShowList(10); break;
            case "Sixty": ShowList(60); break;
            // One title for each of the three things; change both together.
            case "OneByOne": Road.OpenRewardDailogOneByOne(Things(3), null, ["", "Second", "Third"], null); break;
            case "Bought": Road.SetBuyResult(new(ItemType.Gem, 0, 1_200), CommonIconLoader.I.GemIcon, PaymentType.Paid, null, null); break;
            case "Pack": Road.GetBuyResultDailogDailyPack("Gem calendar", CommonIconLoader.I.GemIcon, null).OpenDialog(); break;
            // Road only hands this dialog back, as it does the pack's, so it has to be opened
            // here.
            case "BoughtSome": Road.GetBuyResultDailog(Things(7), null, null).OpenDialog(); break;
            case "Drops": ShowDrops(); break;
            case "Review": Open(Review); break;
            case "Few": Fill(3); break;
            case "Many": Fill(200); break;
            case "Full": Fill(Define.MaxItem); break;
            case "Pantry": Director.I.Scene.ChangeScene(SceneName.ItemStock, true); break;
            case "Market": Director.I.Scene.ChangeScene(SceneName.ItemExchange, true); break;
            case "Detail": Road.OpenItemDetailDialog(new(ItemType.Buff, (int)ItemKind.PowerDrug, 1)); break;
        }
    }

    /// <summary>
    /// Three lists, of which the first two begin alike, since Things starts from the same place
    /// each time. The copy that Open returns is filled here, not the template.
    /// </summary>
    void ShowDrops() => Open(Drops).SetDataAndOpen([Things(4), Things(12), [new(ItemType.LimitOver, (int)ItemKind.UltraRareLimitOver, 1)]], DataStore.StageName.LoadNormalMaster()[0]);

    /// <summary>
    /// Chosen over Open(string) when a dialog is passed. Closing destroys the copy, so each call
    /// starts from the untouched template.
    /// </summary>
    static T Open<T>(T template) where T : CommonDialog
    {
        var dialog = template.Copy(Director.I.Overlay.Content);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.OpenDialog();
        return dialog;
    }

    /// <summary>Gives the player so many of everything, and a rank.</summary>
    void Fill(int count)
    {
        // Sets rank 1 only for a player who has none; a higher one stays.
        FirstSteps.GiveRank();
        foreach (var stock in Road.UserItemDataDic.Values)
            Road.RemoveItemToUser(ItemType.Material, stock.Id, stock.Quantity);
        // Money goes with the count: 3 of everything come with 30,000.
        Road.AddItemToUser([.. Road.ItemDataDic.Values.Select(item => new ItemPatternData(item.ItemType, item.Id, count)), new(ItemType.Money, 0, count * 10_000)]);
    }

    void ShowOne(ItemPatternData thing) => Road.OpenRewardDailog(thing, null, null, isUpdateTextManual: false);

    void ShowList(int count) => Road.OpenRewardDailog(Things(count), OneItemBonusResultDialog.DefaultTitle, null, isUpdateTextManual: false);

    /// <summary>As mixed as gifts can be.</summary>
    List<ItemPatternData> Things(int count)
    {
        // Items whose id divides by 3 come in thousands and the others singly, so item 6 shows
        // 9,999 and item 4 shows 1.
        List<ItemPatternData> all =
        [
            new(ItemType.Money, 0, 128_460), new(ItemType.Weapon, DataStore.Weapon.LoadMaster()[0].Id, 1), new(ItemType.Character, Define.CharacterStartId, 1),
            .. Road.ItemDataDic.Values.Select(item => new ItemPatternData(item.ItemType, item.Id, item.Id % 3 == 0 ? 9_999 : 1)),
        ];
        // Steps of 7 mix the kinds, always with the money first. Past the end it goes on from the
        // front, so a long list may repeat things, and sooner if the number of things divides by
        // 7.
        return [.. Enumerable.Range(0, count).Select(i => all[i * 7 % all.Count])];
    }
}
