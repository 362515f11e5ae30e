namespace Kettlorum.Game.Online;

/// <summary>
/// A day whose goals are money and a combo, with extra rules. A player who has nearly reached both goals may get more
/// time.
/// </summary>
public class GameLogicRTF : GameLogic
{
    const float MaxMissingCoins = .15f;
    const float MaxMissingCombo = .25f;
    const float Leniency = 1.25f;
    const float ShortestExtraTime = 20;

    /// <summary>
    /// The extra time last offered for reaching the combo, in seconds. If a second offer is made, it's never shorter
    /// than the first.
    /// </summary>
    float lastComboBestTime;

    protected override bool CanShowPopupTimeByAds(float MoneyGame, out float extra_Customers, out float extra_time)
    {
        var day = (
            DayKind.Today.Challenge
            ?? throw new InvalidOperationException("The day has no goals, so extra time can't be calculated.")
        );
        var lacksOnlyCombo =
            string.IsNullOrEmpty(Seat.omniPlayer.failed_rule) && day.GetRules().Contains(ModifierIds.ComboTarget);
        if (DayKind.Today.HasPowerUps || !GameConfig.CanAddMoreTime() || !lacksOnlyCombo)
            return base.CanShowPopupTimeByAds(MoneyGame, out extra_Customers, out extra_time);

        extra_Customers = 0;
        extra_time = 0;
        if (FindTracker("game-time") is not { } clock || FindTracker("attend-customers") is not { } guests)
            return false;
        // This is infinite if no guest has been served yet, but WithinDay limits the result.
        var secondsPerGuest = MathF.Ceiling(clock.current / guests.current);
        if (MoneyGame < day.t_coins)
        {
            if (1 - MoneyGame / day.t_coins > MaxMissingCoins)
                return false;
            var moneyPerGuest = MathF.Ceiling(MoneyGame / guests.current);
            var missing = Math.Max(1, MathF.Ceiling((day.t_coins - MoneyGame) / moneyPerGuest));
            extra_Customers = EndlessCustomers;
            extra_time = Math.Max(ShortestExtraTime, WithinDay(secondsPerGuest * missing * Leniency));
        }
        if (Seat.BestCombo >= day.t_combo)
            return true;
        if (1 - (float)Seat.BestCombo / day.t_combo > MaxMissingCombo)
            return false;
        lastComboBestTime = Math.Max(
            Math.Max(extra_time, Math.Max(WithinDay(secondsPerGuest * day.t_combo * Leniency), lastComboBestTime)),
            ShortestExtraTime
        );
        extra_Customers = EndlessCustomers;
        extra_time = lastComboBestTime;
        Seat.omniPlayer.SetFailRule(ModifierIds.ComboTarget);
        return true;

        float WithinDay(float seconds) => Math.Min(Math.Max(seconds, clock.target - clock.current), clock.target);
    }
}
