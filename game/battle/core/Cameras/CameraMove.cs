namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Keeps the battle's camera on whom it follows, inside the stage.</summary>
// To come: following with a look ahead, changing the focus, shaking and flashing.
public class CameraMove : Component
{
    protected PlayerObject? playerObject;

    public EnemyObject? FocusEnemy { get; protected set; }

    /// <summary>From 0 at the start of a change of focus to 1 at its end.</summary>
    public float ChangeTargetProgress => 1;

    public void Initialize(PlayerObject playerObject, CameraFocusTarget cameraFocusTarget) => SetPlayerObject(playerObject);

    public void SetPlayerObject(PlayerObject playerObject) => this.playerObject = playerObject;

    public void ChangeFocusToPlayer(PlayerObject playerObject, CameraFocusTarget cameraFocusTarget, Action? changeFocusCallback) =>
        SetPlayerObject(playerObject);

    public void ChangeFocusToPlayer(CameraFocusTarget cameraFocusTarget, Action? changeFocusCallback) { }

    public void ChangeFocusToEnemy(EnemyObject focusEnemy) => FocusEnemy = focusEnemy;

    /// <param name="shakeRange">The largest way to each side.</param>
    public void SetShake(float shakeTimer, Vector2 shakeRange) { }

    /// <summary>A white screen for so many seconds of the game.</summary>
    public void Flash(float timer) { }
}
