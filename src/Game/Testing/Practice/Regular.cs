using static Kettlorum.Game.Stages.LevelManager;
using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Testing;

/// <summary>
/// Somebody who comes by every evening. He has no plan, only habits: whatever is on the screen, he knows what to press. So he goes on from
/// wherever the game was left, lessons and guides included, and from one cafe to the next.
/// </summary>
/// <param name="game">Where he taps.</param>
/// <param name="skill">How well he runs a cafe.</param>
public sealed class Regular(TestGame game, CookSkill skill)
{
    const float LookSeconds = .25f;

    /// <summary>The share of his purse that he spends on a machine that he does not need.</summary>
    const float Treat = .3f;

    readonly Waiter waiter = new(game, skill);
    readonly Pupil pupil = new(game);

    /// <summary>What he has seen at his last look, and what he has pressed last. Nobody presses a button at the moment at which it appears.</summary>
    string? seen;
    string? pressed;

    /// <summary>How often a guide has asked him for something.</summary>
    int asked;

    static bool CanPay(CurrencySTO price) => BalanceManager.instance.CanAffordCurrency(price);

    static bool HasDaysLeft(StageDTO cafe) => cafe.DayBest <= cafe.LastDay;

    /// <summary>Where he cooks, as long as there are days left; then the next that he has opened. After the last day of all he comes for the company.</summary>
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
            TestGame.Owned(CurrencyId.Coins) * Treat,
            TestGame.Owned(CurrencyId.Gems) * Treat
        ) != ShopWindow.ShopCategoryId.None;

    public void PlayUntil(Func<bool> condition)
    {
        for (var left = 300f; !condition(); left -= LookSeconds)
        {
            if (left < 0)
                throw game.Stuck($"He knows no way on in {Scenes.Current.Name}.");
            Look();
        }
    }

    void Look()
    {
        if (IsInLesson)
            pupil.ObeyUntil(static () => !IsInLesson);
        else if (GenericLogic.Current is { IsRunning: true } and not MGCoffeeLogic)
            waiter.WorkUntil(static () => GenericLogic.Current is not { IsRunning: true } || IsInLesson);
        else if (GuideManager.instance.CurrentGuide() is not null)
            Follow();
        else if (Wishes().FirstOrDefault(game.CanTap) is { } button)
        {
            if (button == seen)
                game.Tap(pressed = button);
            seen = button;
        }
        else if (TestGame.Chip is { IsRelease: false })
            game.Tap(Vector2.Zero);
        game.Play(LookSeconds);
    }

    /// <summary>A guide lets him press nothing but what it lights. Where a press does nothing, he tries beside it.</summary>
    void Follow()
    {
        ReadOnlySpan<float> beside = [.5f, .25f, .75f];
        var hole = Scenes.FindAll<LessonHole>().FirstOrDefault(static hole => hole.Object.ActiveInTree)?.Object;
        // Without one, something is shown that wants to be touched, or to be over.
        game.Tap(
            hole is null
                ? default
                : hole.ToWorld(hole.Corner + hole.Size * new Vector2(beside[asked++ % beside.Length], .5f))
        );
    }

    /// <summary>What he would press, the most urgent first. Whatever lies over it comes earlier.</summary>
    IEnumerable<string> Wishes()
    {
        foreach (var answer in (string[])["claim", "yes", "retry", "play"])
            yield return answer;
        if (TestGame.Sees<PopupShop>() && pressed != "row-active/upgrade" && WantsMachine)
            yield return "row-active/upgrade";
        foreach (var farewell in (string[])["close", "exit", "no", "leave"])
            yield return farewell;
        IEnumerable<string> wishes = Scenes.Current.Name switch
        {
            "LevelMap" => AmongDays(),
            "StageMap" => OnMap(),
            "MinigameCoffee" => [],
            _ => ["next", "back"],
        };
        foreach (var wish in wishes)
            yield return wish;
    }

    static IEnumerable<string> AmongDays()
    {
        var here = LevelManager.instance.GetStage()!;
        if (!HasDaysLeft(here) && here != Cafe)
            yield return "back";
        if (WantsMachine)
            yield return "cafe/shop";
        yield return $"level_button [{Math.Min(here.DayBest, here.LastDay)}]/day-done";
        yield return "previous"; // From the fame road.
    }

    IEnumerable<string> OnMap()
    {
        if (RecollectManager.instance.GetRecollect(RecollectId.StageUsa) is { CanCollect: true })
            yield return "Usa/signs/sign/chest";
        var (cafe, button) = Errand;
        if (!game.CanTap($"{cafe}"))
            game.LookFor(cafe);
        yield return $"{cafe}{button}";
    }

    /// <summary>A new cafe comes before work, but not before the very first day.</summary>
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
