namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Marks the enemy that the hero's weapons would strike now, where it is seen.</summary>
public sealed class EnemyTargetting : Component
{
    /// <summary>Degrees a second.</summary>
    const float TurningSpeed = 100;

    /// <summary>In a crowd the mark may change ten times a second.</summary>
    const float SoundInterval = .25f;

    /// <summary>So much nearer counts the one that is marked: between two at the hero's sides the mark would jump to and fro.</summary>
    const float Advantage = 0.1f;

    [Field] Image targetImage;
    [Field] WorldFollower follower;

    /// <summary>Its size since it has found this one. At the second key it is clear.</summary>
    [Field] Curve animationCurve;

    Func<Vector2, float, ISoldierUnit?> searchUnitLocalMethod = static (_, _) => null;
    Reference<Vector2> playerPosition = new();
    Reference<float> characterWeaponDistance = new();
    IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList = [];
    ISoldierUnit? targetingEnemy;
    float targettingStopWatch;
    double soundTime = double.NegativeInfinity;

    public void Initialize(
        Func<Vector2, float, ISoldierUnit?> searchUnit, Reference<Vector2> playerPosition, Reference<float> characterWeaponDistance,
        IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList)
    {
        (searchUnitLocalMethod, this.playerPosition) = (searchUnit, playerPosition);
        (this.characterWeaponDistance, this.playerWeaponInformationList) = (characterWeaponDistance, playerWeaponInformationList);
    }

    protected override void OnAfterFrame()
    {
        var hub = BattleUtility.I;
        if (hub.Time.IsStop)
            return;
        var way = targetingEnemy is { IsAlive: true } marked ? marked.Center - playerPosition : Vector2.Zero;
        var found = searchUnitLocalMethod(playerPosition + way.Normalized() * Advantage, FindRange());
        if (found != targetingEnemy)
            Begin(found);
        targetImage.Enabled = found != null;
        if (found == null)
            return;
        float delta = hub.Time.DeltaTime;
        targettingStopWatch += delta;
        follower.Offset = found.Center - found.Collider.Object.Position;
        targetImage.Object.LocalRotation += delta * TurningSpeed;
        targetImage.Object.LocalScale = new(hub.DefaultCameraOrthographicSize / hub.MainCamera.Size * animationCurve.At(targettingStopWatch));
        targetImage.Color = Color.White.WithAlpha(Math.Min(targettingStopWatch / animationCurve.Keys[1].Time, 1));
    }

    void Begin(ISoldierUnit? target)
    {
        targetingEnemy = target;
        targettingStopWatch = 0;
        if (target == null)
            return;
        follower.Target = target.Collider.Object;
        if (Time.RealNow - soundTime < SoundInterval)
            return;
        soundTime = Time.RealNow;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.TargettingSound, target.Collider.Object);
    }

    /// <summary>That of the weapon that reaches farthest.</summary>
    float FindRange()
    {
        using var glance = new Glance();
        float range = characterWeaponDistance;
        for (int i = 0; i < playerWeaponInformationList.Count; i++)
            range = Math.Max(range, playerWeaponInformationList[i].Weapon?.Distance ?? 0);
        return range;
    }
}
