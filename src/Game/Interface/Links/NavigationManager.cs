using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Interface;

/// <summary>Opens web pages in the player's browser. Their addresses are in content/links.json.</summary>
public sealed class NavigationManager : OnePerGame<NavigationManager>
{
    public enum FanPage
    {
        None,
        Facebook,
        Instagram,
        Twitter,
        FAQ,
        TikTok,
    }

    /// <param name="store">The page where the game can be downloaded and rated.</param>
    /// <param name="targets">Pages about the game, such as its privacy policy.</param>
    /// <param name="fans">The game's pages on social networks, and its FAQ.</param>
    public sealed record Addresses(
        string store,
        Dictionary<UiButtonExternalLink.LinkTarget, string> targets,
        Dictionary<FanPage, string> fans
    );

    public Addresses Links { get; set; } = Content.Table<Addresses>("links.json");

    /// <summary>True if the game has a guest book, in which the player rates it.</summary>
    public bool CanRateApp => true;

    /// <summary>True if there's another game of ours to advertise.</summary>
    public bool CanTryApp => false;

    /// <summary>True if the game has a store page, where players can leave a public rating.</summary>
    public bool HasStorePage => IsLink(Links.store, out _);

    /// <summary>Opens the store page, where the player can rate the game or download a newer version.</summary>
    public void RateApp() => OpenLink(Links.store);

    /// <summary>
    /// Returns true only for absolute http and https addresses. Any other address could start a program or open a file.
    /// </summary>
    public static bool IsLink(string address, [NotNullWhen(true)] out Uri? link) =>
        Uri.TryCreate(address, UriKind.Absolute, out link)
        && (link.Scheme == Uri.UriSchemeHttps || link.Scheme == Uri.UriSchemeHttp);

    /// <summary>
    /// Opens a web page. An empty address does nothing; one that <see cref="IsLink"/> rejects is only logged.
    /// </summary>
    public void OpenLink(string address)
    {
        if (IsLink(address, out var link))
            ExternalServices.Current.Browser.Open(link);
        else if (address.Length > 0)
            Log.Warn($"'{address}' isn't the address of a web page, so it isn't opened.");
    }
}
