namespace Tessaron.Character;

using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>In which order a list of heroes stands. The same order once more turns the list round.</summary>
public sealed class HeroOrder
{
    /// <summary>The place of its button.</summary>
    public int Index { get; set; }

    /// <summary>The first choice of each visit turns the list round, to its natural way.</summary>
    public bool IsDescending { get; private set; } = true;

    /// <param name="opener">Shows the picture of the order.</param>
    public void Choose(int index, IReadOnlyList<ImageSelectionButton> buttons, SortFilterButton opener)
    {
        buttons.ElementAtOrDefault(Index)?.SetOff();
        if (buttons.ElementAtOrDefault(index) is { } chosen)
        {
            chosen.SetOn();
            opener.SetSprite(chosen.GetSprite());
        }
        IsDescending = index == Index && !IsDescending;
        Index = index;
    }

    /// <param name="names">The series of texts that has the orders' names.</param>
    public string Tell(string names) =>
        $"{Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 4)}：{Localization.GetText(LocalizeSheet.MainMenu, names, Index)} {(IsDescending ? "↓" : "↑")}";
}
