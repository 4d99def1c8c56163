namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>Holds up a device whose account is on the way to another one, until the player takes it back.</summary>
public sealed class ModelChangeCancelDialog : CommonDialog
{
    public void SetCancelCallBack(Action? action) => throw new NotImplementedException();
}
