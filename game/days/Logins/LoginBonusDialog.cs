namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>The calendar: a stamp and a gift for each day on which one comes.</summary>
public sealed class LoginBonusDialog : CommonDialog
{
    public void Init(bool isFirstLogin) => throw new NotImplementedException();
    public void Reward() => throw new NotImplementedException();
}
