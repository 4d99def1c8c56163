/*
 * Measures that a battle's displays allocate nothing once they are running. Fight is a component
 * that builds damage numbers, gauges, combo, target, gold and clock from their templates and feeds
 * them new values in its steps and frames. The test adds it to a started battle, calls Begin, lets
 * it warm up and only then counts allocations.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class SteadyHudTests
{
    [Fact]
    public void A_busy_fight_is_shown_without_allocating()
    {
        using var battle = new StartedBattle();
        var fight = new SceneObject("Fight").Add<Fight>();
        fight.Begin(battle.Game.Canvas.Root);
        // What is allocated once, while things are first used, falls into these frames and isn't
        // counted.
        battle.Run(1500);
        Assert.Equal(0, Allocations.InSteady(() => battle.Run(300)));
    }

    /// <summary>Hits in every step, by everybody.</summary>
    sealed class Fight : Component
    {
        readonly ComboManager combo = new();
        readonly TestUnit unit = new(new(2, 1));

        AttackRelay hit;
        DamageNotationManager numbers = null!;
        PlayerGauge hero = null!;
        Gauge foe = null!;
        PlayTimeObject clock = null!;

        /// <summary>
        /// Has to run before the first step, since OnStep and OnFrame use the fields that are set
        /// here.
        /// </summary>
        public void Begin(SceneObject canvas)
        {
            hit = new(new Striker(), AttackerType.Enemy, 100, Attribute.Fire, null, 0);
            hit.ProvideUnit(FoeStandIn.Make(attribute: Attribute.Tree));
            numbers = Template.Find("battle/hud/DamageNumbers").Create().Get<DamageNotationManager>()!;
            hero = Make<PlayerGauge>("HeroGauge");
            foe = Make<Gauge>("FoeGauge");
            clock = Make<PlayTimeObject>("Clock");
            clock.Initialize();
            combo.Initialize(null!, new());
            Make<ComboAnimation>("Combo").Initialize(combo);
            // The same unit is given for whatever is asked, so there is a target throughout.
            Make<EnemyTargetting>("Target").Initialize((_, _) => unit, new(), new(), []);
            var gold = Make<GoldNumber>("Status");
            // The gold changes at every tenth step, which keeps its number being redrawn.
            gold.GettingGold.SetReference(() => (int)Time.StepNumber / 10);
            gold.Initialize();

            T Make<T>(string template) where T : Component => Template.Find("battle/hud/" + template).Create(canvas).Get<T>()!;
        }

        protected internal override void OnStep()
        {
            // Remainders of the step number keep the values changing but bounded: the hero's gauge
            // runs from 0 to 399 of 400, the foe's from 100 down to 1.
            int step = (int)Time.StepNumber;
            numbers.GenerateDamageNumber(hit, new(step % 10, 0), ValueSign.None, 100 + step % 500);
            numbers.GenerateDamageNumber(step % 999, Vector2.Zero, DamageNotationManager.RecoveryColor, ValueSign.Plus, 1000);
            combo.OnHitAttack(hit);
            combo.Update();
            hero.GaugeUpdate(400, step % 400);
            // Goes from 0 to 1.95 of 2 within 40 steps; the flag is off for the first ten of them.
            hero.jumpGauge.GaugeUpdate(2, step % 40 / 20f, step % 40 >= 10);
            foe.GaugeUpdate(100, 100 - step % 100);
        }

        protected internal override void OnFrame() => clock.UpdatePlayTime();
    }
}
