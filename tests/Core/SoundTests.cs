using System.Text.Json;

namespace Kettlorum.Tests.Core;

public class SoundManagerTests : Stage
{
    public SoundManagerTests()
    {
        Managers.Build();
        Frame();
    }

    static SoundManager Sounds => SoundManager.instance;

    static SoundSource Music => Sound.Playing.Single(static source => source.Clip!.IsMusic);

    [Fact]
    public void Every_sound_effect_of_the_table_can_be_played()
    {
        foreach (var clip in Sound.Clips)
            if (!clip.IsMusic)
                Assert.NotNull(Sounds.PlayFx(clip.Id));
        Assert.Null(Sounds.PlayFx("a sound that nobody recorded"));
        Assert.True(Sounds.IsPlayingFx("ui-click"));
    }

    [Fact]
    public void Handle_of_a_stopped_sound_does_not_affect_the_next_sound()
    {
        var stopped = Sounds.PlayFx("ui-click")!;
        stopped.Volume = .2f;
        stopped.Stop();
        var next = Sounds.PlayFx("ui-wao")!;
        stopped.Stop();
        Assert.Equal((true, 1), (next.IsPlaying, next.Volume));
    }

    [Fact]
    public void Music_fades_in_continues_when_requested_again_and_fades_out_for_the_next_tune()
    {
        Sounds.PlayMusic("main", .5f);
        Assert.Equal(0, Music.Volume);
        Play(.6f);
        Assert.Equal(.5f, Music.Volume);
        Sounds.PlayMusic("main", .5f);
        Play(.6f);
        Assert.Equal(1, Music.Volume);
        Sounds.PlayMusic("comic-shop");
        Play(.5f);
        Assert.Equal("comic-shop", Music.Clip!.Id);
        Sounds.StopMusic();
        Play(.1f);
        Assert.Empty(Sound.Playing);
        Sounds.PlayMusic("comic-shop");
        Assert.Equal("comic-shop", Music.Clip!.Id);
    }

    [Fact]
    public void Map_music_resumes_after_the_shop_but_the_days_music_restarts()
    {
        foreach (var (id, resumes) in new[] { ("main", true), ("game", false) })
        {
            Sounds.PlayMusic(id);
            Play(8);
            Sounds.PlayMusic("comic-shop");
            Play(3);
            Sounds.PlayMusic(id);
            Play(1);
            Assert.Equal(resumes ? 9 : 1, (float)Music.Position / SoundClip.Rate, tolerance: .1f);
        }
    }

    /// <summary>The cook can reach a machine in the very frame in which the player pauses the game.</summary>
    [Fact]
    public void Sound_started_during_a_pause_plays_after_it()
    {
        Sounds.PauseAll();
        var machine = Sounds.PlayFx("machine-stove", loop: true)!;
        Play(.5f);
        Assert.Equal(0, machine.Position);
        Sounds.ResumeAll();
        var next = Sounds.PlayFx("machine-stove", loop: true)!;
        Play(.5f);
        Assert.True(machine.Position > 0 && next.Position > 0);
    }

    [Fact]
    public void Music_gets_quieter_during_a_fanfare()
    {
        Sounds.PlayMusic("main");
        Play(1);
        Sounds.PlayFx("ui-fanfarre");
        Play(.5f);
        Assert.Equal(.4f, Sound.MusicBus.Ducking);
        Play(5);
        Assert.Equal(1, Sound.MusicBus.Ducking);
        Sound.EffectBus.IsMuted = true;
        Sounds.PlayFx("ui-fanfarre");
        Play(.5f);
        Assert.Equal(1, Sound.MusicBus.Ducking);
    }

    [Fact]
    public void Each_cafe_has_at_least_three_tunes_and_no_tune_is_overused()
    {
        var musicIds = Sound.Clips.Where(static clip => clip.IsMusic).Select(static clip => clip.Id).ToHashSet();
        var cafes = CafeList.All.ToDictionary(static cafe => cafe, static cafe => CafeMusic.Tunes[cafe]);
        Assert.All(
            cafes,
            cafe =>
                Assert.True(
                    cafe.Value.Distinct().Count() >= 3 && cafe.Value.All(musicIds.Contains),
                    $"{cafe.Key} in sound/cafes.json"
                )
        );
        // A tune that is also used outside the cafes would resume in the middle when a day or a duel starts.
        string[] elsewhere = ["main", "level-map", "vs-brief", "vs-win", "comic-shop", "decoration", "minigame"];
        Assert.Empty(cafes.Values.SelectMany(static tunes => tunes).Intersect(elsewhere));
        var tuneCounts = cafes.Values.SelectMany(static tunes => tunes).CountBy(static tune => tune).ToList();
        Assert.All(
            tuneCounts,
            tune =>
                Assert.True(tune.Value <= cafes.Count * 3 * .1f, $"'{tune.Key}' fills more than a tenth of a career")
        );
    }

    [Fact]
    public void Neighbouring_cafes_on_the_map_start_with_different_tunes()
    {
        foreach (
            var page in Content
                .Read<JsonElement>("map.json")
                .EnumerateArray()
                .SelectMany(static world => world.GetProperty("pages").EnumerateArray())
        )
        {
            var cafes = page.GetProperty("cafes")
                .EnumerateArray()
                .Select(static cafe => Enum.Parse<StageId>(cafe.GetProperty("stage").GetString()!));
            var first = cafes.Select(static cafe => CafeMusic.TuneOf(cafe, day: 1)).ToList();
            Assert.NotEmpty(first);
            Assert.Equal(first.Distinct(), first);
        }
    }

    [Fact]
    public void Cafe_plays_its_own_tune()
    {
        LevelManager.instance.Stage = StageId.Usa;
        Sounds.PlayMusic("game");
        Assert.Equal("game-usa", Music.Clip!.Id);
        LevelManager.instance.Stage = StageId.France;
        Sounds.PlayMusic("game");
        Play(.5f);
        Assert.Equal("corner-table", Music.Clip!.Id);
    }

    [Fact]
    public void Muted_music_and_effects_stay_muted_after_loading()
    {
        StartUp.Load();
        Sounds.MuteMusic(true);
        Sounds.MuteMusic(false, save: false);
        Sounds.MuteEffects(true);
        StartUp.Load();
        Assert.Equal((true, true), (Sounds.IsMuteMusic, Sounds.IsMuteFx));
        Assert.True(Sound.MusicBus.IsMuted && Sound.EffectBus.IsMuted);
    }
}
