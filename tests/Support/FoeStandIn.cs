/*
 * Builds an enemy from the few values a test cares about, on an object switched off before the
 * enemy is added to it.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An enemy without a body or a mind.</summary>
sealed class FoeStandIn : EnemyObject
{
    public static FoeStandIn Make(Type type = Type.None, Attribute attribute = Attribute.None, float defense = 0, bool isBoss = false)
    {
        var foe = new SceneObject("Foe") { IsActiveSelf = false }.Add<FoeStandIn>();
        foe.EnemyData = new EnemyData { Type = type, Attribute = attribute, Defense = defense, IsBoss = isBoss };
        // A fixed seed makes its random draws repeat from run to run.
        foe.Random.SetSeed(1);
        return foe;
    }
}
