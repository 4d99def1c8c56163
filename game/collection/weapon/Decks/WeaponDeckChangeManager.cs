/*
 * Copies each dialog onto CanvasSecond at its first use and returns that same copy afterwards.
 * WeaponDeckChange and WeaponDeckChangeRow share the rename dialog, so each opener has to set its
 * own data before opening it.
 */
namespace Tessaron.Weapon;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Makes the dialogs about decks when they are needed.</summary>
public class WeaponDeckChangeManager : SingletonComponent<WeaponDeckChangeManager>
{
    [Field] DeckChangeDialog deckChangeDialogPfb;
    [Field] DeckNameChangeDialog deckNameChangeDialogPfb;

    DeckChangeDialog? deckChangeDialog;
    DeckNameChangeDialog? deckNameChangeDialog;

    public DeckChangeDialog DeckChangeDialog => deckChangeDialog ??= deckChangeDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
    public DeckNameChangeDialog DeckNameChangeDialog => deckNameChangeDialog ??= deckNameChangeDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
}
