namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Celebrates a new rank of the player and presents its gifts one by one. Somebody else gives them.</summary>
public sealed class RankUpDialog : Component
{
    /// <param name="closeCallback">Called when the dialog has gone.</param>
    public void RankUp(int nextRank, Action? closeCallback) => throw new NotImplementedException();

    /// <summary>Called for each gift that is presented.</summary>
    public void SetOpenItemDialog(Action<ItemPatternData>? callback) => throw new NotImplementedException();

    public void SetCloseDialog(Action? callback) => throw new NotImplementedException();

    public void TouchingScreen() => throw new NotImplementedException();

    public void Close() => throw new NotImplementedException();

    public void OpenDialog() => throw new NotImplementedException();
}
