using System.Globalization;
using System.Xml.Linq;

namespace Kettlorum.Engine;

/// <summary>This part reads animations from motion.xml.</summary>
public sealed partial class Motion
{
    /// <summary>
    /// Reads all animations. Each animation can be based on another one, even if that comes later in the file.
    /// </summary>
    internal static Dictionary<string, Motion> ReadAll(XElement file)
    {
        var clips = file.Elements("clip").ToDictionary(static clip => (string)clip.Attribute("name")!);
        var known = new Dictionary<string, Motion>();
        foreach (var name in clips.Keys)
            Get(name);
        return known;

        Motion Get(string name)
        {
            if (known.TryGetValue(name, out var motion))
                return motion;
            if (!clips.TryGetValue(name, out var clip))
                throw new InvalidDataException($"motion.xml has no clip '{name}'.");
            try
            {
                return known[name] = Read(clip, (string?)clip.Attribute("like") is { } like ? Get(like) : null);
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException)
            {
                throw new InvalidDataException($"motion.xml, clip '{name}': {fault.Message}", fault);
            }
        }
    }

    static Motion Read(XElement clip, Motion? like)
    {
        var motion = new Motion(
            (string)clip.Attribute("name")!,
            (float?)clip.Attribute("seconds") ?? like?.Seconds ?? 0,
            clip.Attribute("once") is null
        )
        {
            GroundSpeed = (float?)clip.Attribute("speed") ?? like?.GroundSpeed ?? 0,
            Still = (float?)clip.Attribute("still") ?? 0,
        };
        var tracks = clip.Elements("key")
            .SelectMany(static key => key.Attributes())
            .GroupBy(static at => at.Name.LocalName)
            .ToDictionary(static track => track.Key);
        tracks.Remove("at");
        tracks.Remove("ease");
        if (tracks.Remove("event", out var events))
            foreach (var happening in events)
                motion.Call(At(happening), happening.Value);
        else if (like is not null)
            motion.CopyCalls(like);

        var start = (float?)clip.Attribute("start") ?? 0;
        for (var move = 0; move < Moves; move++)
            motion.curves[move] = Take(((Move)move).ToString()) is { } keys
                ? (motion.Draw((Move)move, keys), 0)
                : Later(like?.curves[move]);
        for (var sign = 0; sign < signs; sign++)
            motion.words[sign] = Take(((Sign)sign).ToString()) is { } keys
                ? (motion.Say(keys), 0)
                : Later(like?.words[sign]);
        if (tracks.Count > 0)
            throw new FormatException($"unknown attribute '{tracks.Keys.First()}'.");
        return motion;

        // Finds the attribute for a move or sign. For example, "upper-near" in the file stands for UpperNear.
        IEnumerable<XAttribute>? Take(string name)
        {
            var key = tracks.Keys.FirstOrDefault(key =>
                key.Replace("-", "").Equals(name, StringComparison.OrdinalIgnoreCase)
            );
            return key is not null && tracks.Remove(key, out var track) ? track : null;
        }

        (T, float)? Later<T>((T Track, float Start)? borrowed) =>
            borrowed is var (track, since) ? (track, since + start) : null;
    }

    Curve Draw(Move move, IEnumerable<XAttribute> keys) =>
        new(
            [.. keys.Select(key => (At(key), Numbers(key.Value), (string?)key.Parent!.Attribute("ease")))],
            Seconds,
            Loops,
            move is Move.FootNear or Move.FootFar
        );

    Words Say(IEnumerable<XAttribute> keys) =>
        new([.. keys.Select(static key => (At(key), key.Value))], Seconds, Loops);

    static float At(XAttribute key) => (float?)key.Parent!.Attribute("at") ?? 0;

    static Vector3 Numbers(string text)
    {
        var numbers = text.Split(' ')
            .Select(static number => float.Parse(number, CultureInfo.InvariantCulture))
            .ToArray();
        return new(numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
    }
}
