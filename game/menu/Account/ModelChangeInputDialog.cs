namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>Takes over an account from another device.</summary>
public sealed class ModelChangeInputDialog : CommonDialog
{
    /// <summary>Signs of a transfer id.</summary>
    public const int TransferIdCount = 8;
}
