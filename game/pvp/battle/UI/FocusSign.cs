namespace Tessaron.Pvp.UI;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Says whom one looks at while it isn't one's own hero, and that the button leads back.</summary>
public sealed class FocusSign : Component
{
    [Field] Label nameText;

    /// <summary>Only there meanwhile.</summary>
    [Field] List<SceneObject> signs = [];

    PvpCameraMove eye = null!;
    PvpPlayerObject other = null!;

    /// <param name="other">The hero of the side that isn't watched.</param>
    public void Initialize(PvpCameraMove eye, PvpPlayerObject other, string name)
    {
        (this.eye, this.other) = (eye, other);
        nameText.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Battle, "Duel_Watching"), name);
    }

    /// <summary>Who looks at a fall can't look away, and needs no sign.</summary>
    protected override void OnFrame()
    {
        bool isAway = eye.FocusPlayer == other && !eye.IsCameraLock;
        foreach (var sign in signs)
            sign.IsActiveSelf = isAway;
    }
}
