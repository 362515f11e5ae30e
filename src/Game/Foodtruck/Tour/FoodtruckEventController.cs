namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Tours of the food truck, and the player's place in them. Each brings fifty hearts; truck coins and fuel stay in the old one. A tour ends for the player
/// when he sets out on the next, not when the calendar says so: it may be wrong tonight.
/// </summary>
public sealed class FoodtruckEventController : OnePerGame<FoodtruckEventController>
{
    const int HeartsOfTour = 50;

    public FTREvent evento { get; } = new();
    public FTREventConfig event_config { get; } = new();

    /// <summary>Every tour has a look of its own.</summary>
    public bool isSpecialEvent => true;

    /// <summary>The tour that a guide has told the player of, or will as soon as he can go there.</summary>
    readonly Saved<string> announced = new("ftr_announced", "");

    protected override void FirstCreated() => event_config.OnRemoteUpdate();

    protected override void Started() => Tracking.instance.onRemoteUpdate += OnRemoteUpdate;

    protected override void Gone()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    internal void OnLoadData(bool isNewVersion)
    {
        if (isNewVersion)
            evento.Begin();
        event_config.OnRemoteUpdate();
        AnnounceTour();
    }

    void OnRemoteUpdate()
    {
        event_config.OnRemoteUpdate();
        AnnounceTour();
    }

    /// <summary>To be called wherever a guide could tell of it: some players never close the game.</summary>
    internal void AnnounceTour()
    {
        if (evento.eventDTO.tournament_id == GetCurrentTournamentID() || announced.Value == GetCurrentTournamentID())
            return;
        announced.Value = GetCurrentTournamentID();
        GuideManager.instance.ResetGuide(GuideManager.GuideId.FoodtruckGame);
    }

    /// <summary>A tour is on its way.</summary>
    public bool HasRemoteEventConfig() => event_config.HasEventActive();

    public string GetCurrentTournamentID() => event_config.GetCurrentTournamentID();

    /// <summary>The tour that the player is on is over.</summary>
    public bool IsEndCurrentTournament() =>
        evento.eventDTO.tournament_id.Length == 0 || evento.eventDTO.tournament_id != GetCurrentTournamentID();

    public bool IsNewSeason() => evento.IsNewSeason();

    /// <summary>The player sets out, if he has not yet.</summary>
    public void CheckNewEvent()
    {
        // Who only had a look at a tour that is over by now has missed nothing of which to tell him.
        if (evento.isCheck && IsNewSeason() && FoodtruckProgressController.instance.getCurrentPlays == 0)
            FoodtruckManager.instance.ConfirmEndWeekEvent();
        if (evento.isCheck)
            return;
        if (IsEndCurrentTournament() && HasRemoteEventConfig())
            ResetCompleteCurrencies();
        evento.StartEvent(GetCurrentTournamentID());
        SaveManager.instance.Save(saveCloud: false, "truck-sets-out");
    }

    public void ConfirmCompleteRoadEvent() => evento.CompleteCurrentRoadEvent();

    public void ConfirmEndWeekEvent()
    {
        ResetCurrencies();
        evento.CompleteWeekEvent();
    }

    public static void ResetCurrencies()
    {
        foreach (var currency in (ReadOnlySpan<CurrencyId>)[CurrencyId.CoinsFTR, CurrencyId.FuelFTR])
            if (BalanceManager.instance.GetCurrency(currency) is > 0 and var left)
                BalanceManager.instance.SubstractCurrency(currency, left);
    }

    /// <summary>Whoever has bought more hearts than a tour brings keeps them.</summary>
    static void ResetCompleteCurrencies()
    {
        ResetCurrencies();
        var missing = HeartsOfTour - BalanceManager.instance.GetCurrency(CurrencyId.EnergyFTR);
        if (missing > 0)
            BalanceManager.instance.AddCurrency(CurrencyId.EnergyFTR, missing, "newTournamentFoodtruck");
    }

    public void UnlockTrack(string trackId) => evento.UnlockTrack(trackId);

    public bool IsTrackUnlocked(string trackId) => evento.IsTrackUnlocked(trackId);
}
