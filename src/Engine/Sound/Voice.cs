namespace Kettlorum.Engine;

/// <summary>
/// One playing of a recording, from its start to its end. The game's thread makes it and tells it what to do; all else belongs to the
/// thread that mixes.
/// </summary>
sealed class Voice(SoundSource source, SoundClip clip, float delay, int from)
{
    readonly bool loop = source.Loop && clip.Frames > clip.LoopStart;
    readonly int frames = clip.Frames;
    int wait = (int)(delay * SoundClip.Rate);

    Recording? recording;

    /// <summary>How far it is, in frames of the recording. A changed pitch lands between two.</summary>
    double position = from;

    /// <summary>How loud it was at the end of the last block, or null before the first.</summary>
    float? gain;

    volatile bool isPaused;
    volatile bool isLeaving;
    volatile bool isOver;

    /// <summary>How far it is now, in whole frames. Any thread may ask.</summary>
    public int Frame => (int)Volatile.Read(ref position);

    public SoundClip Clip => clip;
    public bool IsLoop => loop;
    public bool IsPaused
    {
        get => isPaused;
        set => isPaused = value;
    }
    public bool IsOver => isOver;
    public bool IsSounding => wait < Mixer.Block && !isPaused && !isLeaving && !IsEcho;

    /// <summary>Frames until it begins.</summary>
    public int Wait
    {
        get => wait;
        set => wait = value;
    }

    /// <summary>When the game started it, in frames of its own time.</summary>
    public long Due { get; } = Mixer.GameTime;

    /// <summary>There are too many voices at once: this one goes on, but is not heard.</summary>
    public bool IsCrowdedOut { get; set; }

    /// <summary>The same sound has just begun, so that this one would only make it louder.</summary>
    public bool IsEcho { get; set; }

    /// <summary>Ends it without a click.</summary>
    public void Leave() => isLeaving = true;

    /// <summary>Lets time pass without a sound.</summary>
    public void Pass(int count)
    {
        if (isLeaving)
            isOver = true;
        else if (!isPaused)
            Move((count - Waited(count)) * (double)source.Pitch);
    }

    /// <summary>Adds itself to what is heard: left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        if (isLeaving && gain is null or 0)
            isOver = true;
        if (isOver || isPaused && gain is null or 0)
            return;
        output = output[(Waited(output.Length / 2) * 2)..];
        if (output.IsEmpty)
            return;

        var count = output.Length / 2;
        recording ??= clip.Recording;
        var pitch = (double)source.Pitch;
        if (recording.Ready < Math.Min(position + count * pitch + 1, frames))
            return; // It is still being unpacked.

        // From one loudness to the next in small steps, or it crackles. But the first stroke of a marimba must not be softened.
        var isSilent = isPaused || isLeaving || IsCrowdedOut || IsEcho || pitch == 0;
        var target = isSilent ? 0 : clip.Volume * source.Loudness;
        var loudness = gain ?? target;
        var step = (target - loudness) / count;
        for (var i = 0; i < count; i++)
        {
            var at = position + i * pitch;
            var share = (float)(at - (int)at);
            var here = Place((int)at);
            var next = Place((int)at + 1);
            loudness += step;
            output[i * 2] += loudness * float.Lerp(recording.Left(here), recording.Left(next), share);
            output[i * 2 + 1] += loudness * float.Lerp(recording.Right(here), recording.Right(next), share);
        }
        gain = target;
        Move(count * pitch);
        if (isLeaving)
            isOver = true;
    }

    /// <summary>After the last frame comes the first of the loop, or silence.</summary>
    int Place(int frame) =>
        frame < frames ? frame
        : loop ? clip.LoopStart + (frame - frames) % (frames - clip.LoopStart)
        : Recording.Silence;

    /// <summary>How many of the next frames pass before it begins.</summary>
    int Waited(int count)
    {
        var silent = Math.Min(wait, count);
        wait -= silent;
        return silent;
    }

    void Move(double by)
    {
        position += by;
        if (position < frames)
            return;
        if (loop)
            position = clip.LoopStart + (position - frames) % (frames - clip.LoopStart);
        else
            isOver = true;
    }
}
