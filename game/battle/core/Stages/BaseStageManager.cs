namespace Tessaron.Battle.Stage;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The painted stage of a battle: its grounds, its water, and every question about them.</summary>
public class BaseStageManager : Component
{
    public const string StandardBackGround = "BattleBG_0001";

    public StageLoader stageLoader;
    public TileCollider normalCollider2D, platformCollider2D, notIgnore, waterCollider2D;
    public List<EnlargementRenderer> tilemapRendererList = [];

    protected int worldId = 1;

    readonly SlotTable<TimeScaleData> timeScaleDataList = new();

    /// <summary>The floor changes; what goes on when the screen is dark.</summary>
    public event Action<Action>? StartLoadStageCallback;

    public event Action? EndStageLoadCallback;

    public virtual int WorldId => worldId;

    public TileCollider NormalCollider2D => normalCollider2D;
    public TileCollider PlatformCollider2D => platformCollider2D;
    public TileCollider NotIgnore => notIgnore;
    public TileCollider WaterCollider2D => waterCollider2D;

    public bool IsFloorLoading { get; protected set; }

    /// <summary>Of the set of chips with which the floor is painted.</summary>
    public int PictureNumber { get; internal set; } = 1;

    /// <summary>In normal ground or in a platform.</summary>
    public bool IsIgnoreTouchingGround(Vector2 point) => Has(normalCollider2D, point) || Has(platformCollider2D, point);

    /// <summary>In ground that nothing passes.</summary>
    public bool IsNotIgnoreTouchingGround(Vector2 point) => Has(notIgnore, point);

    public bool IsTouchingGround(Vector2 point) => IsIgnoreTouchingGround(point) || IsNotIgnoreTouchingGround(point);

    /// <summary>In any ground but platforms.</summary>
    public bool IsTouchingGroundNonePlatform(Vector2 point) => Has(normalCollider2D, point) || Has(notIgnore, point);

    public bool IsTouchingWater(Collider collider) => waterCollider2D?.Touches(collider) == true;

    /// <summary>On the outline of the normal ground.</summary>
    public Vector2 WorldColliderClosestPoint(Vector2 point) => normalCollider2D?.ClosestPoint(point) ?? point;

    /// <summary>Inside the box around all normal ground.</summary>
    public bool IsContainsWorldCollider(Vector2 point) => normalCollider2D?.Bounds.Contains(point) ?? true;

    public bool IsContainsWorldCollider(Collider collider) =>
        normalCollider2D is not { HasShape: true } ground || ground.Bounds.Overlaps(collider.Bounds);

    /// <summary>Where a ray crosses the edges of the box around all normal ground: at most four points.</summary>
    public void LineIntersectsWorldCollider(Vector2 startPoint, Vector2 vector, List<Vector2> found)
    {
        found.Clear();
        var direction = vector.Normalized();
        if (normalCollider2D?.Bounds is not { } box || direction == Vector2.Zero)
            return;
        float endX = direction.X >= 0 ? box.Max.X : box.Min.X;
        var end = new Vector2(endX, startPoint.Y + direction.Y * Math.Abs((endX - startPoint.X) / direction.X));
        ReadOnlySpan<Vector2> corners = [box.Min, new(box.Max.X, box.Min.Y), box.Max, new(box.Min.X, box.Max.Y), box.Min];
        for (int i = 0; i < 4; i++)
            if (LineIntersects((corners[i], corners[i + 1]), (startPoint, end)) is { } crossing)
                found.Add(crossing);
    }

    /// <summary>Where two lines between two points each meet.</summary>
    public static Vector2? LineIntersects((Vector2 Start, Vector2 End) line1, (Vector2 Start, Vector2 End) line2)
    {
        Vector2 way1 = line1.End - line1.Start, way2 = line2.End - line2.Start, gap = line2.Start - line1.Start;
        float d = BattleUtility.GetVectorCross(way1, way2);
        if (d == 0)
            return null;
        float share = (way2.Y * gap.X - way2.X * gap.Y) / d;
        if (!(share >= 0 && share <= 1))
            return null;
        var point = line1.Start + way1 * share;
        return IsBetween(point.X, line2.Start.X, line2.End.X) || IsBetween(point.Y, line2.Start.Y, line2.End.Y) ? point : null;
    }

