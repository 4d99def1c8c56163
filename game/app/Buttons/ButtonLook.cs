namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Dresses a button by what its colour stands for: confirm, cancel, go on, choose. Any other colour tints the plain button.</summary>
public sealed class ButtonLook : Component
{
    const string Plain = "plain";

    static readonly Dictionary<ByteColor, string> roles = new()
    {
        [ColorDefine.YesButton] = "confirm",
        [ColorDefine.NoButton] = "cancel",
        [ColorDefine.LossButton] = "danger",
        [ColorDefine.DefaultButton] = Plain,
        [ColorDefine.ChosenButton] = "neutral",
        [ColorDefine.OtherChoiceButton] = "cancel",
        [ColorDefine.ClosedChoiceButton] = "cancel",
        [ColorDefine.NextPageButton] = "neutral",
        [ColorDefine.AcceptAllButton] = "confirm",
        [ColorDefine.UseItemButton] = "neutral",
        [ColorDefine.UsingItemButton] = "done",
        [ColorDefine.ExchangeButton] = "neutral",
        [ColorDefine.NotEnoughToExchangeButton] = "neutral",
        [ColorDefine.SingleGachaButton] = "neutral",
        [ColorDefine.MultiGachaButton] = "confirm",
        [ColorDefine.HalfPriceGachaButton] = "danger",
        [ColorDefine.PvpStartButton] = "confirm",
    };

    public Image Raised, Pressed, Stone;

    public void Show(Color color, Label? label)
    {
        bool isRole = roles.TryGetValue(color, out string? role);
        string piece = $"button-{role ?? Plain}";
        (Raised.Piece, Pressed.Piece, Stone.Piece) = (piece, $"{piece}-pressed", $"{piece}-disabled");
        // Keys begin at what confirms, at half price, too.
        if (Get<Control>() is { Key: Key.None or Key.Enter } control)
            control.Key = role is "confirm" or "danger" ? Key.Enter : Key.None;
        Raised.Color = Pressed.Color = isRole ? Color.White : color;
        if (label.IsAlive())
            label.Style = piece == $"button-{Plain}" ? "text" : "button";
    }

    /// <summary>Lets it look as if it were of no use. It still answers taps, as by saying what is missing.</summary>
    public void SetStone(bool isStone)
    {
        string piece = Stone.Piece!.Replace("-disabled", "");
        (Raised.Piece, Pressed.Piece) = isStone ? (Stone.Piece, Stone.Piece) : (piece, $"{piece}-pressed");
    }
}
