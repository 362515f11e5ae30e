namespace Kettlorum.Game;

/// <summary>What lies over what on the screen, whichever scene it comes from. Screens themselves are at 0.</summary>
public static class InterfaceOrder
{
    public const int Popups = 100, Flying = 300, Loading = 400, Curtain = 500;
}
