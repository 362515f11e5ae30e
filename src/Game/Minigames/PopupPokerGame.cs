namespace Kettlorum.Game;

/// <summary>A game of cards for chips. So far nobody has dealt.</summary>
public sealed class PopupPokerGame : UiPopup;
