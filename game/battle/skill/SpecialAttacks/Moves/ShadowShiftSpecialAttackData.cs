/*
 * Update, End and Destroy all go through SetShadowShift, which hides and blackens the hero or
 * undoes both, and acts only on a change.
 */
namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The hero is a shadow for a while: black, and nobody can touch it.</summary>
public class ShadowShiftSpecialAttackData(object? invokeSource, float attackTime)
    : SpecialAttackData(SpecialAttackType.ShadowShift, invokeSource, InfiniteCount, attackTime, null)
{
    bool isShadowShift;

    PlayerObject? PlayerObject => SoldierUnit as PlayerObject;

    public override void Initialize(float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, OpponentSearch searchOpponentLocalMethod)
    {
        base.Initialize(attack, position, soldierUnit, searchOpponentLocalMethod);
        // Other owners can't be shadows, so the attack is over at once.
        if (PlayerObject == null)
            End();
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        // After the base update, so that the hero comes back in the same step in which the attack
        // runs out.
        SetShadowShift(IsPossibility);
    }

    public override void End()
    {
        base.End();
        SetShadowShift(false);
    }

    public override void Destroy()
    {
        base.Destroy();
        End();
    }

    void SetShadowShift(bool isShadow)
    {
        // Keeps Hide() and Show() in pairs however often it is called. With no living hero the
        // flag stays as it was.
        if (isShadowShift == isShadow || PlayerObject.Alive() is not { } player)
            return;
        isShadowShift = isShadow;
        if (isShadow)
            player.Hide();
        else
            player.Show();
        var renderer = player.SkeletonAnimation.MeshRenderer;
        // Only the colour changes; the alpha is kept, so a fade that is under way isn't lost.
        renderer.Color = (isShadow ? Color.Black : Color.White).WithAlpha(renderer.Color.A);
    }
}
