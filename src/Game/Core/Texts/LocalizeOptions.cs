namespace Kettlorum.Game.Core;

/// <summary>Puts something in the place that a text leaves for it: "[0]" becomes "5".</summary>
public readonly record struct LocalizationReplaceDTO(string decoy, string replace);

/// <summary>How a label says a text.</summary>
/// <param name="identifier">Which text.</param>
/// <param name="uppercase">All in capitals, save what stands around it.</param>
/// <param name="preffix">Stands before it.</param>
/// <param name="suffix">Stands after it.</param>
public sealed record LocalizeOptions(
    string identifier,
    bool uppercase = false,
    string preffix = "",
    string suffix = ""
);

/// <summary>What a thing for sale is called, or a piece of it.</summary>
/// <param name="title">Which text.</param>
/// <param name="decoy_value">Stands in the text for "[0]".</param>
/// <param name="preffix">Stands before it.</param>
public sealed record Title(string title, string decoy_value = "", string preffix = "");

/// <summary>What is said about a thing for sale.</summary>
public sealed record Description(string description, string decoy_value = "");
