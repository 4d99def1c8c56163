namespace Tessaron.Battle.UI;

using Tessaron.Battle.Weapon;
using Tessaron.Engine;

/// <summary>How long a weapon still has to wait. When it is ready again, a ripple runs out from it.</summary>
public sealed class WeaponWaitGaugeController : Component
{
    [Field] Image weaponGauge;
    [Field] WorldFollower follower;
    [Field] Ripple ripple;
    [Field] Color gaugeColor = Color.White, rippleColor = Color.White;

    // Over the share of its time: its width as a factor, and its way from the first to the last radius.
    [Field] Curve rippleWidth, rippleRadius;

    // In canvas units.
    [Field] float rippleStartWidth = 4, rippleStartRadius = 20, rippleEndRadius = 40;

    [Field] float rippleEndTime = 0.3f;

    float rippleStopWatch = float.PositiveInfinity, waitRate = 1, lastTimeWaitRate = 1;

    public PlayerWeaponInformation? PlayerWeaponInformation { get; private set; }

    public void SetWeapom(PlayerWeaponInformation information)
    {
        PlayerWeaponInformation = information;
        information.Weapon!.WaitRateCallback += SetWaitRate;
        // Its picture sways beside the place where it is.
        follower.Target = information.Weapon.Object.GetBelow<WeaponLook>()?.Object ?? information.Weapon.Object;
        weaponGauge.Color = gaugeColor;
        weaponGauge.Enabled = ripple.Enabled = false;
        Object.IsActiveSelf = true;
    }

    protected override void OnAfterFrame()
    {
        if (PlayerWeaponInformation is not { IsHavePlayer: true })
        {
            Object.Destroy();
            return;
        }
        var hub = BattleUtility.I;
        Object.LocalScale = new(hub.DefaultCameraOrthographicSize / hub.MainCamera.Size);
        weaponGauge.FillAmount = waitRate;
        weaponGauge.Enabled = waitRate < 1;
        MoveRipple(hub.Time.DeltaTime);
    }

    /// <summary>One that never waits is always ready.</summary>
    void SetWaitRate(float rate) => waitRate = float.IsPositiveInfinity(rate) ? 1 : rate;

    void MoveRipple(float delta)
    {
        rippleStopWatch = waitRate >= 1 && lastTimeWaitRate < 1 ? 0 : rippleStopWatch + delta;
        lastTimeWaitRate = waitRate;
        ripple.Enabled = rippleStopWatch <= rippleEndTime;
        if (!ripple.Enabled)
            return;
        float share = rippleStopWatch / rippleEndTime;
        ripple.Width = rippleWidth.At(share) * rippleStartWidth;
        ripple.Radius = rippleStartRadius + rippleRadius.At(share) * (rippleEndRadius - rippleStartRadius);
        ripple.Color = rippleColor.WithAlpha(rippleColor.A * (1 - share));
    }
}
