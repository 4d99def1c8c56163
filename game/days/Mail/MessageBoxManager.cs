namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>The mail box.</summary>
public sealed class MessageBoxManager : Component
{
    /// <summary>So many letters are received without asking.</summary>
    public static int ForcedReceiptCount = 100;

    public void OnOpen() => throw new NotImplementedException();
    public void OnClose() => throw new NotImplementedException();
    public void SetCloseCallback(Action? action) => throw new NotImplementedException();
}
