namespace Kettlorum.Game.Bot;

/// <summary>A day in a cafe that the bot plays alone, over and over, to measure how much it earns.</summary>
sealed class EndlessPractice : CafeDay
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.AI_Endless;
    internal override string Scene => "GameAI_Endless";

    internal override GameLogicExtraTime MakeLogic() => new GameLogicAI_Endless();

    internal override IReadOnlyList<OmniPlayer> Players => [OmniPlayerAI_Endless.Current];

    internal override DayGift Gift => DayGift.Nothing;

    internal override void CountPlay(bool isWon) { }

    internal override CurrencySTO[] Wage(OmniPlayer winner) => [];
}
