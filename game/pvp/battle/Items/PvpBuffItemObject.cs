/*
 * Moves a buff item by its own velocity and gives its effect to the first hero who touches it.
 * SetItemData starts the flight and puts a handler on the notice; each fixed step adds gravity and
 * moves the item, while contacts with the ground and walls go through Bounce. A touch leads by way
 * of OnPlayerEnter to ReflectOnPlayer, which applies the effect and destroys the item.
 */
namespace Tessaron.Pvp.Item;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Item;
using Tessaron.Battle.Player;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A bun that rolls and never rests, for whoever gets it first.</summary>
public class PvpBuffItemObject : ItemObject, IPvpMode
{
    /// <summary>
    /// Units a second. The sideways limit applies from the first bounce on; the firing speed itself
    /// isn't limited.
    /// </summary>
    const float MaxSpeedX = 2.5f, BoundMinSpeed = 4;

    public SpriteRenderer spriteRenderer;

    /// <summary>Feels the heroes.</summary>
    public Notice notice;

    /// <summary>
    /// Filled anew at each contact, to spare a list every time.
    /// </summary>
    readonly List<ContactPoint> contactPoints = [];
    readonly Comparison<ContactPoint> nearestFirst;
    readonly Action<Collider> onPlayerEnter;
    ItemData? itemData;
    Vector2 velocity;

    public PvpBuffItemObject()
    {
        nearestFirst = (a, b) => Vector2.DistanceSquared(a.Point, Position).CompareTo(Vector2.DistanceSquared(b.Point, Position));
        onPlayerEnter = OnPlayerEnter;
    }

    /// <summary>
    /// Doesn't restrict who can pick the item up; ReflectOnPlayer never asks for it.
    /// </summary>
    [Derived] public MemberType MemberType { get; set; } = MemberType.None;

    public ItemKind ItemKind { get; private set; }

    /// <param name="firing">Units a second.</param>
    public void SetItemData(ItemKind itemKind, MemberType memberType, Vector2 firing)
    {
        (ItemKind, MemberType, velocity) = (itemKind, memberType, firing);
        spriteRenderer.Object.Place.MovesInSteps = true;
        itemData = BattleUtility.I.GetItemData(itemKind);
        notice.PutOnTriggerEnter(onPlayerEnter);
        // Without data or an icon name the sprite stays as it was, but the item still flies and
        // works.
        if (itemData?.IconName is not { Length: > 0 } icon)
            return;
        BattleUtility.I.LoadItemIcon(icon, () =>
        {
            // By then it may be something else.
            if (itemData?.IconName == icon)
                spriteRenderer.Sprite = BattleUtility.I.GetAssetBundleSprite(icon);
        });
    }

    public void SetMemberType(MemberType type) => MemberType = type;

    public override void ObjectFixedUpdate()
    {
        float delta = BattleUtility.I.Time.DeltaTime;
        // One full turn for each unit travelled: a quarter of a unit to the right turns it by -90
        // degrees.
        spriteRenderer.Object.Rotation = Position.X * -360;
        velocity.Y += BattleUtility.Gravity * delta;
        Position += velocity * delta;
    }

    public override void ReflectOnPlayer(PlayerObject playerObject)
    {
        BattleUtility.I.Effect.GetEffect(EffectType.LifeStealEffect, playerObject.SeenFeet);
        ReflectOnPlayerByItemKind(playerObject, ItemKind);
        Destroy();
    }

    public override void ContentClear()
    {
        base.ContentClear();
        notice.Clear();
        (MemberType, velocity) = (MemberType.None, Vector2.Zero);
    }

    protected override void OnContactEnter(Contact contact) => Bounce(contact);

    protected override void OnContactStay(Contact contact) => Bounce(contact);

    void OnPlayerEnter(Collider other)
    {
        if (other.Object.Tag == "Player" && BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is PlayerObject player)
            ReflectOnPlayer(player);
    }

    /// <summary>It leaves the ground as fast as it came, and never slower than it needs for the next hop.</summary>
    void Bounce(Contact contact)
    {
        contact.GetPoints(contactPoints);
        if (contactPoints.Count == 0)
            return;
        StableSort.Sort(contactPoints, nearestFirst);
        // It is already leaving the surface or sliding along it. Without this test a lasting
        // contact would turn it back into the ground.
        if (BattleUtility.GetVectorDot(velocity, contactPoints[0].Normal) >= 0)
            return;
        float delta = BattleUtility.I.Time.DeltaTime;
        // Takes back the step that led into the surface; the last line makes it again at the new
        // velocity.
        Position -= velocity * delta;
        // Mirrors the way it came at the normal. In degrees: falling at -45 onto ground with
        // normal 90, the reverse is 135, and 180 - 135 = 45 leads up and onward at the same speed.
        velocity = BattleUtility.GetVector(2 * BattleUtility.GetAngle(contactPoints[0].Normal) - BattleUtility.GetAngle(-velocity)) * velocity.Length();
        // A point above stops the climb. A point below lifts a slow rebound to the minimum, so 3
        // becomes 4 while 6 stays.
        foreach (var point in contactPoints)
            if (point.Point.Y > Position.Y)
                velocity.Y = 0;
            else if (point.Point.Y < Position.Y && velocity.Y is >= 0 and < BoundMinSpeed)
                velocity.Y = BoundMinSpeed;
        velocity.X = Math.Clamp(velocity.X, -MaxSpeedX, MaxSpeedX);
        Position += velocity * delta;
    }
}
