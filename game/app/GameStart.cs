namespace Tessaron.Util;

using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Gets the game ready on a loop that has just been started.</summary>
public static class GameStart
{
    /// <summary>From the back to the front.</summary>
    static readonly string[] sortingLayers = ["Default", "Overlay"];

    /// <summary>Afterwards the first scene can be loaded.</summary>
    /// <param name="folder">Where the player's files are.</param>
    /// <exception cref="IOException">The game is already running with this folder, or it can't be written.</exception>
    public static void Prepare(string folder)
    {
        Storage.Use(folder, Define.SaveFileName.PassWord);
        CollisionMatrix.Apply();
        Drawing.SortingLayers = sortingLayers;
        Director.Create();
    }
}
