namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A page on a floor of the first world.</summary>
public abstract class FloorPage : Component
{
    protected const int World = 1;

    public BattleUtility Hub;

    protected virtual int Floor => 11;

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

    protected Vector2 Ground(float x)
    {
        float foot = Hub.Stage.NormalCollider2D.Bounds.Min.Y;
        return Physics.Raycast(new(x, foot + 4), -Vector2.UnitY, 4, Layer.GroundLayerMask, out var ground) ? ground.Point : new(x, foot);
    }
}
