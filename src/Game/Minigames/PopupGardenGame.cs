namespace Kettlorum.Game;

/// <summary>The garden behind the cafe. So far nothing grows there.</summary>
public sealed class PopupGardenGame : UiPopup;
