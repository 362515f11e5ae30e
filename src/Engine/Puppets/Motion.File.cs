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
        var motions = new Dictionary<string, Motion>();
        foreach (var name in clips.Keys)
            Get(name);
        return motions;

        Motion Get(string name)
        {
            if (motions.TryGetValue(name, out var motion))
                return motion;
            if (!clips.TryGetValue(name, out var clip))
                throw new InvalidDataException($"motion.xml has no clip '{name}'.");
            try
            {
                return motions[name] = Read(
                    clip,
                    (string?)clip.Attribute("like") is { } baseName ? Get(baseName) : null
                );
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException)
            {
                throw new InvalidDataException($"motion.xml, clip '{name}': {exception.Message}", exception);
            }
        }
    }

    static Motion Read(XElement clip, Motion? baseMotion)
    {
        var motion = new Motion(
            (string)clip.Attribute("name")!,
            (float?)clip.Attribute("seconds") ?? baseMotion?.Seconds ?? 0,
            clip.Attribute("once") is null
        )
        {
            GroundSpeed = (float?)clip.Attribute("speed") ?? baseMotion?.GroundSpeed ?? 0,
            Still = (float?)clip.Attribute("still") ?? 0,
        };
        var tracks = clip.Elements("key")
            .SelectMany(static key => key.Attributes())
            .GroupBy(static attribute => attribute.Name.LocalName)
            .ToDictionary(static track => track.Key);
        tracks.Remove("at");
        tracks.Remove("ease");
        if (tracks.Remove("event", out var events))
            foreach (var eventKey in events)
                motion.Call(At(eventKey), eventKey.Value);
        else if (baseMotion is not null)
            motion.CopyCalls(baseMotion);

        var start = (float?)clip.Attribute("start") ?? 0;
        for (var move = 0; move < Moves; move++)
            motion.curves[move] = TakeTrack(((Move)move).ToString()) is { } keys
                ? (motion.ReadCurve((Move)move, keys), 0)
                : Shifted(baseMotion?.curves[move]);
        for (var sign = 0; sign < signs; sign++)
            motion.words[sign] = TakeTrack(((Sign)sign).ToString()) is { } keys
                ? (motion.ReadWords(keys), 0)
                : Shifted(baseMotion?.words[sign]);
        if (tracks.Count > 0)
            throw new FormatException($"unknown attribute '{tracks.Keys.First()}'.");
        return motion;

        // Finds the attribute for a move or sign. For example, "upper-near" in the file stands for UpperNear.
        IEnumerable<XAttribute>? TakeTrack(string name)
        {
            var key = tracks.Keys.FirstOrDefault(key =>
                key.Replace("-", "").Equals(name, StringComparison.OrdinalIgnoreCase)
            );
            return key is not null && tracks.Remove(key, out var track) ? track : null;
        }

        (T, float)? Shifted<T>((T Track, float Start)? borrowed) =>
            borrowed is var (track, offset) ? (track, offset + start) : null;
    }

    Curve ReadCurve(Move move, IEnumerable<XAttribute> keys) =>
        new(
            [.. keys.Select(key => (At(key), Numbers(key.Value), (string?)key.Parent!.Attribute("ease")))],
            Seconds,
            Loops,
            move is Move.FootNear or Move.FootFar
        );

    Words ReadWords(IEnumerable<XAttribute> keys) =>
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
