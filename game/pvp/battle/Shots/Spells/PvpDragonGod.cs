namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle.BattleUnit;

/// <summary>A dragon that races past its own side.</summary>
public sealed class PvpDragonGod : DragonGod, IPvpAiRecognitionObject
{
    /// <summary>Half of its length, and how high it is.</summary>
    float xMin, attackRange;

    public override void SetStatus(float damage, float height)
    {
        base.SetStatus(damage, height);
        (xMin, attackRange) = (boxCollider2D.Width() * 0.5f, boxCollider2D.Height());
    }

    Vector2 IPvpAiRecognitionObject.Position => Position + new Vector2(xMin, 0);
    bool IPvpAiRecognitionObject.IsLine => true;
    float IPvpAiRecognitionObject.Range => attackRange;
}
