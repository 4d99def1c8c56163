namespace Tessaron.MainMenu;

using Tessaron.Data;
using static Tessaron.MainMenu.MainMenuTutorialManager;

/// <summary>Something that opens with the player's rank.</summary>
/// <param name="Rank">0 where something else decides.</param>
/// <param name="Page">Where it is.</param>
/// <param name="IsOpen">Whether the player has been told that it is open.</param>
/// <param name="IsLearnt">Whether the player has been there; null where nobody asks.</param>
sealed record MainMenuFeature(ShowDialog Dialog, int Rank, MainMenuManager.PageIndex Page, MainMenuFeature.Flag IsOpen, MainMenuFeature.Flag? IsLearnt = null)
{
    public delegate ref bool Flag(UserTutorialData data);
}
