namespace Kettlorum.Game.Online;

/// <summary>
/// The data that a client sends to a function. A value that is missing, out of range or of the wrong type is refused,
/// and the error names it.
/// </summary>
sealed class Request(IReadOnlyDictionary<string, object> data)
{
    internal int GetInt(string name, int min, int max) =>
        Need<int>(name) is var value && value >= min && value <= max
            ? value
            : throw InvalidRequest($"'{name}' is out of range: {value}");

    internal float GetFloat(string name, float min, float max) =>
        Need<float>(name) is var value && value >= min && value <= max
            ? value
            : throw InvalidRequest($"'{name}' is out of range: {Numbers.Text(value)}");

    internal bool GetBool(string name) => Need<bool>(name);

    internal string GetString(string name, int maxLength = 100) =>
        Need<string>(name) is { Length: > 0 } value && value.Length <= maxLength
            ? value
            : throw InvalidRequest($"'{name}' is empty or too long");

    /// <summary>The cafe that the request is about. Only cafes with neighbours are valid.</summary>
    internal StageId Cafe =>
        Parser.StringToEnum<StageId>(GetString("stage_id"), out var isCafe) is var cafe
        && isCafe
        && Neighbours.HasHome(cafe)
            ? cafe
            : throw InvalidRequest($"there is no cafe '{GetString("stage_id")}'");

    /// <summary>Refuses requests from other versions of the game, which have other rules.</summary>
    internal void RequireVersion(string name, int version)
    {
        if (Need<int>(name) != version)
            throw InvalidRequest($"edition {Need<int>(name)} of the rules is not supported");
    }

    /// <summary>The player's look, a serialised <see cref="OutfitsStorage"/>.</summary>
    internal string Look
    {
        get
        {
            var text = GetString("datax", maxLength: 10_000);
            var look = OutfitsStorage.Deserialize(text) ?? throw InvalidRequest("the player's look cannot be read");
            return LookCheck.FindError(look.GetOutfitSelection()) is { } error ? throw InvalidRequest(error) : text;
        }
    }

    internal static InvalidDataException InvalidRequest(string reason) => new($"Refused: {reason}.");

    T Need<T>(string name) =>
        data.GetValueOrDefault(name) is T value
            ? value
            : throw InvalidRequest($"'{name}' is missing or not of the type {typeof(T).Name}");
}
