namespace Tessaron.Pvp.UI;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Says whom one looks at while it isn't one's own hero, and that the button leads back. The bars of foes that fight the one at whom nobody looks are pale.</summary>
public sealed class FocusSign : Component
{
    const float Pale = 0.5f;

    [Field] Label nameText;

    /// <summary>What hangs over the foes of either hero.</summary>
    [Field] CanvasGroup ownFoes, otherFoes;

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

    protected override void OnFrame()
    {
        bool isAway = eye.FocusPlayer == other;
        (ownFoes.Alpha, otherFoes.Alpha) = isAway ? (Pale, 1f) : (1f, Pale);
        // Who looks at a fall can't look away.
        foreach (var sign in signs)
            sign.IsActiveSelf = isAway && !eye.IsCameraLock;
    }
}
