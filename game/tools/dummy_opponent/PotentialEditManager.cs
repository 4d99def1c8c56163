/*
 * Connects each slider row to the slot of its potential in the deck. Initialize hands the rows a
 * common table, SetData looks up or creates their slots, and the back button commits the rows
 * before it hides the panel and reports back.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The potentials of an opponent, as far as they count in duels. The deck changes when the panel closes.</summary>
public sealed class PotentialEditManager : Component
{
    [Field] Button backButton;
    [Field] PotentialEditRow[] rows;

    PvpDeckData pvpDeckData = new();
    List<DeckPotentialBoostSlot> deckPotentialBoostSlotList = [];

    public void Initialize(Action? onClose)
    {
        // Sorted because each row finds its highest level by position in the table, not by
        // searching for the largest.
        List<PotentialBoostStatusData> table = [.. DataStore.PotentialBoost.LoadStatusMaster().OrderBy(row => row.Level)];
        foreach (var row in rows)
            row.Initialize(table);
        backButton.Clicked = () =>
        {
            foreach (var row in rows)
                row.Commit();
            pvpDeckData.PotentialBoostSlots = deckPotentialBoostSlotList;
            Object.IsActiveSelf = false;
            onClose?.Invoke();
        };
    }

    public void SetData(PvpDeckData pvpDeckData)
    {
        this.pvpDeckData = pvpDeckData;
        deckPotentialBoostSlotList = pvpDeckData.PotentialBoostSlots;
        // Adds a slot at level 0 for each potential that has a row here but no slot yet. Without
        // it the lookup below would hand null to that row.
        foreach (var potential in Enum.GetValues<PotentialBoostType>())
            if (Array.Exists(rows, row => row.Potential == potential) && Find(potential) == null)
                deckPotentialBoostSlotList.Add(new((int)potential, 0));
        foreach (var row in rows)
            row.SetSlot(Find(row.Potential)!);
    }

    DeckPotentialBoostSlot? Find(PotentialBoostType potential) => deckPotentialBoostSlotList.Find(slot => slot.PotentialBoostId == (int)potential);
}
