namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Manages the tours of the food truck, and the player's place in them. When players join a race, their hearts are
/// topped up to fifty, and their truck coins and fuel are reset. Only then does the previous race end for them, not on
/// its last day, because the system clock may be wrong.
/// </summary>
public sealed class FoodtruckEventController : OnePerGame<FoodtruckEventController>
{
    const int HeartsOfRace = 50;

    public FTREvent evento { get; } = new();
    public FTREventConfig event_config { get; } = new();

    /// <summary>Always true, because every tour has its own look.</summary>
    public bool isSpecialEvent => true;

    /// <summary>
    /// The tour that a guide has announced to the player, or will announce as soon as they can join it.
    /// </summary>
    readonly Saved<string> announced = new("ftr_announced", "");

    protected override void InstanceCreated() => event_config.OnRemoteUpdate();

    protected override void Started() => Tracking.instance.onRemoteUpdate += OnRemoteUpdate;

    protected override void InstanceDestroyed()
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

    /// <summary>
    /// Prepares the guide that announces a new tour. Call this wherever the guide may be shown, and not only when the
    /// game starts, because some players leave the game open for days.
    /// </summary>
    internal void AnnounceTour()
    {
        if (evento.eventDTO.tournament_id == GetCurrentTournamentID() || announced.Value == GetCurrentTournamentID())
            return;
        announced.Value = GetCurrentTournamentID();
        GuideManager.instance.ResetGuide(GuideManager.GuideId.FoodtruckGame);
    }

    /// <summary>Returns true while a tour is on.</summary>
    public bool HasRemoteEventConfig() => event_config.HasEventActive();

    public string GetCurrentTournamentID() => event_config.GetCurrentTournamentID();

    /// <summary>Returns true if the tour that the player has joined is over.</summary>
    public bool IsEndCurrentTournament() =>
        evento.eventDTO.tournament_id.Length == 0 || evento.eventDTO.tournament_id != GetCurrentTournamentID();

    public bool IsNewSeason() => evento.IsNewSeason();

    /// <summary>Lets the player join the current race, if they haven't yet.</summary>
    public void CheckNewEvent()
    {
        // A player who joined a race but never started a road has no result to see when it's over.
        if (evento.isCheck && IsNewSeason() && FoodtruckProgressController.instance.getCurrentPlays == 0)
            FoodtruckManager.instance.ConfirmEndWeekEvent();
        if (evento.isCheck)
            return;
        if (IsNewSeason() && HasRemoteEventConfig())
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

    /// <summary>
    /// Resets the truck's currencies for a new race, and tops up the player's hearts to the number with which each race
    /// starts. Players who have more hearts than that keep them.
    /// </summary>
    static void ResetCompleteCurrencies()
    {
        ResetCurrencies();
        var missing = HeartsOfRace - BalanceManager.instance.GetCurrency(CurrencyId.EnergyFTR);
        if (missing > 0)
            BalanceManager.instance.AddCurrency(CurrencyId.EnergyFTR, missing, "newTournamentFoodtruck");
    }

    public void UnlockTrack(string trackId) => evento.UnlockTrack(trackId);

    public bool IsTrackUnlocked(string trackId) => evento.IsTrackUnlocked(trackId);
}
