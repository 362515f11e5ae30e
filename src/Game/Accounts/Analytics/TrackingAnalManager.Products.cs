namespace Kettlorum.Game.Accounts;

public sealed partial class TrackingAnalManager
{
    /// <summary>Which group a product belongs to, by a part of its id. The first that fits decides.</summary>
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

    /// <summary>What kind of thing a product of the store is; empty when it is of none.</summary>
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
