namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Points from the edge of the screen to an enemy beyond it.</summary>
public class EnemyPositionTag : BaseReuseObject
{
    static readonly Color enemyArrowColor = new ByteColor(255, 26, 64), enemyBossArrowColor = new ByteColor(255, 140, 26);

    const float ArrowLocalPosition = 22, ScreenDistance = 75, UsualScale = 0.7f;

    /// <summary>Of a mark at full size, in world units.</summary>
    const float Width = 0.6f;

    /// <summary>Seconds in which it makes room, or comes back.</summary>
    const float FadeTime = 0.15f;

    [Field] Image enemyIconImage, arrowImage;
    [Field] Sprite enemyIconSprite, enemyBossIconSprite;

    CameraMove? cameraMove;
    bool isEnabled;
    float alpha = 1;

    public EnemyObject? EnemyObject { get; private set; }

    /// <summary>What it takes up on the screen in world units: the mark, or whom it would point to if that one is in sight. Null for neither.</summary>
    public Rect? Shape { get; private set; }

    /// <summary>Whether it points to somebody out of sight.</summary>
    public bool IsPointing => enemyIconImage.Enabled;

    /// <summary>Whether something lies in its place that matters more.</summary>
    public bool IsYielding { get; private set; }

    protected CameraMove? CameraMove => cameraMove;
    protected Color ArrowColor { set => arrowImage.Color = value; }

    /// <summary>How far it stays away from the edges.</summary>
    public float TagScreenDistance => Object.LocalScale.X * ScreenDistance;

    public void Initialize(CameraMove cameraMove) => this.cameraMove = cameraMove;

    public override void ContentClear() => (EnemyObject, Shape) = (null, null);

    public void Yield(bool isYielding)
    {
        IsYielding = isYielding;
        float way = Time.UnscaledDelta / FadeTime;
        alpha = Math.Clamp(alpha + (isYielding ? -way : way), 0, 1);
        enemyIconImage.Color = enemyIconImage.Color.WithAlpha(alpha);
        arrowImage.Color = arrowImage.Color.WithAlpha(alpha);
    }

    public virtual void SetEnemy(EnemyObject enemy)
    {
        EnemyObject = enemy;
        bool isBoss = enemy.IsStageBoss;
        enemyIconImage.Sprite = isBoss ? enemyBossIconSprite : enemyIconSprite;
        enemyIconImage.SetNativeSize();
        arrowImage.Color = isBoss ? enemyBossArrowColor : enemyArrowColor;
        Object.LocalScale = new(isBoss ? 1 : UsualScale);
        Object.SiblingIndex = isBoss ? int.MaxValue : 0;
    }

    public void SetEnable(bool isEnabled)
    {
        this.isEnabled = isEnabled;
        Show(isEnabled);
    }

    public virtual void ObjectUpdate()
    {
        if (!EnemyObject.IsAlive())
        {
            (Object.IsActiveSelf, Shape) = (false, null);
            return;
        }
        PointTo(EnemyObject.DrawnCenter, EnemyObject.PolygonCollider2D.GetRect().Size);
    }

    /// <param name="drawnCenter">Where it is drawn, in the battle's field.</param>
    protected void PointTo(Vector2 drawnCenter, Vector2 body)
    {
        var view = BattleUtility.I.ScreenRectToWorldPosition;
        var eye = cameraMove?.Position ?? view.Center;
        // Both as they are drawn, or the tag would tremble.
        var camera = BattleUtility.I.MainCamera;
        var center = drawnCenter + camera.Position - camera.Object.Place.Drawn.Origin;
        bool isSeen = MathF.Abs(center.X - eye.X) < (view.Width + body.X) / 2 && MathF.Abs(center.Y - eye.Y) < (view.Height + body.Y) / 2;
        Show(isEnabled && !isSeen);
        if (isSeen)
        {
            Shape = Around(center, body);
            return;
        }
        var room = Get<CanvasRect>()!.Parent!.Rect;
        float distance = TagScreenDistance;
        var place = Get<CanvasRect>()!.Parent!.FromScreen(camera.ToScreen(center));
        Object.LocalPosition = new(Keep(place.X, room.X + distance, room.Right - distance), Keep(place.Y, room.Y + distance, room.Top - distance));
        var direction = (place - Object.LocalPosition).Normalized();
        arrowImage.Object.LocalPosition = direction * ArrowLocalPosition;
        arrowImage.Object.LocalRotation = BattleUtility.GetAngle(direction) - 90;
        Shape = Around(Position, new(Width * Object.LocalScale.X));
    }

    protected void Show(bool isShown)
    {
        enemyIconImage.Enabled = arrowImage.Enabled = isShown;
        Shape = null;
    }

    static Rect Around(Vector2 center, Vector2 size) => Rect.FromCorners(center - size / 2, center + size / 2);

    /// <summary>In a tiny window there may be no room between the margins.</summary>
    static float Keep(float place, float from, float to) => from < to ? Math.Clamp(place, from, to) : (from + to) / 2;
}
