namespace Tessaron.Cooperation;

using Tessaron.MainMenu;

/// <summary>A third of the id that a partner's game shows, which has only digits.</summary>
public sealed class CooperationInputField : IdInputField
{
    protected override bool IsSign(char sign) => char.IsAsciiDigit(sign);
}
