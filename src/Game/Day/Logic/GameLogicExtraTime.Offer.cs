namespace Kettlorum.Game.Day;

/// <remarks>The offer of more time, and how the day continues if the player accepts it.</remarks>
public abstract partial class GameLogicExtraTime
{
    /// <summary>If more than this fraction of the money for the first star is missing, there is no offer.</summary>
    const double MaxMissingFraction = .15;

    const int LastDayWithoutOffer = 9;

    /// <summary>A number of guests that is never reached, so that only the clock ends the day.</summary>
    internal const float EndlessCustomers = 999;

    const float ShortestExtraTime = 20;
    const float Leniency = 1.35f;
    const float GoDelaySeconds = 1.5f;
    const float RunDelaySeconds = 3;

    /// <summary>The money that the first star needs.</summary>
    protected virtual int GetTargetScore() => 0;

    /// <summary>The money that has been earned and the money that the first star needs, such as "850 / 900".</summary>
    internal string WayToStar => $"{Numbers.Format(Seat.MoneyGame)} / {Numbers.Format(GetTargetScore())}";

    /// <summary>Returns true if this kind of day can be prolonged at all.</summary>
    protected virtual bool LevelConditional() => DayKind.Today is { HasPowerUps: false, Day: > LastDayWithoutOffer };

    /// <summary>
    /// Returns true if the player came close enough to the target to be offered more time. Also calculates how much
    /// more time they would need at the pace of this day.
    /// </summary>
    /// <remarks>The time is paid with gems. The name dates from when it was paid with adverts.</remarks>
    protected virtual bool CanShowPopupTimeByAds(float MoneyGame, out float extra_Customers, out float extra_time)
    {
        extra_Customers = 0;
        extra_time = 0;
        float target = GetTargetScore();
        if (MoneyGame < target && 1 - MoneyGame / target > MaxMissingFraction)
            return false;
        if (!LevelConditional() || !GameConfig.CanAddMoreTime())
            return false;
        if (
            FindTracker("attend-customers") is not { current: > 0 and var served }
            || FindTracker("game-time") is not { } clock
        )
            return false;

        var secondsPerCustomer = MathF.Ceiling(clock.current / served);
        var scorePerCustomer = Math.Max(1, MathF.Ceiling(MoneyGame / served));
        var missing = Math.Max(1, MathF.Ceiling((target - MoneyGame) / scorePerCustomer));
        extra_time = Math.Max(missing * secondsPerCustomer * Leniency, clock.target - clock.current);
        extra_time = Math.Max(Math.Min(extra_time, clock.target), ShortestExtraTime);
        extra_Customers = EndlessCustomers;
        return true;
    }

    void OfferExtraTime(float customers, float seconds)
    {
        ShowHud(false);
        PopupManager.instance.ShowPopup(
            PopupId.TimeByGems,
            popup =>
            {
                // If the offer can't be shown, the day has to end here. Otherwise it would never end.
                if (popup?.Get<PopupDayTimeByGems>() is { } offer)
                    offer.SetOfferExtraTime(
                        customers,
                        seconds,
                        Seat.omniPlayer.failed_rule ?? "",
                        GiftExtraTimeAndCustomers
                    );
                else
                    OnGameOver();
            }
        );
    }

    /// <summary>Called when the player has accepted the offer. Continues the day.</summary>
    public void GiftExtraTimeAndCustomers(float time_add, float customers_add)
    {
        EndLosePose();
        is_game_over = false;
        Prolong(time_add, customers_add);
        ReRunReady();
        After(GoDelaySeconds, ReRunGo);
        After(RunDelaySeconds, ReRunLetsGo);
        TrackerEventManager.ExcecuteEvent(TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE);
        ForgiveRule();
        TrackingAnalManager.Instance.POST_SCORE_FLAG_CONTINUE = true;
        MissionTrackerInGame.used_extra_time = true;
    }

    void EndLosePose()
    {
        if (GameConfig.CanExecuteCelebration())
            player?.SetProp("losePose", -1);
        Cook?.Carry.UpdateStateView(true);
    }

    void Prolong(float seconds, float customers)
    {
        const float margin = .1f; // In case the clock is exactly at its end.
        AddTrackTarget("game-time", seconds + margin);
        AddTrackTarget("attend-customers", customers);
        AddTrackTarget("spawn-customers", customers);
        ObjectSpawner.Current?.ForceResume(ObjectSpawnerId.Consumer);
        if (FindTracker("game-time") is { } clock)
        {
            clock.flag_crisis = true;
            HudManager.instance.UpdateTime(clock.target - clock.current, clock.Progress);
        }
        Seat.omniPlayer.UpdateCustomers();
        HudManager.instance.UnGameOver();
        ShowHud(true);
    }

    void ForgiveRule()
    {
        if (RTFObserver.Current is not { } observer || Seat.omniPlayer.failed_rule is not { } rule)
            return;
        Seat.omniPlayer.ResetFailRule();
        observer.RevertFailRule(rule);
    }

    protected virtual void ReRunReady()
    {
        SoundManager.instance.PlayFx("ready-go");
        HudManager.instance.ShowMessage("ready");
    }

    protected virtual void ReRunGo() => HudManager.instance.ShowMessage("go");

    protected virtual void ReRunLetsGo()
    {
        ObjectSpawner.Current?.Resume(ObjectSpawnerId.Consumer);
        ArcadeCommander.instance?.ReOpenTheGates();
        CinemaCommander.instance?.ReOpenTheGates();
        GameReRun();
    }
}
