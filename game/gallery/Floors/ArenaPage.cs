namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle.Weapon;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A hero on a level floor, for whoever measures fights: he brings the weapons and the foes, and steers all of them.</summary>
public sealed class ArenaPage : HeroPage
{
    /// <summary>Foes have so many times their life, so that they stand all that is tried on them.</summary>
    public const float FoeLife = 10_000;

    static readonly TileShape plank = TileShape.FromPixels([new(0, 63), new(0, 64), new(64, 64), new(64, 63)], 64);
    static readonly TileShape block = TileShape.FromPixels([new(0, 0), new(0, 64), new(64, 64), new(64, 0)], 64);

    /// <summary>Before each step of the fight.</summary>
    public event Action? Stepping;

    /// <summary>Where the hero wants to go.</summary>
    public Vector2 Way { get; set; }

    /// <summary>Begins with the arena; the hero stands on the ground in the middle.</summary>
    public static ArenaPage Open()
    {
        var loading = Scene.Load("Arena");
        while (!loading.IsCompleted)
            GameLoop.RunFrame();
        var arena = Scene.Find<ArenaPage>()!;
        while (!arena.IsReady)
            GameLoop.RunFrame();
        return arena;
    }

    /// <summary>A platform whose upper edge lies so many cells above the ground.</summary>
    /// <param name="from">Its ends, seen from the middle.</param>
    public void LayPlatform(float from, float to, int cells)
    {
        var map = Hub.Stage.PlatformCollider2D.Get<TileMap>()!;
        int row = (int)MathF.Round(Ground(0).Y / StageMapCompiler.CellSize) + cells - 1;
        for (int x = (int)MathF.Floor(from / StageMapCompiler.CellSize); x < to / StageMapCompiler.CellSize; x++)
            map[x, row] = new("", null, plank);
    }

    /// <summary>Walls so far to both sides of the middle and so many cells high.</summary>
    public void BuildWalls(float distance, int cells)
    {
        var map = Hub.Stage.NormalCollider2D.Get<TileMap>()!;
        int row = (int)MathF.Round(Ground(0).Y / StageMapCompiler.CellSize);
        foreach (float x in (float[])[-distance, distance])
            for (int y = 0; y < cells; y++)
                map[(int)MathF.Floor(x / StageMapCompiler.CellSize), row + y] = new("", null, block);
    }

    public void ClearPlatforms() => Hub.Stage.PlatformCollider2D.Get<TileMap>()!.Clear();

    protected override void OnStarted()
    {
        Initialize(new PlayerWeaponDeckManager(), new());
        Hero.MoveVector = new(() => Way);
        LetFight(new() { FloorType = StageFloorType.Normal, RateHp = FoeLife, RateAttack = 1, RateDefense = 1 });
        LoadFloor();
    }

    protected override void OnStep()
    {
        if (!IsReady)
            return;
        Stepping?.Invoke();
        StepFight();
    }

    protected override void Begin(StageData stage) => Enter(Ground(0));
}
