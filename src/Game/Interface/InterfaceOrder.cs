namespace Kettlorum.Game.Interface;

/// <summary>
/// The sort orders of the layers above a screen, which itself is at 0. They're the same in every scene. To get to know
/// the interface, start here: each screen is a scene (<see cref="GameScenes"/>), popups open on top of it (<see
/// cref="PopupTemplates"/>, <see cref="UiPopup"/>), and both are built from the pieces of the kit (<see
/// cref="Boxes"/>).
/// </summary>
public static class InterfaceOrder
{
    public const int Gifts = 50;
    public const int Popups = 100;
    public const int Guides = 200;
    public const int Flying = 300;
    public const int Loading = 400;
    public const int Checkout = 450;
    public const int EscapeButton = 460;
    public const int Questions = 470;
    public const int Curtain = 500;
    public const int Notices = 600;
}
