namespace Tessaron.Character;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Explains a knack beside the medal that was tapped.</summary>
public sealed class TechnicalAttackDetailDialog : CommonDialog
{
    const float CorrectionX = 50, CornerX = 277, CornerAngle = 90;

    /// <summary>Above and below the text, and between the window and the edge of the screen.</summary>
    const float TextMargin = 106, ScreenMargin = 8;

    [Field] CanvasRect dialog;

    /// <summary>Points from the window to the medal.</summary>
    [Field] CanvasRect corner;

    [Field] TechnicalAttackIcon icon;

    /// <param name="position">That of the medal in the world.</param>
    /// <param name="isResources">Whether the picture comes with the program.</param>
    public void SetDataAndOpenDialog(TechnicalAttackData data, Vector2 position, bool isResources = false)
    {
        // In battle there is nobody who would open another one.
        Action? openAnother = CharacterBehaviourManager.IsNull ? null : () => CharacterBehaviourManager.I.OpenTechnicalAttackDetailDialog(data, icon.Position, isResources);
        icon.SetData(data, openAnother, isResources);
        SetTitle(data.TechnicalAttackName);
        SetContent(TechnicalAttackView.Describe(data));
        dialog.Size = dialog.Size with { Y = contentText!.PreferredHeight + TextMargin };
        Place(position);
        OpenDialog();
    }

    /// <summary>The window opens towards the middle of the screen and never leaves it; its corner stays at the height of the medal.</summary>
    void Place(Vector2 position)
    {
        var screen = dialog.Parent!;
        var place = screen.FromScreen(Camera.Main!.ToScreen(position));
        int side = place.X <= 0 ? 1 : -1;
        float way = MathF.Min(side * place.X + CorrectionX, screen.Size.X / 2 - dialog.Size.X - ScreenMargin);
        float room = MathF.Max(0, (screen.Size.Y - dialog.Size.Y) / 2 - ScreenMargin);
        dialog.Pivot = new(side > 0 ? 0 : 1, 0.5f);
        dialog.Offset = new(side * way, Math.Clamp(place.Y, -room, room));
        float most = dialog.Size.Y / 2 - corner.Size.Y;
        corner.Offset = new(-side * CornerX, Math.Clamp(place.Y - dialog.Offset.Y, -most, most));
        corner.Object.LocalRotation = -side * CornerAngle;
    }
}
