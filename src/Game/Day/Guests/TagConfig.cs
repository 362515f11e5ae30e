namespace Kettlorum.Game.Day;

/// <summary>The tags by which a day finds those who send its guests in.</summary>
public static class TagConfig
{
    public const string CUSTOMER_CINEPHILE = "Customer_Cinephile";
    public const string CUSTOMER_CONSUMER = "Customer_Consumer";
    public const string CUSTOMER_ARCADE = "Customer_Arcade";
}
