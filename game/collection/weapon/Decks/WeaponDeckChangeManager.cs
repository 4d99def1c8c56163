namespace Tessaron.Weapon;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Makes the dialogs about decks when they are needed, and puts the asked one on top.</summary>
public class WeaponDeckChangeManager : SingletonComponent<WeaponDeckChangeManager>
{
    [Field] DeckChangeDialog deckChangeDialogPfb;
    [Field] DeckNameChangeDialog deckNameChangeDialogPfb;

    DeckChangeDialog? deckChangeDialog;
    DeckNameChangeDialog? deckNameChangeDialog;

    public DeckChangeDialog DeckChangeDialog => Raise(ref deckChangeDialog, deckChangeDialogPfb);
    public DeckNameChangeDialog DeckNameChangeDialog => Raise(ref deckNameChangeDialog, deckNameChangeDialogPfb);

    static T Raise<T>(ref T? dialog, T template) where T : Component
    {
        var canvas = CommonBehaviourManager.I.CanvasSecond;
        dialog ??= template.Copy(canvas);
        dialog.Object.SiblingIndex = canvas.Children.Count - 1;
        return dialog;
    }
}
