namespace Tessaron.Util.Header;

/// <summary>Refills the stamina for a thing or a video.</summary>
public sealed class StaminaDialog : CommonDialog
{
    /// <param name="action">Opens the shop of things.</param>
    public void SetGotoItemShopAction(Action? action) => throw new NotImplementedException();

    /// <param name="action">Gives so much stamina for all to see.</param>
    public void SetAddStaminaCallback(Action<int>? action) => throw new NotImplementedException();
}
