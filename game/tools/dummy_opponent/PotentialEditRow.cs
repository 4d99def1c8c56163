namespace Tessaron.CreatePvpDummyUser;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The level of one potential, and what it is worth there.</summary>
public sealed class PotentialEditRow : Component
{
    public PotentialBoostType Potential;

    [Field] Slider slider;
    [Field] Label levelText, statusText;

    DeckPotentialBoostSlot slot = new();

    /// <param name="table">Its rows in the order of their levels.</param>
    public void Initialize(IReadOnlyList<PotentialBoostStatusData> table)
    {
        int end = table.Index().FirstOrDefault(row => row.Item.Level > 0 && row.Item.ValueOf(Potential) == 0, (table.Count, null!)).Index;
        slider.Most = table[end - 1].Level;
        slider.Changed = value =>
        {
            slot.PotentialBoostLevel = (int)value;
            levelText.Text = string.Create(CultureInfo.InvariantCulture, $"Lv.{value}");
            statusText.Text = table.FirstOrDefault(row => row.Level == value)?.ValueOf(Potential).ToString(CultureInfo.InvariantCulture) ?? "";
        };
    }

    /// <summary>From now on the slider writes there.</summary>
    public void SetSlot(DeckPotentialBoostSlot slot)
    {
        this.slot = slot;
        slider.Value = slot.PotentialBoostLevel;
    }

    public void Commit() => slot.PotentialBoostLevel = (int)slider.Value;
}
