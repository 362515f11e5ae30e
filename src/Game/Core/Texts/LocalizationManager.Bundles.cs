using System.Xml;
using System.Xml.Linq;

namespace Kettlorum.Game.Core;

/// <remarks>This file adds the texts that come with downloaded offers, in all languages.</remarks>
public sealed partial class LocalizationManager
{
    /// <summary>
    /// For each language, the name of the XML element that contains an item's text. Languages that aren't listed use
    /// the English text.
    /// </summary>
    static readonly Dictionary<SystemLanguage, XName> columns = new()
    {
        [SystemLanguage.Chinese] = "ChinoTradicional",
        [SystemLanguage.ChineseSimplified] = "ChinoTradicional",
        [SystemLanguage.ChineseTraditional] = "ChinoTradicional",
        [SystemLanguage.French] = "Frances",
        [SystemLanguage.German] = "Aleman",
        [SystemLanguage.Indonesian] = "Indonesio",
        [SystemLanguage.Italian] = "Italiano",
        [SystemLanguage.Japanese] = "Japanese",
        [SystemLanguage.Korean] = "Korean",
        [SystemLanguage.Portuguese] = "Portugues",
        [SystemLanguage.Russian] = "Ruso",
        [SystemLanguage.Spanish] = "Spanish",
        [SystemLanguage.Thai] = "Tailand",
    };

    readonly Dictionary<string, XElement> localized_text = [];

    /// <summary>
    /// Adds the texts of a bundle to those of earlier ones. If an identifier occurs twice, the later text counts.
    /// </summary>
    /// <param name="localization_files">
    /// Each file is a sequence of LocalizedItem elements without a root element.
    /// </param>
    public void LoadTextAssets(params ReadOnlySpan<string> localization_files)
    {
        foreach (var file in localization_files)
        {
            try
            {
                foreach (
                    var item in XElement.Parse($"<LocalizedItems>{file}</LocalizedItems>").Elements("LocalizedItem")
                )
                    if (item.Attribute("identifier") is { } identifier)
                        localized_text[identifier.Value] = item;
            }
            catch (XmlException exception)
            {
                Log.Warn($"A text file of a bundle can't be parsed, so it's ignored: {exception.Message}");
            }
        }
    }

    /// <summary>Returns true if there is a text with this identifier.</summary>
    internal bool Has(string identifier) => texts.ContainsKey(identifier) || localized_text.ContainsKey(identifier);

    string FindInBundles(string identifier) =>
        localized_text
            .GetValueOrDefault(identifier)
            ?.Element(columns.GetValueOrDefault(language.system_language) ?? "English")
            ?.Value
        ?? "";
}
