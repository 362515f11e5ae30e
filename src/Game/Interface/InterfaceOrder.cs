namespace Kettlorum.Game.Interface;

/// <summary>
/// Start here. A screen runs a scene (<see cref="GameScenes"/>), a popup lies over it (<see cref="PopupTemplates"/>, <see cref="UiPopup"/>), and
/// both are put together from the pieces of the kit (<see cref="Boxes"/>). This is what lies over what, whichever scene it comes from;
/// screens themselves are at 0.
/// </summary>
public static class InterfaceOrder
{
    public const int Gifts = 50, Popups = 100, Guides = 200, Flying = 300, Loading = 400, Till = 450, WayOut = 460, Questions = 470, Curtain = 500, Notices = 600;
}
