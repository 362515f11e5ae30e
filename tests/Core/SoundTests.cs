namespace Kettlorum.Tests;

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
            if (!clip.IsMusic) Assert.NotNull(Sounds.PlayFx(clip.Id));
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
    public void Music_begins_softly_goes_on_when_asked_for_again_and_is_cut_by_the_next()
    {
        Sounds.PlayMusic("main", .5f);
        Assert.Equal(0, Music.Volume);
        Play(.6f);
        Assert.Equal(.5f, Music.Volume);
        Sounds.PlayMusic("main", .5f);
        Play(.6f);
        Assert.Equal(1, Music.Volume);
        Sounds.PlayMusic("comic-shop");
        Play(.1f);
        Assert.Equal("comic-shop", Music.Clip!.Id);
        Sounds.StopMusic();
        Play(.1f);
        Assert.Empty(Sound.Playing);
    }

    [Fact]
    public void A_cafe_with_a_tune_of_its_own_plays_that()
    {
        LevelManager.instance.Stage = StageId.Usa;
        Sounds.PlayMusic("game");
        Assert.Equal("game-usa", Music.Clip!.Id);
        LevelManager.instance.Stage = StageId.France;
        Sounds.PlayMusic("game");
        Play(.1f);
        Assert.Equal("game", Music.Clip!.Id);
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
