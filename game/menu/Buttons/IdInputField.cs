namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>A part of a player's id. A whole one that is pasted into it, with or without its points, is for all parts.</summary>
public sealed class IdInputField : TextField
{
    public const int IdLength = 9;

    public Action<string>? Pasted { get; set; }

    public override void Append(string text)
    {
        string id = string.Concat(text.Where(char.IsLetterOrDigit));
        if (id.Length == IdLength && Pasted != null)
            Pasted(id);
        else
            base.Append(text);
    }
}
