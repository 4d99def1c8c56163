namespace Tessaron.Battle.Stage;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The painted stage of a battle: its grounds, its water, and every question about them.</summary>
// To come: the box around all ground, the building of a floor and its gray.
public abstract class BaseStageManager : Component
{
    public const string StandardBackGround = "BattleBG_0001";

    public StageLoader stageLoader;
    public TileCollider normalCollider2D, platformCollider2D, notIgnore, waterCollider2D;
    public List<EnlargementRenderer> tilemapRendererList = [];

    protected int worldId = 1;

    /// <summary>The floor changes; what goes on when the screen is dark.</summary>
    public event Action<Action>? StartLoadStageCallback;

    public event Action? EndStageLoadCallback;

    public virtual int WorldId => worldId;

    public TileCollider NormalCollider2D => normalCollider2D;
    public TileCollider PlatformCollider2D => platformCollider2D;
    public TileCollider NotIgnore => notIgnore;
    public TileCollider WaterCollider2D => waterCollider2D;

    public bool IsFloorLoading { get; protected set; }

    /// <summary>In normal ground or in a platform.</summary>
    public bool IsIgnoreTouchingGround(Vector2 point) => Has(normalCollider2D, point) || Has(platformCollider2D, point);

    /// <summary>In ground that nothing passes.</summary>
    public bool IsNotIgnoreTouchingGround(Vector2 point) => Has(notIgnore, point);

    public bool IsTouchingGround(Vector2 point) => IsIgnoreTouchingGround(point) || IsNotIgnoreTouchingGround(point);

    /// <summary>In any ground but platforms.</summary>
    public bool IsTouchingGroundNonePlatform(Vector2 point) => Has(normalCollider2D, point) || Has(notIgnore, point);

    public bool IsTouchingWater(Collider collider) => waterCollider2D?.Touches(collider) == true;

    public Vector2 WorldColliderClosestPoint(Vector2 point) => point;

    /// <summary>Inside the box around all normal ground.</summary>
    public bool IsContainsWorldCollider(Vector2 point) => true;

    public bool IsContainsWorldCollider(Collider collider) => true;

    /// <summary>Where a ray crosses the edges of the box around all normal ground: at most four points.</summary>
    public void LineIntersectsWorldCollider(Vector2 startPoint, Vector2 vector, List<Vector2> found) => found.Clear();

    public TileType GetTileType(Collider? collider) => collider switch
    {
        null => TileType.NoHit,
        _ when collider.Object.Tag == "Gimmick" || collider == normalCollider2D => TileType.Normal,
        _ when collider == platformCollider2D => TileType.Platform,
        _ when collider == notIgnore => TileType.NotIgnore,
        _ => TileType.NoHit,
    };

    /// <summary>Time was slowed or stopped for others: the stage turns gray with them.</summary>
    public void AddGrayScale(object baseObject, TimeScaleData timeScaleData) { }

    public void RemoveGrayScale(object baseObject) { }

    public virtual void SetGray(float grayAmount) { }

    public void StartLoadStageCallbackMethod(Action action) => StartLoadStageCallback?.Invoke(action);

    public void EndStageLoadCallbackMethod() => EndStageLoadCallback?.Invoke();

    protected override void OnDestroyed()
    {
        StartLoadStageCallback = null;
        EndStageLoadCallback = null;
    }

    static bool Has(TileCollider? ground, Vector2 point) => ground?.Contains(point) == true;
}
