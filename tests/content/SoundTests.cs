/*
 * Measures sounds and music from their recipes instead of by ear. Effects and Music turn the enums
 * into lists of file names, and xUnit runs a theory once for each name. Effects are rendered and
 * measured sample by sample, while for music the loudness in the recipe and the beats of the score
 * are enough. The last test compares the cries of foes with the sounds that fights, duels and
 * lessons load.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Pvp;
using static Tessaron.Define.SeDefine;

/// <summary>Nobody hears every sound again after each change; these are the rules that all of them keep.</summary>
public class SoundTests
{
    /// <summary>What a fight repeats all the time: weapons, hits, small enemies. It must make room for the next one.</summary>
    static readonly HashSet<string> often = [.. new[]
    {
        JumpSound, LandingSound, CharacterMove, Avoidance, AbnormalStatus, TargettingSound, GettingGoldAndExp,
        CharacterVoice1ReceiveDamage, CharacterVoice2ReceiveDamage, CharacterVoice3ReceiveDamage,
        SwordSound, LargeSwordSound, SpearSound, BowSound, CaneSound, ShieldSound, WeaponFiringTargetting,
        Kunai, Slashing, MissileFiring, MissileExplosion, IceNeedle, SniperShotAttack,
        EnemyHit, Critical, EnemyFiringShot, EnemyAppearance, EnemyDeathDelete, EnemyDeathDelete1, EnemyDeathDelete2, EnemyDeathDelete3,
        EnemyDeathVoice0, EnemyDeathVoice1, EnemyDeathVoice3, EnemyDeathVoice4, EnemyDeathVoice5, EnemyDeathVoice6,
        EnemyDeathVoice7, EnemyDeathVoice8, EnemyDeathVoice10,
    }.Select(Define.FileName)];

    public static TheoryData<string> Effects => Files(Enum.GetValues<SeDefine>().Select(Define.FileName));

    public static TheoryData<string> Music => Files(Enum.GetValues<BgmDefine>().Select(Define.FileName));

    [Theory]
    [MemberData(nameof(Effects))]
    public void EffectsAreSoftOnTheEar(string name)
    {
        // Open is handed over so that the reader can fetch recipes by name.
        var recipe = RecipeReader.Read(name, Open);
        Assert.InRange(recipe.Loudness!.Value, -41, -15);
        // Takes are rendered one by one, so a single loud or long take fails the sound.
        for (int take = 0; take < recipe.Takes.Length; take++)
        {
            using var rendering = Synthesizer.Render(recipe, take);
            var samples = rendering.Left.Samples;
            // The lower bound refuses a take that is all but silent, and the upper one leaves room
            // below full scale.
            Assert.InRange(Samples.Peak(samples), .01f, .72f);
            Assert.InRange(MiddleFrequency(samples), 60, 6500);
            // Samples by rate are seconds. Sounds in the often list may last .46 of them, others
            // 9. That list holds file names, as the parameter does, so enum members that share a
            // file share the limit.
            Assert.InRange(samples.Length / (float)SoundClip.SampleRate, .02f, often.Contains(name) ? .46f : 9);
        }
    }

    [Theory]
    [MemberData(nameof(Music))]
    public void MusicLoopsForAMinuteOrMore(string name)
    {
        var recipe = RecipeReader.Read(name, Open);
        var score = new Score(recipe);
        Assert.InRange(recipe.Loudness!.Value, -25.5f, -24);
        // Beats times 60 by tempo are seconds, and only the part that repeats counts: 160 beats
        // from the loop to the end at tempo 120 last 80. A piece without a loop beat throws here.
        Assert.InRange((score.EndBeat - score.LoopBeat!.Value) * 60 / recipe.Tempo, 60, 130);
    }

    /// <summary>The roll fades after two minutes.</summary>
    [Fact]
    public void The_credits_come_to_their_last_chord()
    {
        var recipe = RecipeReader.Read(Define.FileName(BgmDefine.StaffCredits), Open);
        // One bar is taken off to get the start of the last one: 236 beats with 4 to the bar at
        // tempo 120 reach it after 232 * 60 / 120 = 116 seconds.
        Assert.InRange((new Score(recipe).EndBeat - recipe.BeatsPerBar) * 60 / recipe.Tempo, 110, 120);
    }

    /// <summary>What a fight hasn't loaded stays silent, and nothing tells.</summary>
    [Fact]
    public void Each_fight_has_the_cries_of_all_foes()
    {
        SeDefine[] cries = [.. EnemyObject.EnemyVoicePresetList.SelectMany(voice => voice)];
        // Except leaves the cries that aren't loaded, so an empty rest means that none is missing.
        Assert.Empty(cries.Except(BattleSounds.Needed));
        Assert.Empty(cries.Except(PvpSounds.Needed));
        Assert.Empty(cries.Except(LessonSounds.Needed));
    }

    /// <summary>
    /// Members without a file have an empty name and are left out. Distinct keeps a file that
    /// several members share from being tested twice.
    /// </summary>
    static TheoryData<string> Files(IEnumerable<string> names) => [.. names.Where(name => name != "").Distinct()];

    static string? Open(string name)
    {
        string file = Content.PathOf($"sound/{name}.txt");
        // Null tells the reader that there is no such recipe.
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    /// <summary>By how fast the samples change.</summary>
    static double MiddleFrequency(ReadOnlySpan<float> samples)
    {
        // For a sine, the mean square of the steps by that of the samples is about the square of
        // the angle turned per sample. The root by a full turn, times the rate, gives the
        // frequency back, a little too low for high tones. Silence would give zero by zero, but
        // the check of the peak comes first and refuses it.
        double change = 0, size = 0;
        for (int i = 1; i < samples.Length; i++)
        {
            change += (samples[i] - samples[i - 1]) * (samples[i] - samples[i - 1]);
            size += samples[i] * samples[i];
        }
        return Math.Sqrt(change / size) / Math.Tau * SoundClip.SampleRate;
    }
}
