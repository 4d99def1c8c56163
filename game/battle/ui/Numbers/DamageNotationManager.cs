/*
 * Turns hits, heals and misses into flying numbers in two steps: the public methods only queue
 * DamageNotationData, and the Show routine, begun in OnStarted, takes the entries out and puts
 * them on DamageNotation objects. On the way in, Add weighs the final damage against the target's
 * hit points to choose scale and movement. The objects stay in damageNotationList and are used
 * again, and TakeFree relies on that list running from the one shown longest ago to the latest.
 * What is queued before OnStarted waits until Show begins.
 */
namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The numbers that fly off whoever is hit or healed. The harder a hit was for its target, the larger and higher they fly.</summary>
public sealed class DamageNotationManager : Component
{
    public static readonly Color DefaultColor = Color.White;
    public static readonly Color FireColor = new ByteColor(255, 128, 0);
    public static readonly Color WaterColor = new ByteColor(0, 180, 255);
    public static readonly Color TreeColor = new ByteColor(0, 255, 0);
    public static readonly Color LightColor = new ByteColor(255, 255, 0);
    public static readonly Color DarkColor = new ByteColor(255, 0, 255);
    public static readonly Color PlayerDamageColor = new ByteColor(255, 0, 0);
    public static readonly Color RecoveryColor = new ByteColor(0, 255, 255);
    public static readonly Color PoisonColor = new ByteColor(150, 0, 255);

    /// <summary>
    /// Caps the objects kept in damageNotationList, hidden ones included; the queue has no such
    /// limit.
    /// </summary>
    public const int DamageNotationLimit = 50;

    /// <summary>Of the target's hit points: what takes less is small, what takes as much as the second is big.</summary>
    public const float DamageSmall = 0.2f, DamageBig = 0.4f;

    /// <summary>
    /// MediumSize is an index into the size arrays below, and misses use it too. MostNewInFrame
    /// limits the copies made in a frame, not the numbers shown: reused objects don't count towards
    /// it.
    /// </summary>
    const int MediumSize = 1, MostNewInFrame = 5;

    /// <summary>How clear numbers are that matter little.</summary>
    const float Pale = 0.45f;

    const float DamageRandomYMove = 0.25f;

    // Of small, medium and big hits.
    static readonly float[] damageScale = [0.55f, 0.7f, 0.85f], damageYMove = [0.5f, 0.8f, 1.1f], damageRandomXMove = [0.2f, 0.5f, 0.8f];

    readonly Queue<DamageNotationData> damageNotationDataList = [];

    /// <summary>The one shown last stands last.</summary>
    readonly List<DamageNotation> damageNotationList = [];

    [Field] DamageNotation damageNotation;

    /// <summary>
    /// Grows by one with each number shown, so that a later one gets a higher layer than those
    /// before it.
    /// </summary>
    int orderLayer = int.MinValue;

    /// <summary>Which hits on enemies matter little to whoever looks: their numbers are small and pale.</summary>
    [Derived] public Func<EnemyObject, DamageData, bool> IsFaint { get; set; } = static (_, _) => false;

    public void GenerateDamageNumber(PlayerObject playerObject, DamageData damageData)
    {
        // Passed on even for hits with an AttackRelay, so normal damage to the player is red
        // whatever its element.
        var color = damageData.DamageType switch
        {
            DamageType.Recovery => RecoveryColor,
            DamageType.Poison => PoisonColor,
            _ => PlayerDamageColor,
        };
        if (damageData.DamageType == DamageType.Miss)
            GenerateMissDisplay(playerObject.SeenCenter);
        else if (damageData is { DamageType: DamageType.NormalDamage, AttackRelay: { } hit })
            GenerateDamageNumber(hit, playerObject.SeenCenter, damageData.ValueSign, playerObject.MaxHitPoint, color);
        else
            GenerateDamageNumber(damageData.Value, playerObject.SeenCenter, color, damageData.ValueSign, playerObject.MaxHitPoint);
    }

    public void GenerateDamageNumber(EnemyObject enemyObject, DamageData damageData)
    {
        // Infinity turns any finite damage into a share of 0, so Add picks the smallest size for a
        // faint hit. A faint miss only gets pale, since AddMiss asks for no hit points and keeps
        // the medium size.
        var (alpha, maxHp) = IsFaint(enemyObject, damageData) ? (Pale, float.PositiveInfinity) : (1, enemyObject.MaxHitPoint);
        // What fits none of these cases, such as recovery or normal damage without an AttackRelay,
        // queues nothing for an enemy.
        if (damageData.DamageType == DamageType.Miss)
            AddMiss(enemyObject.SeenCenter, DefaultColor.WithAlpha(alpha));
        else if (damageData is { DamageType: DamageType.NormalDamage, AttackRelay: { } hit })
            GenerateDamageNumber(hit, enemyObject.SeenCenter, ValueSign.None, maxHp, GetAttrabuteColor(hit.Attribute).WithAlpha(alpha));
        else if (damageData.DamageType == DamageType.Poison)
            GenerateDamageNumber(damageData.Value, enemyObject.SeenCenter, PoisonColor.WithAlpha(alpha), ValueSign.None, maxHp);
    }

