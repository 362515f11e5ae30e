namespace Kettlorum.Game.Online;

/// <summary>
/// The data that a client sends to a function. A value that is missing, out of range or of the wrong type is refused,
/// and the error names it.
/// </summary>
sealed class Request(IReadOnlyDictionary<string, object> data)
{
    internal int Whole(string name, int least, int most) =>
        Need<int>(name) is var value && value >= least && value <= most
            ? value
            : throw Refusal($"'{name}' is out of range: {value}");

    internal float Real(string name, float least, float most) =>
        Need<float>(name) is var value && value >= least && value <= most
            ? value
            : throw Refusal($"'{name}' is out of range: {Numbers.Text(value)}");

    internal bool Flag(string name) => Need<bool>(name);

    internal string Text(string name, int longest = 100) =>
        Need<string>(name) is { Length: > 0 } value && value.Length <= longest
            ? value
            : throw Refusal($"'{name}' is empty or too long");

    /// <summary>The cafe that the request is about. Only cafes with neighbours are valid.</summary>
    internal StageId Cafe =>
        Parser.StringToEnum<StageId>(Text("stage_id"), out var isOne) is var cafe && isOne && Neighbours.HasHome(cafe)
            ? cafe
            : throw Refusal($"there is no cafe '{Text("stage_id")}'");

    /// <summary>Refuses requests from other versions of the game, which have other rules.</summary>
    internal void NeedEdition(string name, int edition)
    {
        if (Need<int>(name) != edition)
            throw Refusal($"edition {Need<int>(name)} of the rules is not supported");
    }

    /// <summary>The player's look, a serialised <see cref="OutfitsStorage"/>.</summary>
    internal string Look
    {
        get
        {
            var text = Text("datax", longest: 10_000);
            var look = OutfitsStorage.Deserialize(text) ?? throw Refusal("the player's look cannot be read");
            return LookCheck.Fault(look.GetOutfitSelection()) is { } fault ? throw Refusal(fault) : text;
        }
    }

    internal static InvalidDataException Refusal(string why) => new($"Refused: {why}.");

    T Need<T>(string name) =>
        data.GetValueOrDefault(name) is T value
            ? value
            : throw Refusal($"'{name}' is missing or not of the type {typeof(T).Name}");
}
