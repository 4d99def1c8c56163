namespace Tessaron.MainMenu;

using System.Text;
using Tessaron.Engine;

/// <summary>A third of a player's id. A whole one that is pasted into it, with or without its points, is for all three.</summary>
public class IdInputField : TextField
{
    public const int IdLength = 9;

    /// <summary>Gets the whole id.</summary>
    public Action<string>? OnInputAllId { get; set; }

    public override void Append(string text)
    {
        // Japanese keyboards write digits twice as wide.
        string id = string.Concat(text.Normalize(NormalizationForm.FormKC).Where(IsSign));
        base.Append(id);
        if (id.Length >= IdLength)
            OnInputAllId?.Invoke(id[..IdLength]);
    }

    /// <summary>Whether it can stand in an id; all else is left out.</summary>
    protected virtual bool IsSign(char sign) => char.IsLetterOrDigit(sign);
}
