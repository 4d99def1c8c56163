namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Util;

/// <summary>Shows things that the player has received, with words of the caller.</summary>
public sealed class LoacalPresentDialog : CommonDialog
{
    public void SetDataAndOpen(IList<ItemPatternData>[] itemListArray, string[] titleArray, string[] bodyArray, Action? completed) => throw new NotImplementedException();
}