    public TileType GetTileType(Collider? collider) => collider switch
    {
        null => TileType.NoHit,
        _ when collider.Object.Tag == "Gimmick" || collider == normalCollider2D => TileType.Normal,
        _ when collider == platformCollider2D => TileType.Platform,
        _ when collider == notIgnore => TileType.NotIgnore,
        _ => TileType.NoHit,
    };

    /// <summary>Whether it stops what flies into it. What comes from below passes one-way platforms.</summary>
    /// <param name="isWallIgnore">Then only that stops it which nothing passes.</param>
    public bool IsWall(Collider collider, bool isWallIgnore, bool isRising = false) => GetTileType(collider) switch
    {
        TileType.Normal or TileType.MagicPlatfrom => !isWallIgnore && !collider.IsTrigger,
        TileType.Platform => !isWallIgnore && !(isRising && platformCollider2D.IsOneWay),
        TileType.NotIgnore => true,
        _ => false,
    };

    /// <summary>Time was slowed or stopped for others: the stage turns gray with them.</summary>
    public void AddGrayScale(object baseObject, TimeScaleData timeScaleData)
    {
        timeScaleDataList[baseObject] = timeScaleData;
        SetGray();
    }

    public void RemoveGrayScale(object baseObject)
    {
        timeScaleDataList.Remove(baseObject);
        SetGray();
    }

    public virtual void SetGray(float grayAmount)
    {
        foreach (var renderer in tilemapRendererList)
            renderer.GrayAmount = grayAmount;
    }

    /// <summary>Paints a floor and hands out its file when its ground carries; null, with a line in the log, if there is no such floor.</summary>
    public void CreateStageMap(int worldNumber, int stageNumber, int spriteNumber, StageKind stageType, Action<StageData?> completed)
    {
        bool isResources = BattleUtility.I.IsResources;
        stageLoader.LoadStageData(worldNumber, stageNumber, Build, stageType, isResources);

        void Build(StageData? stageData)
        {
            if (stageData == null)
            {
                completed(null);
                return;
            }
            stageLoader.ClearTileMap();
            PictureNumber = spriteNumber;
            stageLoader.CreateStageMap(spriteNumber, stageData.TileMapList, () => completed(HasGround(stageNumber) ? stageData : null), isResources);
        }
    }

    public void StartLoadStageCallbackMethod(Action action) => StartLoadStageCallback?.Invoke(action);

    public void EndStageLoadCallbackMethod() => EndStageLoadCallback?.Invoke();

    protected override void OnDestroyed()
    {
        StartLoadStageCallback = null;
        EndStageLoadCallback = null;
    }

    /// <summary>A floor that can't be built must not keep the player in the dark.</summary>
    protected static void GiveUp()
    {
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        Director.I.Dialog.OpenDialog(Text(2), Text(17), "OK", () =>
            Director.I.Fade.FadeOut(() => BattleUtility.I.ChangeScene(SceneName.MainMenu), FadeManager.FadeTime, isMark: true));

        static string Text(int index) => Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", index);
    }

    /// <summary>Everything that moves counts on ground, and on the box around it.</summary>
    bool HasGround(int stageNumber)
    {
        foreach (var ground in (TileCollider[])[normalCollider2D, platformCollider2D, notIgnore, waterCollider2D])
            ground.TakeUpChanges();
        if (!normalCollider2D.HasShape)
            Log.Error($"Map {stageNumber} of world {worldId} has no ground.");
        return normalCollider2D.HasShape;
    }

    /// <summary>Whoever slows time most colours the stage.</summary>
    void SetGray()
    {
        TimeScaleData? slowest = null;
        foreach (var (_, request) in timeScaleDataList)
            if (slowest == null || request.TimeScale < slowest.TimeScale)
                slowest = request;
        SetGray(slowest?.GrayScale ?? 0);
    }

    static bool IsBetween(float value, float a, float b) => value >= Math.Min(a, b) && value <= Math.Max(a, b);

    static bool Has(TileCollider? ground, Vector2 point) => ground?.Contains(point) == true;
}
