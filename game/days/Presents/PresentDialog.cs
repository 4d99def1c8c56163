namespace Tessaron.MainMenu;

using Tessaron.Data.Network;
using Tessaron.Util;

/// <summary>Shows presents that the player has received, one after another.</summary>
public sealed class PresentDialog : CommonDialog
{
    public void SetDataAndOpen(IList<MessageItemData>[] itemListArray, MessageLocalizeText[] textArray) => throw new NotImplementedException();
}
