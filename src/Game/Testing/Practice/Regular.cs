using static Kettlorum.Game.LevelManager.StageDTO;

namespace Kettlorum.Game;

/// <summary>
/// Somebody who comes by every evening. He has no plan, only habits: whatever is on the screen, he knows what to press. So he goes on from
/// wherever the game was left, lessons and guides included.
/// </summary>
/// <param name="game">Where he taps.</param>
/// <param name="skill">How well he runs a cafe.</param>
public sealed class Regular(TestGame game, CookSkill skill)
{
    const float LookSeconds = .25f;

    readonly Waiter waiter = new(game, skill);
    readonly Pupil pupil = new(game);

    static LevelManager.StageDTO Diner => LevelManager.instance.GetStage(StageId.Usa)!;
    static StageStatus BeachBar => LevelManager.instance.GetStage(StageId.Brazil)!.GetStatus;
    static bool CanPay(CurrencySTO price) => BalanceManager.instance.CanAffordCurrency(price);

    /// <summary>What he presses, the most urgent first, and what makes him want it. Whatever lies over it comes earlier in the list.</summary>
    static readonly (string Button, Func<bool> IsWanted)[] habits =
    [
        ("claim", Always), ("yes", Always), ("next", static () => !TestGame.IsIn("LevelMap") && !TestGame.IsIn("StageMap")), ("retry", Always), ("play", Always),
        ("row-active/upgrade", static () => TestGame.Sees<PopupShop>() && CanPay(NextMachine)),
        ("close", Always), ("exit", Always), ("no", Always), ("leave", static () => !TestGame.IsIn("LevelMap")), ("back", static () => TestGame.IsIn("Decoration")),
        ("Usa/signs/sign/chest", static () => RecollectManager.instance.GetRecollect(RecollectId.StageUsa) is { CanCollect: true }),
        ("Brazil/signs/sign/buy", static () => CanPay(LevelManager.instance.GetStage(StageId.Brazil)!.unlock_price)),
        ("Brazil/signs/sign/speed-up", static () => CanPay(new(CurrencyId.Gems, 10))),
        ("Brazil/signs/sign/open", static () => BeachBar == StageStatus.Opening),
        ("Usa", static () => TestGame.IsIn("StageMap")),
        ("back-left", static () => TestGame.IsIn("StageMap")), ("back-right", static () => TestGame.IsIn("StageMap")),
        ("cafe/shop", static () => CanPay(NextMachine)),
    ];

    static bool IsInLesson => TutorialManager.Current is { IsActive: true } && GenericLogic.Current is { IsRunning: true };

    static bool Always() => true;

    /// <summary>The coffee machine, better than he has it. After the last he wants no more.</summary>
    static CurrencySTO NextMachine => SpotManager.instance.GetItem("MacCoffee_Usa")?.GetNextLevelData(StageId.Usa) is { } next
        ? new(CurrencyId.Coins, next.GetCostCoins(StageId.Usa))
        : new(CurrencyId.Coins, float.PositiveInfinity);

    public void PlayUntil(Func<bool> condition)
    {
        for (var left = 300f; !condition(); left -= LookSeconds)
        {
            if (left < 0) throw game.Stuck("He knows no way on.");
            Look();
        }
    }

    void Look()
    {
        if (TestGame.IsIn("MinigameCoffee"))
        {
            if (TestGame.Chip is { IsRelease: false }) game.Tap(Vector2.Zero);
        }
        else if (IsInLesson) pupil.ObeyUntil(static () => !IsInLesson);
        else if (GenericLogic.Current is { IsRunning: true }) waiter.WorkUntil(static () => GenericLogic.Current is not { IsRunning: true } || IsInLesson);
        else if (GuideManager.instance.CurrentGuide() is not null) Follow();
        else if (Wish() is { } button) game.Tap(button);
        game.Play(LookSeconds);
    }

    /// <summary>A guide lets him press nothing but what it points at.</summary>
    void Follow()
    {
        if (Scenes.FindAll<GuideElement>().SelectMany(static guide => guide.hands).FirstOrDefault(static hand => hand.ActiveInTree) is { } hand) game.Tap(hand.WorldPosition);
        else game.Tap(Vector2.Zero); // Something is shown that wants to be touched, or to be over.
    }

    string? Wish()
    {
        foreach (var (button, isWanted) in habits)
            if (isWanted() && game.CanTap(button)) return button;
        // After the last day he comes for the company.
        var day = $"level_button [{Math.Min(Diner.DayBest, Diner.LastDay)}]/day-done";
        return TestGame.IsIn("LevelMap") && game.CanTap(day) ? day : null;
    }
}
