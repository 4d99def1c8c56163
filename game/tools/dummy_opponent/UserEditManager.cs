/*
 * Edits three values of an opponent's record as text. SetData fills the fields and remembers the
 * record, and the back button writes the fields into that same object before it calls onClose, so
 * the caller finds the new values there.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Tools;

/// <summary>Rank, power and memo of an opponent.</summary>
public sealed class UserEditManager : Component
{
    [Field] Button backButton;
    [Field] TextField rankInputField, combatPointInputField, memoInputField;

    int maxRank;
    PvpDummyUserSaveData pvpDummyUserSaveData = new();

    /// <param name="onClose">Called each time the panel closes.</param>
    public void Initialize(Action? onClose)
    {
        // Has to be known before a rank is clamped, because Math.Clamp throws when the upper bound
        // is below 1. Max itself throws on an empty table.
        maxRank = DataStore.UserRank.LoadMaster().Max(row => row.Level);
        rankInputField.Changed = RankValueChanged;
        backButton.Clicked = () =>
        {
            Object.IsActiveSelf = false;
            // If no number can be read, the old rank stays. Others are brought into range: with a
            // highest rank of 50, 70 becomes 50 and 0 becomes 1.
            if (ToolText.Read(rankInputField.Text) is { } rank)
                pvpDummyUserSaveData.Rank = Math.Clamp(rank, 1, maxRank);
            if (ToolText.Read(combatPointInputField.Text) is { } power)
                pvpDummyUserSaveData.CombatPoint = power;
            pvpDummyUserSaveData.Memo = memoInputField.Text;
            onClose?.Invoke();
        };
    }

    /// <param name="pvpDummyUserData">Changes when the panel closes.</param>
    public void SetData(PvpDummyUserSaveData pvpDummyUserData)
    {
        pvpDummyUserSaveData = pvpDummyUserData;
        rankInputField.Text = ToolText.Write(pvpDummyUserData.Rank);
        combatPointInputField.Text = ToolText.Write(pvpDummyUserData.CombatPoint);
        memoInputField.Text = pvpDummyUserData.Memo;
    }

    /// <summary>Only ranks that there are can stand in the field.</summary>
    public void RankValueChanged(string text) => rankInputField.Text = ToolText.Write(Math.Clamp(ToolText.Read(text) ?? 0, 1, maxRank));
}
