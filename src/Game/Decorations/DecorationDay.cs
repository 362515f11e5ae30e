namespace Kettlorum.Game.Decorations;

/// <summary>The kind of day on which the cafe is closed, and the player decorates it.</summary>
sealed class DecorationDay : DayKind
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.Decoration;
    internal override string Scene => "Decoration";

    internal override Template? Build => DecorationScene.Build;

    internal override bool IsWorkingDay => false;
    internal override bool ShowsDecorationsToCome => true;

    internal override string Music => "comic-shop";
}
