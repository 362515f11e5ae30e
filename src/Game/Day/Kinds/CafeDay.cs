namespace Kettlorum.Game.Day;

/// <summary>A normal day in a cafe, which earns stars.</summary>
class CafeDay : DayKind
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.Single;
    internal override string Scene => "Game";
    internal override Template Build => DayScene.Build;

    internal override int? MenuSeed =>
        Cafe is not { } cafe ? null
        : cafe.GetLevel(-1)?.seed is > 0 and var seed ? seed
        : cafe.Day * 100;

    internal override IReadOnlyList<string> Rules =>
        Cafe is { stage_id: var stage } ? CafeTable.Of(stage)?.Rules ?? [] : [];

    internal override float Patience => Cafe?.Patience ?? 1;

    internal override bool IsShopShut => Cafe is { coffeMode: CoffeMode.normal };
    internal override bool HasAdverts => false;

    internal override void CountPlay(bool isWon)
    {
        if (isWon)
            Cafe?.SetLevelWin(-1);
        else
            Cafe?.SetLevelLose(-1);
    }

    internal override CurrencySTO[] Wage(OmniPlayer winner) =>
        [new(CurrencyId.Coins, winner.MoneyGame, TrackingAnalManager.SOURCE_PLAY_SCORE)];

    internal override DayResult SaveResult(OmniPlayer winner) =>
        DayResult.PayAndSave(
            Cafe
                ?? throw new InvalidOperationException(
                    "A day was won, but the player is in no cafe, so there is no result to save."
                ),
            winner
        );

    /// <summary>
    /// False once the player has all stars of the day. The first days of the first cafe never pay tokens.
    /// </summary>
    internal override bool PaysTokens =>
        Cafe is not { } cafe
        || RewardModLevels.IsPossibleOn(cafe, cafe.Day) && cafe.GetStarsAtLevel_Special(cafe.Day) < 3;
}
