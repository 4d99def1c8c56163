namespace Tessaron.MainMenu;

using System.Text;
using Tessaron.Engine;

/// <summary>A third of a player's id. A whole one that is pasted into it, with or without its points or an invitation around it, is for all three.</summary>
public class IdInputField : TextField
{
    public const int IdLength = 9;

    /// <summary>Gets the whole id.</summary>
    public Action<string>? OnInputAllId { get; set; }

    public override void Append(string text)
    {
        // Japanese keyboards write digits twice as wide.
        string id = string.Concat(text.Normalize(NormalizationForm.FormKC).Where(char.IsAsciiDigit));
        base.Append(id);
        if (id.Length >= IdLength)
            OnInputAllId?.Invoke(id[..IdLength]);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        ChooseAll();
    }

    /// <summary>An id can be typed over another one.</summary>
    protected override void OnSelected(bool selected)
    {
        base.OnSelected(selected);
        if (selected)
            ChooseAll();
    }
}
