using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Interface;

/// <summary>Leads out of the game, to pages in the player's browser. Their addresses stand in content/links.json.</summary>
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

    /// <param name="store">Where the game can be had and rated.</param>
    /// <param name="targets">What buttons in the settings lead to.</param>
    /// <param name="fans">Where people talk about it.</param>
    public sealed record Addresses(
        string store,
        Dictionary<UiButtonExternalLink.LinkTarget, string> targets,
        Dictionary<FanPage, string> fans
    );

    public Addresses Links { get; set; } = Content.Table<Addresses>("links.json");

    /// <summary>Whether there is a guest book to write into.</summary>
    public bool CanRateApp => true;

    /// <summary>Whether there is another game of ours to show.</summary>
    public bool CanTryApp => false;

    /// <summary>Others can read what he thinks of it.</summary>
    public bool HasStorePage => IsLink(Links.store, out _);

    /// <summary>Leads to where the player can rate the game, or find a newer one.</summary>
    public void RateApp() => OpenLink(Links.store);

    /// <summary>A whole address of the web. Any other could start a program or open a file.</summary>
    public static bool IsLink(string address, [NotNullWhen(true)] out Uri? link) =>
        Uri.TryCreate(address, UriKind.Absolute, out link)
        && (link.Scheme == Uri.UriSchemeHttps || link.Scheme == Uri.UriSchemeHttp);

    /// <summary>Shows a page of the web. Anything else stays closed, and where there is no address nothing happens.</summary>
    public void OpenLink(string address)
    {
        if (IsLink(address, out var link))
            OutsideWorld.Now.Browser.Open(link);
        else if (address.Length > 0)
            Log.Warn($"'{address}' is no page of the web: it stays closed.");
    }
}
