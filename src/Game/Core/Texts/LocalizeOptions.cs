namespace Kettlorum.Game.Core;

/// <summary>A placeholder in a text, and what replaces it: "[0]" becomes "5".</summary>
public readonly record struct LocalizationReplaceDTO(string decoy, string replace);

/// <summary>Which text a label shows, and how.</summary>
/// <param name="uppercase">If true, the text is in capitals, but not the prefix and the suffix.</param>
/// <param name="preffix">Added before the text.</param>
/// <param name="suffix">Added after the text.</param>
public sealed record LocalizeOptions(
    string identifier,
    bool uppercase = false,
    string preffix = "",
    string suffix = ""
);

/// <summary>The name of an item for sale, or a part of the name.</summary>
/// <param name="title">The identifier of the text.</param>
/// <param name="decoy_value">Replaces "[0]" in the text.</param>
/// <param name="preffix">Added before the text.</param>
public sealed record Title(string title, string decoy_value = "", string preffix = "");

/// <summary>A line that describes an item for sale.</summary>
public sealed record Description(string description, string decoy_value = "");
