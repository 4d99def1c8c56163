namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>Asks a new player for a name and saves it.</summary>
public sealed class UserNameDialog : CommonDialog
{
    public void Init(Action completedCallBack) => throw new NotImplementedException();
}
