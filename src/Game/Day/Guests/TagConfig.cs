namespace Kettlorum.Game.Day;

/// <summary>Tags that link guests to the <see cref="CustomerCommander"/> for their kind.</summary>
public static class TagConfig
{
    public const string CUSTOMER_CINEPHILE = "Customer_Cinephile";
    public const string CUSTOMER_CONSUMER = "Customer_Consumer";
    public const string CUSTOMER_ARCADE = "Customer_Arcade";
}
