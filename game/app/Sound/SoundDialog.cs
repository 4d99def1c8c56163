namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Sets how loud music and effects are. It is heard at once and kept when the dialog closes.</summary>
public sealed class SoundDialog : CommonDialog
{
    [Field] VolumeSliders volumes;

    public override void OpenDialog()
    {
        base.OpenDialog();
        volumes.Load();
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        Save();
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused)
            Save();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            Save();
    }

    void Save()
    {
        if (Object.IsActive)
            VolumeSliders.SaveSound();
    }
}
