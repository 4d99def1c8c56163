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
    /// <summary>Milliseconds that others have to let go of the files: a game that is just ending, or a program that looks through the disk.</summary>
    const int Patience = 2000, Pause = 100;

    /// <summary>Afterwards the first scene can be loaded.</summary>
    /// <param name="folder">Where the player's files are.</param>
    /// <param name="findBackup">Gives the last backup of a player from the servers inside the program, if they have one.</param>
    /// <exception cref="IOException">The files can't be used now; the message tells the player why.</exception>
    public static void Prepare(string folder, Func<string, SavedCopy?>? findBackup = null)
    {
        Texts.Load(Content.PathOf("texts"));
        Texts.Language = Define.Localize(Define.SystemLocalize);
        OpenFiles(folder, findBackup);
        CollisionMatrix.Apply();
        Assets.Translate("stages", StageMapCompiler.Compile);
        ContentTables.ParameterNames = new EnemyParameterNames();
        Drawing.SortingLayers = SortingLayers.FromBackToFront;
        Drawing.Background = Palette.Read("ink");
        (KeyFocus.InnerColor, KeyFocus.OuterColor) = (Palette.Read("gold-glint"), Palette.Read("red"));
        Director.Create();
        Texts.Language = Define.Localize(FindLanguage());
    }

    /// <summary>Tells the player why the files can't be used.</summary>
    public static IOException Explain(Exception refusal, string folder)
    {
        var refused = refusal as FolderRefusedException ?? new FolderRefusedException(folder, refusal);
        string text = Texts.Find($"ErrorMessageList/Folder_{refused.Reason}")!;
        if (refused.Reason == FolderRefusal.Denied && !OperatingSystem.IsWindows())
            text += '\n' + Texts.Find("ErrorMessageList/Folder_Command");
        return new(string.Format(text, refused.Path, Environment.UserName, folder), refusal);
    }

    static void OpenFiles(string folder, Func<string, SavedCopy?>? findBackup)
    {
        for (long start = Environment.TickCount64; ; Thread.Sleep(Pause))
            try
            {
                Storage.Use(folder, Define.SaveFileName.PassWord);
                DataStore.Mending.Run(findBackup);
                DataStore.OwnSave.PutBack();
                return;
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                if (Environment.TickCount64 - start < Patience)
                    continue;
                throw Explain(refusal, folder);
            }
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
