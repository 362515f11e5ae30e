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
    public void Every_id_of_the_table_can_be_heard()
    {
        foreach (var clip in Sound.Clips)
            if (!clip.IsMusic)
                Assert.NotNull(Sounds.PlayFx(clip.Id));
        Assert.Null(Sounds.PlayFx("a sound that nobody recorded"));
        Assert.True(Sounds.IsPlayingFx("ui-click"));
    }

    [Fact]
    public void Whoever_holds_a_sound_that_is_over_can_neither_soften_nor_stop_another()
    {
        var over = Sounds.PlayFx("ui-click")!;
        over.Volume = .2f;
        over.Stop();
        var next = Sounds.PlayFx("ui-wao")!;
        over.Stop();
        Assert.Equal((true, 1), (next.IsPlaying, next.Volume));
    }

    [Fact]
    public void Music_begins_softly_goes_on_when_asked_for_again_and_goes_softly_when_the_next_comes()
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
    }

    [Fact]
    public void Whoever_comes_back_from_the_shop_hears_the_maps_tune_go_on_and_a_day_begins_its_own_anew()
    {
        foreach (var (id, goesOn) in new[] { ("main", true), ("game", false) })
        {
            Sounds.PlayMusic(id);
            Play(8);
            Sounds.PlayMusic("comic-shop");
            Play(3);
            Sounds.PlayMusic(id);
            Play(1);
            Assert.Equal(goesOn ? 9 : 1, (float)Music.Position / SoundClip.Rate, tolerance: .1f);
        }
    }

    /// <summary>The cook may reach a machine in the very frame in which somebody pauses.</summary>
    [Fact]
    public void A_machine_that_begins_in_a_pause_is_heard_after_it()
    {
        Sounds.PauseAll();
        var machine = Sounds.PlayFx("machine-stove", loop: true)!;
        Play(.5f);
        Assert.Equal(0, machine.Position);
        Sounds.ResumeAll();
        Play(.5f);
        Assert.True(machine.Position > 0);
    }

    [Fact]
    public void Music_steps_back_behind_a_fanfare_and_comes_again()
    {
        Sounds.PlayMusic("main");
        Play(1);
        Sounds.PlayFx("ui-fanfarre");
        Play(.5f);
        Assert.Equal(.4f, Sound.MusicBus.Room);
        Play(5);
        Assert.Equal(1, Sound.MusicBus.Room);
    }

    [Fact]
    public void Each_cafe_has_tunes_of_its_own_and_none_is_heard_all_over_the_world()
    {
        var known = Sound.Clips.Where(static clip => clip.IsMusic).Select(static clip => clip.Id).ToHashSet();
        var cafes = Kitchens.All.ToDictionary(static cafe => cafe, static cafe => Repertoire.Tunes[cafe]);
        Assert.All(
            cafes,
            cafe =>
                Assert.True(
                    cafe.Value.Distinct().Count() >= 3 && cafe.Value.All(known.Contains),
                    $"{cafe.Key} in sound/cafes.json"
                )
        );
        // Or the new day, and every duel, would not begin with its first bar.
        string[] elsewhere = ["main", "level-map", "vs-brief", "vs-win", "comic-shop", "decoration", "minigame"];
        Assert.Empty(cafes.Values.SelectMany(static own => own).Intersect(elsewhere));
        var days = cafes.Values.SelectMany(static own => own).CountBy(static tune => tune).ToList();
        Assert.All(
            days,
            tune =>
                Assert.True(tune.Value <= cafes.Count * 3 * .1f, $"'{tune.Key}' fills more than a tenth of a career")
        );
    }

    [Fact]
    public void Neighbours_on_the_map_begin_with_different_tunes()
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
            var first = cafes.Select(static cafe => Repertoire.TuneOf(cafe, day: 1)).ToList();
            Assert.NotEmpty(first);
            Assert.Equal(first.Distinct(), first);
        }
    }

    [Fact]
    public void A_cafe_with_a_tune_of_its_own_plays_that()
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
    public void What_the_player_does_not_want_to_hear_is_remembered()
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
