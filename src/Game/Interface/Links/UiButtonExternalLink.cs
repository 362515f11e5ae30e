using static Kettlorum.Game.Interface.NavigationManager;

namespace Kettlorum.Game.Interface;

/// <summary>A row of buttons that open web pages. Links without a valid address get no button.</summary>
public static class UiButtonExternalLink
{
    public enum LinkTarget
    {
        FanPage,
        StoreAmazon,
        StoreAndroid,
        StoreIOS,
        TermsOfService,
        PrivacyPolicy,
    }

    const float Height = 38;

    internal static void AddAll(Box row)
    {
        var links = NavigationManager.instance.Links;
        (string Name, Words Text, string Address)[] all =
        [
            .. links.targets.Select(static link =>
                ($"{link.Key}", new Words($"link_{link.Key}".ToLowerInvariant()), link.Value)
            ),
            .. links.fans.Select(static link => ($"{link.Key}", NameOf(link.Key), link.Value)),
        ];
        foreach (var (name, text, address) in all)
            if (IsLink(address, out _))
                row.Button(text, () => NavigationManager.instance.OpenLink(address), height: Height).Named(name);
    }

    static Words NameOf(FanPage fan)
    {
        if (fan == FanPage.FAQ)
            return "link_faq";
        return $"{fan}";
    }
}
