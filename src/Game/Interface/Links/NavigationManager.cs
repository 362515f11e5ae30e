using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game;

/// <summary>Leads out of the game: to a page in the player's browser. Its own page in a shop, and other games of ours, there are not yet.</summary>
public sealed class NavigationManager : OnePerGame<NavigationManager>
{
    /// <summary>There is a guest book to write into.</summary>
    public bool CanRateApp => true;

    /// <summary>There is another game of ours to show.</summary>
    public bool CanTryApp => false;

    /// <summary>Where the player can rate the game, or find a newer one.</summary>
    public void RateApp() { }

    /// <summary>A whole address of the web. Any other could start a program or open a file.</summary>
    public static bool IsLink(string address, [NotNullWhen(true)] out Uri? link) =>
        Uri.TryCreate(address, UriKind.Absolute, out link) && (link.Scheme == Uri.UriSchemeHttps || link.Scheme == Uri.UriSchemeHttp);

    /// <summary>Shows a page of the web. Anything else stays closed.</summary>
    public void OpenLink(string address)
    {
        if (IsLink(address, out var link)) OutsideWorld.Now.Browser.Open(link);
        else Log.Warn($"'{address}' is no page of the web: it stays closed.");
    }
}
