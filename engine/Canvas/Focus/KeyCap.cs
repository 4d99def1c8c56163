namespace Tessaron.Engine;

/// <summary>Shows on a button which key presses it.</summary>
public sealed class KeyCap : Component
{
    const string Name = "common/KeyCap";

    /// <summary>By which a cap grows with each further letter.</summary>
    const float LetterWidth = 9;

    public Label Text = null!;

    /// <summary>What is printed on a key.</summary>
    public static string NameOf(Key key) => key switch
    {
        >= Key.One and <= Key.Three => ((char)('1' + (key - Key.One))).ToString(),
        Key.Escape => "Esc",
        _ => key.ToString(),
    };

    void Print(Key key)
    {
        if (Text.Text != "")
            return;
        Text.Text = NameOf(key);
        var rect = Get<CanvasRect>()!;
        rect.Size += new System.Numerics.Vector2(LetterWidth * (Text.Text.Length - 1), 0);
    }

    /// <summary>A button wears its cap while somebody plays with keys. Its template may hold one where there is room.</summary>
    internal static void Show(Control owner)
    {
        var cap = owner.Object.Children.FirstOrDefault(static child => child.Get<KeyCap>() != null);
        bool isWanted = Input.Device == InputDevice.Keys && owner.Key != Key.None && (owner.Key != Key.Escape || KeyFocus.LeadsBack);
        if (isWanted)
        {
            cap ??= Template.Find(Name).Create(owner.Object);
            cap.Get<KeyCap>()!.Print(owner.Key);
        }
        if (cap != null)
            cap.IsActiveSelf = isWanted;
    }
}
