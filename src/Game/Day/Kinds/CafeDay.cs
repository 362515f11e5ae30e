namespace Kettlorum.Game;

/// <summary>A day of the cafe itself, which earns stars.</summary>
sealed class CafeDay : DayKind
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.Single;
    internal override string Scene => "Game";
    internal override Template Build => DayScene.Build;

    internal override int? MenuSeed => Cafe is not { } cafe ? null : cafe.GetLevel(-1)?.seed is > 0 and var seed ? seed : cafe.Day * 100;

    internal override bool PaysLeftovers => true;
}
