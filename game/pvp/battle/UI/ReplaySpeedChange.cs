namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Engine;

/// <summary>Lets a replay run up to three times as fast. It takes the same steps, only more of them in a second.</summary>
public sealed class ReplaySpeedChange : Component
{
    const int MaxSpeed = 3;

    [Field] BattleButton replaySpeedChangeButton;

    /// <summary>As many as it is fast.</summary>
    [Field] List<Image> arrowImageList;

    int replaySpeed = 1;

    public void ChangeReplaySpeed()
    {
        BattleUtility.I.Time.SetTimeScale(Object, replaySpeed);
        for (int i = 0; i < arrowImageList.Count; i++)
            arrowImageList[i].Object.IsActiveSelf = i < replaySpeed;
    }

    protected override void OnStarted()
    {
        replaySpeedChangeButton.SetClick(() =>
        {
            replaySpeed = replaySpeed % MaxSpeed + 1;
            ChangeReplaySpeed();
        });
        ChangeReplaySpeed();
    }

    /// <summary>Three times as many effects in a second would be 5 dB louder.</summary>
    protected override void OnFrame() => Audio.Mixer.SetVolume(SoundGroup.Se, 1 / MathF.Sqrt(Math.Max(BattleUtility.I.Time.TimeScale, 1)));

    protected override void OnDestroyed() => Audio.Mixer.SetVolume(SoundGroup.Se, 1);
}
