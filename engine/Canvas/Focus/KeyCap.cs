namespace Tessaron.Engine;

/// <summary>Shows on a button which key presses it.</summary>
public sealed class KeyCap : Component
{
    const string Name = "common/KeyCap";

    public Label Text = null!;

    /// <summary>What is printed on a key.</summary>
    public static string NameOf(Key key) => key is >= Key.One and <= Key.Three ? ((char)('1' + (key - Key.One))).ToString() : key.ToString();

    /// <summary>A button wears its cap while somebody plays with keys.</summary>
    internal static void Show(Control owner)
    {
        var cap = owner.Object.Children.FirstOrDefault(static child => child.Get<KeyCap>() != null);
        bool isWanted = Input.Device == InputDevice.Keys;
        if (cap == null && isWanted)
        {
            cap = Template.Find(Name).Create(owner.Object);
            cap.Get<KeyCap>()!.Text.Text = NameOf(owner.Key);
        }
        if (cap != null)
            cap.IsActiveSelf = isWanted;
    }
}
