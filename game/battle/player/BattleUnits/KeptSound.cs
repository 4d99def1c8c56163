namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A sound that its unit can cut off, or that goes on as long as the unit does.</summary>
sealed class KeptSound
{
    readonly Action forget;
    SoundPlayer? player;

    public KeptSound() => forget = () => player = null;

    public void Play(SeDefine seDefine, SceneObject place, bool isLoop)
    {
        player = BattleUtility.I.Sound.PlaySe3D(seDefine, place, isLoop: isLoop);
        player?.SetStopCallback(forget);
    }

    public void Stop() => player?.Stop();

    /// <summary>To be called in each frame: it is silent while the battle stands still.</summary>
    public void PauseWithBattle()
    {
        if (player == null || player.IsPause == BattleUtility.I.Time.IsStop)
            return;
        if (player.IsPause)
            player.UnPause();
        else
            player.Pause();
    }
}
