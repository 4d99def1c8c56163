/*
 * Checks SoundManager: loading, the pools of players for effects, the music and effects placed in
 * the scene. Sounds must be registered and loaded before they can be played, which the constructor
 * does for three effects and two pieces of music. Playing hands back a player whose state and
 * volume the tests follow while frames run. Effects share a limited pool, placed ones have
 * another, and the main music has one player that is used again for each piece.
 */
namespace Tessaron.Tests;

using System.Runtime.CompilerServices;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Util;

[Collection("game")]
public sealed class SoundManagerTests : IDisposable
{
    readonly StartedGame game = new();
    readonly SoundManager sound = Director.I.Sound;

    public SoundManagerTests()
    {
        bool isLoaded = false;
        sound.RegisterSe([SeDefine.ButtonOK, SeDefine.LoginStamp, SeDefine.OpenDialog]);
        sound.RegisterBgm([BgmDefine.MainMenu, BgmDefine.Battle01]);
        // Loading takes frames, so the constructor runs the game until the callback has come.
        // Roulette is left out on purpose; tests below need an effect that isn't loaded.
        sound.LoadSound(() => isLoaded = true);
        game.RunUntil(() => isLoaded);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Of_one_effect_only_two_start_in_a_frame()
    {
        // An effect that isn't loaded gives null and doesn't throw.
        Assert.Null(sound.PlaySe(SeDefine.Roulette));
        Assert.NotNull(sound.PlaySe(SeDefine.ButtonOK));
        // Started without the limit, this one doesn't count towards it: the next limited start
        // still succeeds as the second, and only the one after that is refused.
        Assert.NotNull(sound.PlaySe(SeDefine.ButtonOK, isLimit: false));
        Assert.NotNull(sound.PlaySe(SeDefine.ButtonOK));
        Assert.Null(sound.PlaySe(SeDefine.ButtonOK));
        game.Run();
        Assert.NotNull(sound.PlaySe(SeDefine.ButtonOK));
    }

    [Theory]
    [InlineData(SceneName.ItemExchange, BgmDefine.ItemExchange)]
    [InlineData(SceneName.AllianceBoost, BgmDefine.AllianceBoost)]
    public void The_music_of_a_place_isnt_heard_where_the_player_has_gone_meanwhile(SceneName place, BgmDefine music)
    {
        FreshTables.Take();
        Director.I.Scene.ChangeScene(place, true);
        game.RunUntil(() => !Director.I.Scene.IsSceneChange);
        // The scene is ready before its music is. In this gap the player moves on, and when the
        // music has loaded at last it mustn't push out what is playing.
        Assert.False(sound.IsLoadedBgm(music));
        sound.PlayMainBgm(BgmDefine.MainMenu);
        Director.I.Scene.ChangeScene(SceneName.CharacterSelect, true);
        game.RunUntil(() => sound.IsLoadedBgm(music));
        game.Run(5);
        Assert.Equal(BgmDefine.MainMenu, sound.GetBgmPlayer(BgmType.Main).Bgm);
    }

    [Fact]
    public void A_full_pool_stops_the_oldest()
    {
        // Loops never end by themselves, so the pool really fills up. The loop below starts at 1
        // because this one already holds a place, and lifts the limit because all start in the
        // same frame.
        var first = sound.PlaySe(SeDefine.ButtonOK, isLoop: true)!;
        bool isStopped = false;
        first.SetStopCallback(() => isStopped = true);
        for (int i = 1; i < SoundManager.MaxSeCount; i++)
            sound.PlaySe(SeDefine.LoginStamp, isLoop: true, isLimit: false);
        Assert.False(isStopped);
        Assert.Same(first, sound.PlaySe(SeDefine.OpenDialog));
        Assert.True(isStopped);
        // The list runs from the oldest start to the newest. The player that was taken over moves
        // to the end, or it would be the next to be stopped again.
        Assert.Same(first, sound.SeSoundPlayers[^1]);
        sound.StopSe();
        Assert.All(sound.SeSoundPlayers, player => Assert.Equal(SoundState.Stop, player.State));
    }

    [Fact]
    public void A_one_shot_waits_out_its_delay_and_says_when_it_has_ended()
    {
        bool isOver = false;
        // Sounds keep to real time: the delay passes although the game's time stands still.
        Time.Scale = 0;
        var player = sound.PlaySe(SeDefine.ButtonOK, delayTime: 0.5f, completed: () => isOver = true)!;
        game.Run(20);
        // A frame lasts about a fiftieth of a second, so 20 frames make 0.4 seconds and the delay
        // of 0.5 isn't over. Ten more take it to 0.6.
        Assert.Equal((SoundState.FadeIn, 0f), (player.State, player.GetVolume()));
        game.Run(10);
        Assert.Equal((SoundState.Play, 1f), (player.State, player.GetVolume()));
        game.RunUntil(() => isOver);
        Assert.Equal(SoundState.Stop, player.State);
    }

    [Fact]
    public void Music_goes_on_when_it_is_asked_for_again_and_fades_between_levels()
    {
        var main = sound.GetBgmPlayer(BgmType.Main);
        int stops = 0;
        sound.FadeInMainBgm(BgmDefine.MainMenu, 1);
        main.SetStopCallback(() => stops++);
        game.Run(25);
        Assert.InRange(main.GetVolume(), 0.45f, 0.55f);
        // The same piece is already playing, so it isn't started afresh and nobody is told of a
        // stop.
        sound.PlayMainBgm(BgmDefine.MainMenu);
        Assert.Equal(0, stops);
        game.Run(30);
        sound.FadeVolumeMainBgm(0.2f, 0);
        sound.SetBgmVolume(0.5f);
        // What is heard is the level of the fade times the volume of the settings: 0.2 * 0.5 =
        // 0.1. The new piece below starts at full level again, which gives 0.5, and the old one
        // reports its stop once.
        Assert.Equal(0.1f, main.GetVolume(), 0.001f);
        sound.PlayMainBgm(BgmDefine.Battle01);
        Assert.Equal((1, BgmDefine.Battle01, 0.5f), (stops, main.Bgm, main.GetVolume()));
        sound.FadeOutMainBgm(fadeTime: 0.5f);
        game.Run(30);
        Assert.Equal(SoundState.Stop, main.State);
    }

    [Fact]
    public void Free_players_stay_free_whatever_happens_to_all()
    {
        // Both calls go to all players, including idle ones. These must stay in Stop, since a
        // paused or fading player wouldn't count as free and the pool would run dry.
        sound.FadeVolumeSe(0.5f);
        sound.PauseSe();
        game.Run();
        Assert.All(sound.SeSoundPlayers, player => Assert.Equal(SoundState.Stop, player.State));
        Assert.True(sound.PlaySe(SeDefine.ButtonOK)!.IsPlaying);
    }

    [Fact]
    public void Common_effects_and_music_that_plays_survive_a_clearing()
    {
        sound.PlayMainBgm(BgmDefine.Battle01);
        sound.ClearSoundApartFromPlayBgm();
        // Both effects were registered in the same way, yet ButtonOK belongs to the common ones
        // and stays. Of the music only the piece being played is kept.
        Assert.Equal((true, false), (sound.IsLoadedSE(SeDefine.ButtonOK), sound.IsLoadedSE(SeDefine.LoginStamp)));
        Assert.Equal((true, false), (sound.IsLoadedBgm(BgmDefine.Battle01), sound.IsLoadedBgm(BgmDefine.MainMenu)));
    }

    [Fact]
    public void Everybody_who_waits_for_sounds_hears_of_them_even_of_broken_ones()
    {
        string heard = "";
        sound.RegisterSe(SeDefine.Roulette);
        sound.LoadSound(() => heard += "first ");
        // Registered while the first load may still be under way. The number 9999 has no sound
        // behind it, but must not keep the second callback from coming.
        sound.RegisterSe([SeDefine.RouletteDecision, (SeDefine)9999]);
        sound.LoadSound(() => heard += "second ");
        game.RunUntil(() => heard.Contains("second"));
        Assert.Equal("first second ", heard);
        // With nothing left to load, the callback runs before the method returns.
        sound.LoadSound(() => heard = "at once");
        Assert.Equal("at once", heard);
    }

    [Fact]
    public void Placed_effects_follow_their_object_and_count_among_the_others_while_switched_off()
    {
        var source = new SceneObject("Source") { Position = new(3, 4) };
        // Placed sound is still switched off, so the effect takes a player from the ordinary pool
        // and ignores the object's position.
        Assert.Contains(sound.PlaySe3D(SeDefine.ButtonOK, source)!, sound.SeSoundPlayers);
        sound.IsSound3d = true;
        var player = sound.PlaySe3D(SeDefine.ButtonOK, source, isLoop: true)!;
        Assert.Contains(player, sound.Se3DSoundPlayers);
        source.Position = new(5, 6);
        game.Run();
        Assert.Equal(new(5, 6), player.Position);
        // Shots come back elsewhere while one still hears where they struck.
        source.IsActiveSelf = false;
        source.Position = new(7, 8);
        game.Run();
        // Switching the object off ends the following for good. Once it is back, the sound stays
        // at 5, 6 where it was left.
        source.IsActiveSelf = true;
        game.Run();
        Assert.Equal(new(5, 6), player.Position);
        sound.StopSe3D();
        Assert.False(player.IsPlaying);
    }

    /// <summary>What is left of a duel hangs on each of its objects.</summary>
    [Fact]
    public void Placed_effects_keep_nothing_in_memory_that_is_gone()
    {
        sound.IsSound3d = true;
        var source = Play();
        // The loop is still playing when the memory is collected, so the player itself must have
        // let go of the destroyed object within these two frames.
        game.Run(2);
        GC.Collect();
        Assert.False(source.IsAlive);

        // Not inlined, so that the local variable is gone with the call and can't keep the object
        // alive in the test's own stack frame.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Play()
        {
            var source = new SceneObject("Source");
            sound.PlaySe3D(SeDefine.ButtonOK, source, isLoop: true);
            source.Destroy();
            return new(source);
        }
    }
}
