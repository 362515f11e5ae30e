using static Kettlorum.Game.Stages.LevelManager;
using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Testing;

/// <summary>
/// A simulated player who plays session after session. The player has no plan, but knows for every screen what to
/// press. That's enough to continue any saved game, including its lessons, and to go on from one cafe to the next.
/// </summary>
/// <param name="skill">How well the player runs a cafe.</param>
public sealed class ReturningPlayer(TestGame game, CookSkill skill)
{
    const float LookSeconds = .25f;

    /// <summary>The largest fraction of their coins or gems that the player spends on an upgrade.</summary>
    const float MaxSpentFraction = .3f;

    readonly CafePlayer cafePlayer = new(game, skill);
    readonly LessonFollower lessonFollower = new(game);

    /// <summary>
    /// The button that this simulated player has noticed. It's only pressed if it's still there <see
    /// cref="LookSeconds"/> seconds later, because nobody reacts instantly.
    /// </summary>
    string? seenButton;

    /// <summary>The button that was pressed last.</summary>
    string? pressedButton;

    /// <summary>How many times a guide was followed.</summary>
    int guidePresses;

    static bool CanPay(CurrencySTO price) => BalanceManager.instance.CanAffordCurrency(price);

    static bool HasDaysLeft(StageDTO cafe) => cafe.DayBest <= cafe.LastDay;

    /// <summary>
    /// The cafe to play in: the one visited last, until all its days are won, then any other open cafe with days left.
    /// If there is none, the one visited last again.
    /// </summary>
    static StageDTO Cafe
    {
        get
        {
            var last = LevelManager.instance.GetStage(ScreenStageMap.LastCafe)!;
            if (HasDaysLeft(last))
                return last;
            return LevelManager.instance.stages.FirstOrDefault(static cafe =>
                    cafe.GetStatus == StageStatus.Open && HasDaysLeft(cafe)
                ) ?? last;
        }
    }

    static bool IsInLesson =>
        TutorialManager.Current is { IsActive: true } && GenericLogic.Current is { IsRunning: true };

    static bool WantsMachine =>
        ShopManager.instance.HasNewUpgrade(
            TestGame.Owned(CurrencyId.Coins) * MaxSpentFraction,
            TestGame.Owned(CurrencyId.Gems) * MaxSpentFraction
        ) != ShopWindow.ShopCategoryId.None;

    public void PlayUntil(Func<bool> condition)
    {
        for (var left = 300f; !condition(); left -= LookSeconds)
        {
            if (left < 0)
                throw game.Stuck(
                    $"The simulated player is still stuck after 300 seconds. Scene: {Scenes.Current.Name}."
                );
            Look();
        }
    }

    void Look()
    {
        if (IsInLesson)
            lessonFollower.FollowUntil(static () => !IsInLesson);
        else if (GenericLogic.Current is { IsRunning: true } and not MGCoffeeLogic)
            cafePlayer.WorkUntil(static () => GenericLogic.Current is not { IsRunning: true } || IsInLesson);
        else if (GuideManager.instance.CurrentGuide() is not null)
            Follow();
        else if (ButtonsToPress().FirstOrDefault(game.CanTap) is { } button)
        {
            if (button == seenButton)
                game.Tap(pressedButton = button);
            seenButton = button;
        }
        else if (TestGame.Chip is { IsRelease: false })
            game.Tap(Vector2.Zero);
        game.Play(LookSeconds);
    }

    /// <summary>
    /// Presses what the guide points at, which is the only thing that can be pressed. The point that is pressed changes
    /// each time, in case a press in the middle has no effect.
    /// </summary>
    void Follow()
    {
        ReadOnlySpan<float> fractions = [.5f, .25f, .75f];
        var hole = Scenes.FindAll<LessonHole>().FirstOrDefault(static hole => hole.Object.ActiveInTree)?.Object;
        // If nothing is highlighted, a press anywhere continues the guide, or it continues by itself.
        game.Tap(
            hole is null
                ? default
                : hole.ToWorld(hole.Corner + hole.Size * new Vector2(fractions[guidePresses++ % fractions.Length], .5f))
        );
    }

    /// <summary>
    /// The names of the buttons that the player would press, most urgent first. Buttons of popups come before those of
    /// the screen behind them.
    /// </summary>
    IEnumerable<string> ButtonsToPress()
    {
        foreach (var button in (string[])["claim", "yes", "retry", "play"])
            yield return button;
        if (TestGame.Sees<PopupShop>() && pressedButton != "row-active/upgrade" && WantsMachine)
            yield return "row-active/upgrade";
        foreach (var button in (string[])["close", "exit", "no", "leave"])
            yield return button;
        IEnumerable<string> sceneButtons = Scenes.Current.Name switch
        {
            "LevelMap" => DayMapButtons(),
            "StageMap" => CafeMapButtons(),
            "MinigameCoffee" => [],
            _ => ["next", "back"],
        };
        foreach (var button in sceneButtons)
            yield return button;
    }

    static IEnumerable<string> DayMapButtons()
    {
        var cafe = LevelManager.instance.GetStage()!;
        if (!HasDaysLeft(cafe) && cafe != Cafe)
            yield return "back";
        if (WantsMachine)
            yield return "cafe/shop";
        yield return $"level_button [{Math.Min(cafe.DayBest, cafe.LastDay)}]/day-done";
        yield return "previous"; // Leads back from the fame road.
    }

    IEnumerable<string> CafeMapButtons()
    {
        if (RecollectManager.instance.GetRecollect(RecollectId.StageUsa) is { CanCollect: true })
            yield return "Usa/signs/sign/chest";
        var (cafe, button) = Errand;
        if (!game.CanTap($"{cafe}"))
            game.LookFor(cafe);
        yield return $"{cafe}{button}";
    }

    /// <summary>
    /// Where to go from the map, and what to press there. Opening a new cafe comes before playing a day, except before
    /// the very first one.
    /// </summary>
    static (StageId Cafe, string Button) Errand
    {
        get
        {
            foreach (var cafe in GenderManager.instance.HasGender ? LevelManager.instance.stages : [])
                switch (cafe.GetStatus)
                {
                    case StageStatus.Opening or StageStatus.Refurbished:
                        return (cafe.stage_id, "/signs/sign/open");
                    case StageStatus.Closed when IsForSale(cafe) && CanPay(cafe.unlock_price):
                        return (cafe.stage_id, "/signs/sign/buy");
                }
            return (Cafe.stage_id, "");
        }
    }

    static bool IsForSale(StageDTO cafe) =>
        cafe.unlock_price.currency_id == CurrencyId.Coins
        && cafe.cant_unlock_msg is null
        && DLCManager.instance.GetDLC2(cafe.stage_id) is not null;
}
