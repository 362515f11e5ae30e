namespace Kettlorum.Tests.Engine;

public class SoundTests : Stage
{
    [Fact]
    public void Sounds_last_equally_long_without_a_sound_card()
    {
        var click = Sound.Play("ui-click", delay: .5f)!;
        var length = click.Clip!.Seconds;
        Play(.5f + length - .05f);
        Assert.True(click.IsPlaying);
        Play(.1f);
        Assert.False(click.IsPlaying);

        click.Pitch = 2;
        click.Play();
        Play(length / 2 + .05f);
        Assert.False(click.IsPlaying);

        click.Play();
        click.Pause();
        Play(length + 1);
        Assert.True(click.IsPlaying);
        click.Resume();
        Play(length);
        Assert.False(click.IsPlaying);
    }

    [Fact]
    public void A_loop_plays_until_it_is_stopped()
    {
        var kettle = Sound.Play("machine-kettle")!;
        Play(kettle.Clip!.Seconds * 3.5f);
        Assert.True(Sound.IsPlaying("machine-kettle"));
        kettle.Stop();
        Assert.False(Sound.IsPlaying("machine-kettle"));
    }

    [Fact]
    public void Fade_continues_while_the_game_is_paused()
    {
        var music = Sound.Play("level-map")!;
        Time.Scale = 0;
        music.Fade(0, .5f);
        Play(.25f);
        Assert.Equal(.5f, music.Volume, .05f);
        Play(.5f);
        Assert.Equal(0, music.Volume);
    }

    [Fact]
    public void Missing_sound_is_logged_once()
    {
        var messages = new List<string>();
        Log.Written += Note;
        Assert.Null(Sound.Play("ui-clcik"));
        Assert.Null(Sound.Play("ui-clcik"));
        Log.Written -= Note;
        Assert.Contains("ui-clcik", Assert.Single(messages));

        void Note(LogLevel level, string message) => messages.Add(message);
    }

    [Theory]
    [InlineData("vs-win")]
    [InlineData("machine-kettle")]
    public async Task Loop_repeats_without_losing_a_sample(string id)
    {
        var clip = Sound.Clip(id)!;
        Sound.Play(id);
        Listen(1); // Starts to play the music, which could otherwise be unloaded again.
        await clip.Prepare();
        var loopLength = (int)MathF.Round(clip.Seconds * SoundClip.Rate);
        var samples = Listen(loopLength + SoundClip.Rate / 2);
        Assert.Contains(samples, sample => sample != 0);
        Assert.Equal(samples[..SoundClip.Rate], samples[(loopLength * 2)..]);
    }

    [Fact]
    public async Task Many_sounds_at_once_do_not_get_much_louder()
    {
        await Sound.Clip("coin-collect")!.Prepare();
        Sound.Play("coin-collect");
        var singleLoudness = Loudness(SoundClip.Rate);
        Assert.True(singleLoudness > 0);

        for (var i = 0; i < 40; i++)
            Sound.Play("coin-collect");
        Assert.Equal(singleLoudness, Loudness(SoundClip.Rate));

        for (var i = 0; i < 40; i++)
            Sound.Play("coin-collect", delay: i / 40f);
        Assert.InRange(Loudness(SoundClip.Rate * 2), singleLoudness, MathF.Min(1, singleLoudness * 3));

        static float Loudness(int frames) => Listen(frames).Max(Math.Abs);
    }

    [Fact]
    public async Task Regular_sounds_keep_their_rhythm_whatever_the_sound_card_requests_at_once()
    {
        const int RequestLength = 2048;
        await Sound.Clip("step-1")!.Prepare();
        var samples = new List<float>();
        var requested = 0;
        Sound.Connect();
        for (var frame = 0; frame < 180; frame++)
        {
            Frame();
            if (frame % 15 == 0)
                Sound.Play("step-1");
            for (; requested < Time.RealNow * SoundClip.Rate; requested += RequestLength)
                samples.AddRange(Listen(RequestLength));
        }
        Sound.Disconnect();

        var starts = new List<int>();
        var lastSound = -SoundClip.Rate;
        for (var i = 0; i < samples.Count; i += 2)
        {
            if (samples[i] == 0)
                continue;
            if (i / 2 - lastSound > 400)
                starts.Add(i / 2);
            lastSound = i / 2;
        }
        // The first two sounds are left out: until then, the mixer doesn't know how much the sound card requests at
        // once.
        Assert.Equal(12, starts.Count);
        Assert.All(
            starts.Skip(2).Zip(starts.Skip(3), static (one, next) => next - one),
            static interval => Assert.InRange(interval / (float)SoundClip.Rate, .247f, .253f)
        );
    }

    [Fact]
    public async Task Playing_sounds_leaves_no_garbage()
    {
        await Sound.Clip("machine-kettle")!.Prepare();
        Sound.Play("machine-kettle");
        Sound.Play("main");
        var block = new float[2048];
        LeavesNoGarbage(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                Frame();
                Sound.Mix(block);
            }
        });
    }

    [Fact]
    public void Every_sound_of_the_table_exists_and_is_as_long_as_its_file()
    {
        foreach (var row in Content.Read<SoundRow[]>("sound/sounds.json"))
        {
            using var ogg = new NVorbis.VorbisReader(Content.PathOf($"sound/{row.File}"));
            Assert.Equal(SoundClip.Rate, ogg.SampleRate);
            Assert.Equal(row.Kind == SoundKind.Music ? 2 : 1, ogg.Channels);
            Assert.Equal(ogg.TotalSamples, Math.Round(Sound.Clip(row.Id)!.Seconds * (double)SoundClip.Rate), 1.0);
        }
    }

    /// <summary>Returns what a sound card would play: left and right samples in turn.</summary>
    static float[] Listen(int frames)
    {
        var samples = new float[frames * 2];
        Sound.Mix(samples);
        return samples;
    }
}
