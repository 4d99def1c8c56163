/*
 * Checks how many sounds of a kind a battle lets play at once, and that they end with it. The
 * constructor names the sounds, starts loading and runs the game until the callback comes, as
 * PlaySe gives null for a sound that was not loaded. The tests then count the players in the
 * common sound manager.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Util;

[Collection("game")]
public sealed class BattleSoundTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly Battle.SoundManager sound;

    public BattleSoundTests()
    {
        sound = battle.Hub.Sound;
        // The voice is named twice and can be heard twice at once; the needle is named once and
        // heard once.
        sound.AddLoadingSe([SeDefine.IceNeedle, SeDefine.EnemyDeathVoice0, SeDefine.EnemyDeathVoice0]);
        bool isLoaded = false;
        sound.Initialize(() => isLoaded = true);
        battle.Game.RunUntil(() => isLoaded);
    }

    public void Dispose() => battle.Dispose();

    static int Heard(SeDefine se) => Director.I.soundManager.SeSoundPlayers.Count(player => player.Se == se);

    [Fact]
    public void A_dense_fight_cuts_the_oldest_of_the_same_sound()
    {
        // Loops do not end by themselves, so a lower count means that a sound was cut.
        var first = sound.PlaySe(SeDefine.EnemyDeathVoice0, isLoop: true);
        var second = sound.PlaySe(SeDefine.EnemyDeathVoice0, isLoop: true);
        var third = sound.PlaySe(SeDefine.EnemyDeathVoice0, isLoop: true);
        Assert.NotSame(second, third);
        // The third call leaves two sounding and the second untouched, so it was the first that
        // gave way.
        Assert.Equal((2, SeDefine.EnemyDeathVoice0), (Heard(SeDefine.EnemyDeathVoice0), second!.Se));
        Assert.NotNull(first);
        sound.PlaySe(SeDefine.IceNeedle, isLoop: true);
        sound.PlaySe(SeDefine.IceNeedle, isLoop: true);
        Assert.Equal(1, Heard(SeDefine.IceNeedle));
    }

    [Fact]
    public void One_that_must_be_alone_waits_and_one_that_replaces_does_not()
    {
        sound.PlaySe(SeDefine.EnemyDeathVoice0, isLoop: true);
        Assert.Null(sound.PlaySe(SeDefine.EnemyDeathVoice0, isOnly: true));
        Assert.NotNull(sound.PlaySe(SeDefine.EnemyDeathVoice0, isOverride: true));
        // There was room for a second voice, yet isOverride leaves only the new one.
        Assert.Equal(1, Heard(SeDefine.EnemyDeathVoice0));
        Assert.Null(sound.PlaySe(SeDefine.BowSound));
    }

    [Fact]
    public void The_battle_falls_silent_when_it_is_left()
    {
        sound.PlaySe(SeDefine.EnemyDeathVoice0, isLoop: true);
        battle.Hub.Object.Destroy();
        Assert.Equal(0, Heard(SeDefine.EnemyDeathVoice0));
        Assert.False(Director.I.soundManager.IsLoadedSE(SeDefine.EnemyDeathVoice0));
    }
}
