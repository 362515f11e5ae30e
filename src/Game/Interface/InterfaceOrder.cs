namespace Kettlorum.Game.Interface;

/// <summary>
/// Start here. A screen runs a scene (<see cref="GameScenes"/>), a popup lies over it (<see cref="PopupTemplates"/>, <see cref="UiPopup"/>), and
/// both are put together from the pieces of the kit (<see cref="Boxes"/>). This is what lies over what, whichever scene it comes from;
/// screens themselves are at 0.
/// </summary>
public static class InterfaceOrder
{
    public const int Gifts = 50;
    public const int Popups = 100;
    public const int Guides = 200;
    public const int Flying = 300;
    public const int Loading = 400;
    public const int Till = 450;
    public const int WayOut = 460;
    public const int Questions = 470;
    public const int Curtain = 500;
    public const int Notices = 600;
}
