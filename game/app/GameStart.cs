namespace Tessaron.Util;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Gets the game ready on a loop that has just been started.</summary>
public static class GameStart
{
    /// <summary>From the back to the front. Battles have the hero, what flies and what glows on layers of their own; their canvases stand on "Screen".</summary>
    static readonly string[] sortingLayers = ["Default", "Player", "Shots", "Effects", "DeadlyPlayer", "Screen", "Overlay"];

    /// <summary>Afterwards the first scene can be loaded.</summary>
    /// <param name="folder">Where the player's files are.</param>
    /// <exception cref="IOException">The game is already running with this folder, or it can't be written.</exception>
    public static void Prepare(string folder)
    {
        Storage.Use(folder, Define.SaveFileName.PassWord);
        CollisionMatrix.Apply();
        Assets.Translate("stages", StageMapCompiler.Compile);
        ContentTables.ParameterNames = new EnemyParameterNames();
        Drawing.SortingLayers = sortingLayers;
        Drawing.Background = Palette.Read("ink");
        Texts.Load(Content.PathOf("texts"));
        Director.Create();
        Texts.Language = Define.Localize(FindLanguage());
    }

    static LocalizeType FindLanguage()
    {
        try
        {
            return UserCommonManager.FindLanguage();
        }
        catch (InvalidDataException)
        {
            // The player has been told, and scenes will tell again.
            return Define.SystemLocalize;
        }
    }
}