    /// <summary>Counts from the bare damage to what elements and banes made of it.</summary>
    /// <param name="color">That of the hit's element when null.</param>
    public void GenerateDamageNumber(AttackRelay attackRelay, Vector2 position, ValueSign valueSign, float maxHp, Color? color = null) =>
        Add(attackRelay.MeritBeforeDamage, attackRelay.MeritAfterDamage, position, color ?? GetAttrabuteColor(attackRelay.Attribute), valueSign, maxHp);

    public void GenerateDamageNumber(int damage, Vector2 position, Color color, ValueSign valueSign, float maxHp)
    {
        // A plain 0 is dropped here, while the overload for an AttackRelay calls Add without this
        // test and can show a 0.
        if (damage != 0)
            Add(damage, damage, position, color, valueSign, maxHp);
    }

    public void GenerateMissDisplay(Vector2 position) => AddMiss(position, DefaultColor);

    public static Color GetAttrabuteColor(Attribute attribute) => attribute switch
    {
        Attribute.Fire => FireColor,
        Attribute.Water => WaterColor,
        Attribute.Tree => TreeColor,
        Attribute.Light => LightColor,
        Attribute.Dark => DarkColor,
        _ => DefaultColor,
    };

    /// <summary>
    /// The index runs from 0 for small to 2 for big: 1 gives 0.8 give or take 0.25, so 0.55 to
    /// 1.05.
    /// </summary>
    public static float GetDamageYMove(int index) => damageYMove[index] + RandomGenerator.Global.Range(-DamageRandomYMove, DamageRandomYMove);

    /// <summary>Also those that wait.</summary>
    public void AllHide()
    {
        // The layers can start over because all numbers are hidden below; one left visible would
        // keep a higher layer than those that follow.
        orderLayer = int.MinValue;
        damageNotationDataList.Clear();
        // Hidden objects stay in the list, where TakeFree finds them again.
        foreach (var shown in damageNotationList)
            shown.Object.IsActiveSelf = false;
    }

    protected override void OnStarted() => StartRoutine(Show());

    void AddMiss(Vector2 position, Color color) =>
        damageNotationDataList.Enqueue(new(0, 0, ValueSign.None, damageScale[MediumSize], position, GetMove(MediumSize), color, IsMiss: true));

    void Add(int start, int end, Vector2 position, Color color, ValueSign valueSign, float maxHp)
    {
        // The end value counts, not the start. Of 300 hit points, 30 is 0.1 and small, 90 is 0.3
        // and medium, 150 is 0.5 and big.
        int size = (end / maxHp) switch
        {
            >= DamageBig => 2,
            >= DamageSmall => MediumSize,
            _ => 0,
        };
        damageNotationDataList.Enqueue(new(start, end, valueSign, damageScale[size], position, GetMove(size), color));
    }

    static Vector2 GetMove(int size) => new(RandomGenerator.Global.Range(-damageRandomXMove[size], damageRandomXMove[size]), GetDamageYMove(size));

    /// <summary>Many hits at once are spread over some frames.</summary>
    IEnumerator<Wait> Show()
    {
        while (true)
        {
            // The count is tested before TryDequeue, as the other order would take out an entry
            // and then lose it. Twelve entries need three frames, with 5, 5 and 2 copies, if no
            // object gets free meanwhile.
            for (int made = 0; made < MostNewInFrame && damageNotationDataList.TryDequeue(out var data);)
            {
                var free = TakeFree(ref made);
                // A reused object goes to the end as well, which keeps the list in the order of
                // showing.
                damageNotationList.Add(free);
                free.SetOrderLayer(orderLayer++);
                free.SetData(data);
                free.StandClear(damageNotationList);
            }
            yield return Wait.NextFrame;
        }
    }

    /// <summary>When there are enough, the one that has been shown longest gives way.</summary>
    DamageNotation TakeFree(ref int made)
    {
        int index = damageNotationList.FindIndex(static shown => !shown.Object.IsActiveSelf);
        if (index < 0 && damageNotationList.Count < DamageNotationLimit)
        {
            made++;
            return damageNotation.Object.Copy(Object).Get<DamageNotation>()!;
        }
        // No hidden object and no room for a copy: the -1 of FindIndex becomes 0, the head of the
        // list.
        index = Math.Max(index, 0);
        var taken = damageNotationList[index];
        // Show adds it again at the end, so without this it would stand in the list twice.
        damageNotationList.RemoveAt(index);
        return taken;
    }
}
