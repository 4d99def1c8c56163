namespace Tessaron.Util;

using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>Gets the game ready on a loop that has just been started.</summary>
public static class GameStart
{
    /// <summary>From the back to the front.</summary>
    static readonly string[] sortingLayers = ["Default", "Overlay"];

    /// <summary>Afterwards the first scene can be loaded.</summary>
    public static void Prepare()
    {
        CollisionMatrix.Apply();
        Drawing.SortingLayers = sortingLayers;
        Director.Create();
    }
}
