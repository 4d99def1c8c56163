namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A disk that takes nothing more, until the player has made room or leaves.</summary>
sealed class FullDisk : IDisposable
{
    const string TryAgain = "FullDisk/Panel/Dialog/Window/Try";

    readonly StartedGame game;
    int savesLeft;

    /// <param name="savesBefore">So many are still taken.</param>
    public FullDisk(StartedGame game, int savesBefore = 0)
    {
        (this.game, savesLeft) = (game, savesBefore);
        if (savesBefore == 0)
            Fill();
        else
            Storage.Files.Changed = CountSave;
    }

    string Work => Path.Combine(game.Files.Path, ".changes", "new");

    /// <summary>Waits for the dialog and answers it. Afterwards the files are what the next start finds.</summary>
    /// <param name="isDone">Whether all that the player wanted has happened.</param>
    public void End(bool isLeaving, Func<bool> isDone)
    {
        game.RunUntil(() => ScriptTarget.Find(TryAgain) != null, 3000);
        game.Run(30);
        if (!isLeaving)
        {
            Directory.CreateDirectory(Work);
            game.RunUntil(() => game.Tap(TryAgain));
            game.RunUntil(isDone, 3000);
            game.Run(60);
        }
        game.Files.Restart();
    }

    public void Dispose() => Directory.CreateDirectory(Work);

    void CountSave()
    {
        if (--savesLeft == 0)
            Fill();
    }

    void Fill()
    {
        Storage.Files.Changed = null;
        Directory.Delete(Work, true);
    }
}
