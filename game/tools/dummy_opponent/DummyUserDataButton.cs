/*
 * Shows one shared slot as a button and keeps both its raw data and the opponent read from it.
 * SetData decides whether the slot counts as filled, and the labels follow from that; SetButton
 * only changes how the button looks and whether it can be pressed.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Tools;

/// <summary>A slot of the page, with the opponent in it.</summary>
public sealed class DummyUserDataButton : Component
{
    /// <summary>
    /// Also stand in the account's record while nobody is logged in.
    /// </summary>
    internal const string NoId = "000000000", NoName = "データなし";

    const float HighlightBrightness = 0.78f;

    /// <summary>
    /// The same yellow as 255, 235, 4 in bytes: 235 / 255 is about 0.9216.
    /// </summary>
    static readonly Color chosen = new(1, 0.92156863f, 0.015686275f);

    [Field] Label idText, nameText, memoName, updateTimeText;
    [Field] Button button;

    /// <summary>The number of the slot.</summary>
    [Derived] public int Index { get; set; }

    // Both null for an empty slot.
    [Derived] public DebugSaveData? DebugSaveData { get; set; }
    [Derived] public PvpDummyUserSaveData? PvpDummyUserSaveData { get; set; }

    /// <summary>The language whose letters the name has.</summary>
    public string? Font => nameText.Language;

    public void SetData(int index, DebugSaveData debugSaveData, string font)
    {
        (nameText.Language, Index) = (font, index);
        // A slot without data becomes null here, so later code needs only a null test and not
        // HasData.
        DebugSaveData = debugSaveData.HasData ? debugSaveData : null;
        PvpDummyUserSaveData = DebugSaveData == null ? null : JsonRecord.Read<PvpDummyUserSaveData>(debugSaveData.Title);
        idText.Text = PvpDummyUserSaveData?.Id ?? NoId;
        nameText.Text = PvpDummyUserSaveData?.Name ?? NoName;
        memoName.Text = PvpDummyUserSaveData?.Memo ?? "";
        updateTimeText.Text = DebugSaveData?.Date ?? "";
    }

    public void SetButtonClick(Action action) => button.Clicked = action;

    public void SetButton(bool isEnable, Color color)
    {
        button.IsUsable = isEnable;
        // The disabled colour is fixed, so a slot that is made unusable turns yellow whatever
        // colour is passed in. Colours not named here stay as they were.
        button.Colors = button.Colors with { Normal = color, Highlighted = color.AtBrightness(HighlightBrightness), Disabled = chosen };
    }
}
