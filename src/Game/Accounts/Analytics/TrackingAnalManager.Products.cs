namespace Kettlorum.Game.Accounts;

public sealed partial class TrackingAnalManager
{
    /// <summary>
    /// Product groups, by a part of the product id. If several parts match, the first group in the list counts.
    /// </summary>
    static readonly (string Part, string Group)[] groups =
    [
        (".coins", "Coins"),
        (".ingredients", "Ingredients"),
        (".supplies", "Ingredients"),
        (".gems", "Gems"),
        ("pack.v3", "Pack"),
        ("pack.v6", "Pack"),
        ("pack1.v6", "Pack"),
        ("pack2.v6", "Pack"),
        (".fuku", "Fuku"),
        (".offeroutfit", "Outfit"),
        (".packwithpayload", "Outfit"),
        (".boostskills", "BoostSkills"),
        (".newcafeoffer", "CafeOffer"),
        (".bfsale", "BlackFriday"),
        (".heritageoffer", "SeasonalOffer"),
        (".hall2021", "Event"),
        (".xmas2021", "Event"),
        (".nyear22fuku", "Event"),
        (".val2022", "Event"),
        (".eventoffer", "RemoteEvent"),
    ];

    /// <summary>Returns the analytics group of a store product, or an empty string if it belongs to none.</summary>
    public static string GetIAPGroup(string productId)
    {
        foreach (var (part, group) in groups)
            if (productId.Contains(part, StringComparison.Ordinal))
                return group;
        return productId switch
        {
            "com.quorvane.kettlorum.noads" => "NoAds",
            "com.quorvane.kettlorum.noadsandgems" => "Gems",
            _ => "",
        };
    }
}
