namespace Kettlorum.Tools;

/// <summary>
/// Plays several duels: opens the lobby through the duel tent, and then starts each duel from the results of the one
/// before.
/// </summary>
/// <param name="pictures">The path of the screenshots, including the start of their file names.</param>
sealed class Tournament(RealWindow window, StageId cafe, CookSkill skill, int duels, string pictures)
{
    readonly List<string> faults = [];

    /// <summary>One line for each duel.</summary>
    internal List<string> Results { get; } = [];

    internal IReadOnlyList<string> Faults => [.. window.Errors, .. faults];

    internal void Run()
    {
        try
        {
            window.EnterCafe(cafe);
            Visit.Equip(cafe, Visit.DuelDay);
            ProductManager.instance.EvalPreviousGifts();
            SpotManager.instance.EvalDefaultRecipes();
            Scenes.Find<BmEnterButton>()!.RefreshLock();
            window.PlayUntil(
                () => !window.CloseUnrequestedPopup() && window.CanTap("duels/duels"),
                what: "the duel tent"
            );
            window.Tap("duels/duels");
            window.PlayUntil(() => !Refuses() && window.CanTap("duel/duel"), what: "the way into a duel");
            for (var duel = 1; duel <= duels; duel++)
                Fight(duel);
        }
        catch (InvalidOperationException fault)
        {
            faults.Add(fault.Message);
            Photo.Take($"{pictures}-fault.png");
        }
    }

    void Fight(int duel)
    {
        window.Tap(duel == 1 ? "duel/duel" : "again/duel");
        window.PlayUntil(
            static () => Scenes.Find<ScreenBattleModeBrief>()?.Object.Find("saying") is not null,
            what: "a rival"
        );
        window.Play(1);
        Photo.Take($"{pictures}-{duel}-rival.png");
        window.PlayUntil(static () => GenericLogic.Current is DuelLogic { IsRunning: true }, what: "a duel");
        var player = new CafePlayer(window, skill, duel);
        var halfTime = Time.Now + 100;
        player.WorkUntil(() => Time.Now > halfTime || GenericLogic.Current is not { IsRunning: true });
        Photo.Take($"{pictures}-{duel}-day.png");
        player.WorkUntil(static () => GenericLogic.Current is not { IsRunning: true });
        window.PlayUntil(() => window.CanTap("again/duel"), what: "the end of the results");
        window.Play(1);
        Photo.Take($"{pictures}-{duel}-result.png");
        Results.Add(
            $"{OmniPlayer.Human.MoneyGame} : {OmniPlayerVS.Rival.MoneyGame} against {OmniPlayerVS.Rival.user_name}, {TestGame.Owned(CurrencyId.Nails)} nails"
        );
    }

    /// <summary>Declines whatever is offered. Returns false if nothing is.</summary>
    bool Refuses()
    {
        if (window.CloseUnrequestedPopup())
            return true;
        if (!window.CanTap("no"))
            return false;
        window.Tap("no");
        return true;
    }
}
