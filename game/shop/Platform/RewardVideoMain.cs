namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Plays rewarded videos, one at a time.</summary>
public sealed class RewardVideoMain : Component
{
    public bool IsPlayingVideo { get; private set; }

    public void PlayVideo(Action? completed, Action? failed)
    {
        if (IsPlayingVideo)
            failed?.Invoke();
        else
            _ = Play(completed, failed);
    }

    async Task Play(Action? completed, Action? failed)
    {
        bool isEarned = false;
        IsPlayingVideo = true;
        try
        {
            if (await Services.Videos.Request(""))
                await Services.Videos.Show(() => isEarned = true);
        }
        finally
        {
            IsPlayingVideo = false;
        }
        (isEarned ? completed : failed)?.Invoke();
    }
}
