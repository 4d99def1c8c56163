namespace Tessaron.Tools;

using Tessaron.Util;

/// <summary>The dialogs of the developers' tools. Their words are always Japanese.</summary>
public static class ToolDialogs
{
    static DialogManager Dialogs => Director.I.Dialog;

    public static void Tell(string body, Action? ok = null) => Tell(null, body, ok);

    public static void Tell(string? title, string body, Action? ok = null) => Dialogs.OpenDialog(title, body, "OK", ok);

    /// <summary>Closed by a tap anywhere.</summary>
    public static void Note(string body, Action? closed = null) => Dialogs.OpenNoButtonDialog(null, body).AddCloseAction(() => closed?.Invoke());

    public static void Ask(string title, string body, Action ok) => Dialogs.OpenDialog(title, body, "キャンセル", null, "OK", ok);

    /// <param name="yes">Called once the question has gone.</param>
    public static void AskYesOrNo(string body, Action yes) => Dialogs.OpenDialog(null, body, "いいえ", null, "はい", null).OnYes(yes);
}
