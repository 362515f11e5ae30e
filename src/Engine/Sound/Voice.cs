namespace Kettlorum.Engine;

/// <summary>
/// A single playback of a recording. The game's thread creates and controls it. Everything else happens on the thread
/// of the mixer.
/// </summary>
sealed class Voice(SoundSource source, SoundClip clip, float delay, int from)
{
    readonly bool loop = source.Loop && clip.Frames > clip.LoopStart;
    readonly int frames = clip.Frames;
    int delayFrames = (int)(delay * SoundClip.Rate);

    Recording? recording;

    /// <summary>The position in the recording, in audio frames. It's fractional if the pitch isn't 1.</summary>
    double position = from;

    /// <summary>The volume at the end of the last block, or null before the first.</summary>
    float? gain;

    volatile bool isPaused;
    volatile bool isFadingOut;
    volatile bool isOver;

    /// <summary>The position in the recording, in whole frames. Can be read on any thread.</summary>
    public int Frame => (int)Volatile.Read(ref position);

    public SoundClip Clip => clip;
    public bool IsLoop => loop;
    public bool IsPaused
    {
        get => isPaused;
        set => isPaused = value;
    }
    public bool IsOver => isOver;
    public bool IsSounding => delayFrames < Mixer.Block && !isPaused && !isFadingOut && !IsEcho;

    /// <summary>How many audio frames remain until the sound starts.</summary>
    public int DelayFrames
    {
        get => delayFrames;
        set => delayFrames = value;
    }

    /// <summary>The time at which the game started the sound, as a <see cref="Mixer.GameTime"/>.</summary>
    public long Due { get; } = Mixer.GameTime;

    /// <summary>True if too many sounds are playing, so that this one continues silently.</summary>
    public bool IsCrowdedOut { get; set; }

    /// <summary>
    /// True if another copy of the same sound has only just started. This copy stays silent, because it would only make
    /// the other one louder.
    /// </summary>
    public bool IsEcho { get; set; }

    /// <summary>Fades the sound out within one block, so that it ends without a click.</summary>
    public void FadeOut() => isFadingOut = true;

    public void AdvanceSilently(int count)
    {
        if (isFadingOut)
            isOver = true;
        else if (!isPaused)
            Advance((count - SkipDelay(count)) * (double)source.Pitch);
    }

    /// <summary>Adds the samples of this sound to the output, which is interleaved stereo.</summary>
    public void Mix(Span<float> output)
    {
        if (isFadingOut && gain is null or 0)
            isOver = true;
        if (isOver || isPaused && gain is null or 0)
            return;
        output = output[(SkipDelay(output.Length / 2) * 2)..];
        if (output.IsEmpty)
            return;

        var count = output.Length / 2;
        recording ??= clip.Recording;
        var pitch = (double)source.Pitch;
        if (recording.Ready < Math.Min(position + count * pitch + 1, frames))
            return; // This part hasn't been decoded yet.

        // The volume changes gradually within a block, because a jump would cause a crackle. But a new sound starts at
        // its full volume, so that its first note isn't softened.
        var isSilent = isPaused || isFadingOut || IsCrowdedOut || IsEcho || pitch == 0;
        var target = isSilent ? 0 : clip.Volume * source.Loudness;
        var loudness = gain ?? target;
        var step = (target - loudness) / count;
        for (var i = 0; i < count; i++)
        {
            var at = position + i * pitch;
            var fraction = (float)(at - (int)at);
            var current = WrapFrame((int)at);
            var next = WrapFrame((int)at + 1);
            loudness += step;
            output[i * 2] += loudness * float.Lerp(recording.Left(current), recording.Left(next), fraction);
            output[i * 2 + 1] += loudness * float.Lerp(recording.Right(current), recording.Right(next), fraction);
        }
        gain = target;
        Advance(count * pitch);
        if (isFadingOut)
            isOver = true;
    }

    /// <summary>
    /// Returns the frame to play. After the end of the recording, that's a frame of the loop, or silence.
    /// </summary>
    int WrapFrame(int frame) =>
        frame < frames ? frame
        : loop ? clip.LoopStart + (frame - frames) % (frames - clip.LoopStart)
        : Recording.Silence;

    /// <summary>Counts down the delay. Returns for how many of the next frames the sound has to stay silent.</summary>
    int SkipDelay(int count)
    {
        var silent = Math.Min(delayFrames, count);
        delayFrames -= silent;
        return silent;
    }

    void Advance(double by)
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
