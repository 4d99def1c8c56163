namespace Tessaron.Tools;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;

/// <summary>
/// Gets everything ready for a developers' tool and opens it: the tables as they are now, and for those that play somebody who is logged in
/// and has a basket.
/// </summary>
public sealed class ToolStart : Component
{
    /// <summary>The scene that leads to all of them.</summary>
    public const string Scene = "Tools";

    static readonly string[] playing =
        [nameof(SceneName.DebugBattle), nameof(SceneName.DebugPvpTop), nameof(SceneName.DebugPvP), "Sample", "Sample2", "Sample3"];

    /// <summary>The scenes of the tools.</summary>
    public static IReadOnlyList<string> Tools { get; } =
        [.. playing, nameof(SceneName.DebugTop), "CreatePvpDummyUser", "CreateEnemy", "CreateStage", "Sample4"];

    /// <summary>What stands behind the name of a tool is for the tool.</summary>
    protected override void OnStarted()
    {
        string[] words = GalleryMenu.FirstPage.Split('/', 2);
        GalleryMenu.FirstPage = words.ElementAtOrDefault(1) ?? "";
        if (playing.Contains(words[0]))
            GalleryAccount.LogIn(() =>
            {
                GetReadyToPlay();
                Open(words[0]);
            });
        else if (FreshTables.Take())
            Open(words[0]);
    }

    static void GetReadyToPlay()
    {
        GalleryPlayer.Create();
        NewPlayer.FillEmptyDeck();
        GalleryPlayer.LearnKnacks();
        // It would go on in place of what is wanted now.
        DataStore.Battle.DeleteSuspendBattleData();
    }

    static void Open(string tool) => _ = Engine.Scene.Load(tool);
}
