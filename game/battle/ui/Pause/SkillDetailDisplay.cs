namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>Tells what a boon does, right above it, until the next tap anywhere.</summary>
public sealed class SkillDetailDisplay : SkillDetailSimplicityDialog
{
    Routine? waiting;

    /// <summary>The boon that it tells of.</summary>
    public PauseSpecialSkillIcon? NowPauseLevelUpSkillDetail { get; private set; }

    public void SetMagicSkillData(PauseSpecialSkillIcon icon)
    {
        NowPauseLevelUpSkillDetail = icon;
        ReOpenDialog(icon.SpecialSkillData);
        PlaceAbove(icon);
        // The tap that asks about another boon is the one for which the last one waits.
        waiting?.Stop();
        waiting = StartRoutine(CloseAtNextTap());
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        NowPauseLevelUpSkillDetail = null;
    }

    public void OnScroll(ScrollView scroll)
    {
        if (scroll.Velocity.Length() >= 1)
            CloseDialog();
    }

    /// <summary>At the ends of the row it stays on the screen.</summary>
    void PlaceAbove(PauseSpecialSkillIcon icon)
    {
        var (rect, upperLeft) = (Get<CanvasRect>()!, icon.Fruit.GetWorldCorners()[1]);
        Object.Position = new(icon.Position.X, upperLeft.Y);
        float room = (rect.Parent!.Size.X - rect.Size.X) / 2;
        Object.LocalPosition = Object.LocalPosition with { X = Math.Clamp(Object.LocalPosition.X, -room, room) };
    }

    IEnumerator<Wait> CloseAtNextTap()
    {
        // The tap that has opened it may still be there.
        while (Input.IsPointerReleased)
            yield return Wait.NextFrame;
        while (!Input.IsPointerReleased && !Input.IsPressed(GameKey.Back))
            yield return Wait.NextFrame;
        CloseDialog();
    }
}
