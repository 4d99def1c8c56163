/*
 * Plays a random scene for a fixed number of steps and condenses it into one line of text, so that
 * two runs can be compared by comparing strings. Run drives the frames and hashes what it sees
 * after each; Meadow fills the scene with copies of one creature, and each Creature wanders until
 * age or contacts end it. Both draw from the one global random generator, so a change in the order
 * of events can shift the later numbers and show in the hash.
 */
namespace Tessaron.Tests;

using System.Globalization;
using R3;
using Tessaron.Engine;

/// <summary>A little world in which creatures are born, wander, meet, wait and die, with everything that a game uses for that.</summary>
static class MeadowScene
{
    const int Steps = 10_000;

    /// <summary>Frames of three displays and a hiccup, so that steps and frames don't go together.</summary>
    static readonly double[] frameLengths = [1 / 60d, 1 / 60d, 1 / 144d, 0.05, 1 / 30d];

    /// <summary>Mixes the bits of everything that can be seen after each frame into one number.</summary>
    public static string Run()
    {
        using var game = new RunningGame();
        Physics.Layers.Define(("Creature", ["Creature"]));
        var meadow = new SceneObject("Meadow").Add<Meadow>();
        ulong hash = 14695981039346656037;
        // Counts in steps, not frames, because the number of steps in a frame varies with its
        // length and the time scale.
        for (int frame = 0; Time.StepNumber < Steps; frame++)
        {
            game.Host.FrameSeconds = frameLengths[frame % frameLengths.Length];
            // In each 700 frames the first 600 run at normal speed and the last 100 go through 0,
            // 0.7 and 1.4 in turn: frame 600 stands still, 601 gets 0.7 and 602 gets 1.4.
            Time.Scale = frame % 700 < 600 ? 1 : frame % 3 * 0.7f;
            game.Run();
            foreach (var creature in meadow.Object.Children)
            {
                Mix(BitConverter.SingleToUInt32Bits(creature.Position.X));
                Mix(BitConverter.SingleToUInt32Bits(creature.Position.Y));
                Mix((uint)creature.Get<Creature>()!.Life);
            }
            Mix((uint)meadow.Ticks);
        }
        // One more draw can tell whether both runs have taken equally many numbers, even where
        // nothing visible differs.
        Mix((uint)RandomGenerator.Global.Range(0, int.MaxValue));
        return string.Create(CultureInfo.InvariantCulture, $"{hash:X16} {meadow.Births} births {Log.ErrorCount} errors");

        void Mix(uint bits) => hash = (hash ^ bits) * 1099511628211;
    }

    sealed class Meadow : Component
    {
        public Creature First = null!;
        public int Births, Ticks;

        protected internal override void OnCreated()
        {
            var first = new SceneObject("Creature", Object) { IsActiveSelf = false, Layer = Physics.Layers.Find("Creature") };
            first.Add<Body>().Kind = BodyKind.Kinematic;
            var circle = first.Add<CircleCollider>();
            (circle.Radius, circle.IsTrigger) = (0.3f, true);
            First = first.Add<Creature>();
            Observable.Interval(TimeSpan.FromSeconds(0.5)).Subscribe(_ => Ticks++).AddTo(this);
            StartRoutine(Populate());
        }

        IEnumerator<Wait> Populate()
        {
            while (true)
            {
                // First is itself a child and takes one of the 60 places.
                if (Object.Children.Count < 60)
                {
                    var born = First.Copy(Object);
                    born.Object.LocalPosition = new(RandomGenerator.Global.Range(-4f, 4f), RandomGenerator.Global.Range(-2f, 2f));
                    born.Object.IsActiveSelf = true;
                    Births++;
                }
                yield return RandomGenerator.Global.Range(0, 2) == 0 ? Wait.EndOfStep : Wait.Seconds(RandomGenerator.Global.Range(0f, 0.1f));
                // What the pool works out comes back in the same frame in each run.
                if (Births % 50 == 0)
                    yield return Wait.For(Background.Run(() => Thread.Sleep(Births % 3)));
            }
        }
    }

    sealed class Creature : Component
    {
        public int Life = 40;

        protected internal override void OnStarted() => StartRoutine(GrowOld());

        protected internal override void OnStep()
        {
            Object.Rotation += RandomGenerator.Global.Range(-20, 21);
            Object.LocalPosition += Affine.From(default, Object.Rotation, new(Time.Delta)).ApplyDirection(new(3, 0));
        }

        protected internal override void OnTriggerEnter(Collider other)
        {
            // Exactly the 40th contact destroys; one that still came after it would bring Life to
            // -1 and do nothing more.
            if (--Life == 0)
                Object.Destroy();
        }

        IEnumerator<Wait> GrowOld()
        {
            yield return Wait.Seconds(RandomGenerator.Global.Range(1f, 9f));
            Object.Destroy();
        }
    }
}
