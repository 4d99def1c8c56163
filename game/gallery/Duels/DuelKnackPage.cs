/*
 * Starts a practice duel on the first PvP stage and then steers both heroes itself. OnStarted
 * prepares the player and the duel, and Play waits until the fight runs, picks the attacks named
 * in GalleryMenu.FirstPage and hands them one at a time to Make. Make heals and places both heroes
 * anew, so no attack depends on where the last one left them.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Pvp;
using Tessaron.Util;

/// <summary>
/// Leads into a practice duel in which both heroes make every great move in turn. "DuelKnacks/Meteor" makes this one again and again,
/// "DuelKnacks/Meteor Warp" both.
/// </summary>
public sealed class DuelKnackPage : Component
{
    const float RepeatSeconds = 4;

    /// <summary>How far apart the heroes stand when one of them begins.</summary>
    const float Distance = 2.5f;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        GalleryPlayer.Create();
        GalleryDuel.Begin(DataStore.StageName.LoadPvpMaster()[0]);
        // Begin has just asked for another scene, so the routine is given to Director.I and not to
        // this page.
        Director.I.StartRoutine(Play(GalleryMenu.FirstPage.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
    }

    static IEnumerator<Wait> Play(string[] names)
    {
        while (Scene.Find<PvpManager>() is not { IsPlayBattle: true })
            yield return Wait.NextFrame;
        var duel = Scene.Find<PvpManager>()!;
        // Without names every row is taken. Names must match exactly, and they only filter: the
        // attacks come in the order of the rows, not of the names.
        var rows = KnackRange.All(DataStore.TechnicalAttack.LoadMaster()).FindAll(row => names.Length == 0 || names.Contains(row.TechnicalAttackType.ToString()));
        foreach (var row in rows)
            BattleUtility.I.LoadIconTechnicalAttack(row.IconName, null);
        for (int i = 0; duel.IsAlive() && duel.IsPlayBattle; i++)
        {
            var (hero, other) = i % 2 == 0 ? (duel.PlayerObject, duel.MatchPlayerObject) : (duel.MatchPlayerObject, duel.PlayerObject);
            // Halving i lets both heroes make the same attack before the next one: with two rows,
            // i = 0 and 1 give row 0, 2 and 3 give row 1, and 4 gives row 0 again.
            Make(rows[i / 2 % rows.Count], hero, other);
            yield return Wait.Seconds(RepeatSeconds);
        }
    }

    static void Make(TechnicalAttackData row, PvpPlayerObject hero, PvpPlayerObject other)
    {
        Log.Info($"{hero.MemberType}: {row.TechnicalAttackType}");
        hero.Recovery(hero.MaxHitPoint);
        other.Recovery(other.MaxHitPoint);
        // The other hero goes on the side towards X = 0: a hero at 3 finds him at 0.5, one at -3
        // at -0.5.
        other.Position = hero.Position + new Vector2(hero.Position.X > 0 ? -Distance : Distance, 0.5f);
        hero.SetDirection(other.Position.X - hero.Position.X);
        hero.MakeAtOnce(row);
    }
}
