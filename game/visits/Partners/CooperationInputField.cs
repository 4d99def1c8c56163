namespace Tessaron.Cooperation;

using Tessaron.Engine;

/// <summary>A third of an id. A whole one that is pasted into it is for all three.</summary>
public sealed class CooperationInputField : TextField
{
    public const int IdLength = 9;

    public Action<string>? OnInputAllId { get; set; }

    public override void Append(string text)
    {
        string digits = string.Concat(text.Where(char.IsAsciiDigit));
        base.Append(digits);
        if (digits.Length >= IdLength)
            OnInputAllId?.Invoke(digits[..IdLength]);
    }
}
