namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A page on the flat stage of the first world's last boss.</summary>
public abstract class FloorPage : Component
{
    protected const int World = 1, Floor = 101;

    /// <summary>What lies across the top of the floor.</summary>
    const float LidHeight = 2;

    public BattleUtility Hub;

    /// <summary>Nothing begins with tables that have mistakes.</summary>
    protected override void OnCreated() => Enabled = Hub.Object.IsActiveSelf = FreshTables.Take();

    /// <summary>Leads to <see cref="Begin"/>.</summary>
    protected void LoadFloor()
    {
        Hub.AwakeResourceCallback += () => Hub.Stage.CreateStageMap(World, Floor, World, StageKind.NormalStage, stage =>
        {
            Begin(stage!);
            var background = ((BattleStageManager)Hub.Stage).backgroundScroll;
            background.Show(BaseStageManager.StandardBackGround, background.SetSize);
        });
        Hub.AwakeResourceLoadStart();
    }

    /// <summary>The floor stands. Whoever moves the camera puts it in its place here.</summary>
    protected abstract void Begin(CreateStage.StageData stage);

    /// <summary>Where the arrow keys steer to.</summary>
    protected static Vector2 ReadKeys() => new(
        (Input.IsHeld(GameKey.Right) ? 1 : 0) - (Input.IsHeld(GameKey.Left) ? 1 : 0), (Input.IsHeld(GameKey.Up) ? 1 : 0) - (Input.IsHeld(GameKey.Down) ? 1 : 0));

    public Vector2 Ground(float x)
    {
        var stage = Hub.Stage.NormalCollider2D.Bounds;
        float top = stage.Max.Y - LidHeight;
        return Physics.Raycast(new(x, top), -Vector2.UnitY, top - stage.Min.Y, Layer.GroundLayerMask, out var ground) ? ground.Point : new(x, stage.Min.Y);
    }
}
