/*
 * Lets a recovery item appear every two or three waves at one of the places collected from the
 * map. Initialize stores the generator and draws the first wave, SetAppearancePosition fills the
 * list, and StartWave does the rest.
 */
namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Item;
using Tessaron.Define.Battle;

/// <summary>Every few waves it lets strength for knacks loose.</summary>
public class PvpTechnicalAttackPointRecoveryManager : GimmickObject
{
    /// <summary>From the first number up to, but without, the second one.</summary>
    static readonly (int Min, int Max) waveInterval = (2, 4);

    readonly List<Vector2> appearancePositionList = [];
    BattleRandom random = new();
    Func<TechnicalAttackRecoveryObject>? generateItemObject;
    /// <summary>
    /// The earliest wave that brings an item.
    /// </summary>
    int nextWave;

    public override GimmickType GimmickType => GimmickType.TechnicalAttackPointItemAppearance;

    public void Initialize(Func<TechnicalAttackRecoveryObject> generateItemObject, BattleRandom random)
    {
        (this.generateItemObject, this.random) = (generateItemObject, random);
        nextWave = random.Range(waveInterval.Min, waveInterval.Max);
    }

    public void SetAppearancePosition(Vector2 position) => appearancePositionList.Add(position);

    public void ClearPosition() => appearancePositionList.Clear();

    public void StartWave(int wave)
    {
        // The null test also covers calls before Initialize and after destruction.
        if (wave < nextWave || generateItemObject == null)
            return;
        // Counts on from the wave that was due, not from the current one: due at 2 with a draw of
        // 3 gives 5.
        nextWave += random.Range(waveInterval.Min, waveInterval.Max);
        // A map without places uses the origin, which stays in the list until ClearPosition.
        if (appearancePositionList.Count == 0)
            appearancePositionList.Add(Vector2.Zero);
        var item = generateItemObject();
        item.Position = random.Select(appearancePositionList);
        item.Object.Place.Jump();
        item.SetStatus(new(random));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        generateItemObject = null;
    }
}
