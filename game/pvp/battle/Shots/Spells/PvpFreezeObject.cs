namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A beam of frost in the colour of its side. Only boulders of the other side hold it up.</summary>
public sealed class PvpFreezeObject : FreezeObject, IPvpAiRecognitionObject, IPvpWatched
{
    /// <summary>The beam's pictures in turn when the other side sends it.</summary>
    public List<Sprite> blueSpriteList = [];

    [Derived] public WatchPlayerType WatchPlayerType { get; set; }

    public override Vector2 AttackVelocity => BattleUtility.GetVector(Object.Rotation);

    /// <summary>Weapons send the widest beams, so theirs show whose they are, too.</summary>
    protected override bool IsChangeColor => true;

    protected override string ColorName => this.SideColor();
    protected override List<Sprite> ColorSpriteList => this.IsWatched() ? redSpriteList : blueSpriteList;

    bool IPvpAiRecognitionObject.IsActive => boxCollider2D.Enabled;
    bool IPvpAiRecognitionObject.IsLine => true;
    float IPvpAiRecognitionObject.Range => boxCollider2D.Height();

    protected override bool MegalithHitTerms(MegalithObject megalithObject) => PvpSides.AreOpponents(this, megalithObject);
}
