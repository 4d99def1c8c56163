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

    public void Choose(int index, IReadOnlyList<ImageSelectionButton> buttons)
    {
        buttons.ElementAtOrDefault(Index)?.SetOff();
        buttons.ElementAtOrDefault(index)?.SetOn();
        IsDescending = index == Index && !IsDescending;
        Index = index;
    }

    /// <param name="names">The series of texts that has the orders' names.</param>
    public string Tell(string names) =>
        $"{Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 4)}：{Localization.GetText(LocalizeSheet.MainMenu, names, Index)} {(IsDescending ? "↓" : "↑")}";
}
