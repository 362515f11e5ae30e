namespace Kettlorum.Game.Day;

/// <summary>Looks once a second how the rules and targets of the running day stand. Days without rules have none.</summary>
public sealed class RTFObserver : OnePerScene<RTFObserver>
{
    /// <summary>Watches one of them.</summary>
    public abstract class Tracker(string id)
    {
        /// <summary>A rule is broken or a target reached. Told again with every look, as long as it is so.</summary>
        public static event Action<string>? onValidationSwitch;

        /// <summary>A broken rule is forgiven.</summary>
        public static event Action<string>? onRevertFailSwitch;

        public string Id => id;

        /// <summary>All is well: the rule is kept, the target reached.</summary>
        public abstract bool Validation();

        public abstract void UpdateTrack(OmniPlayer omni);

        public virtual void RevertTrackFail(string idFail) { }

        protected void Switch() => onValidationSwitch.TellEach(follower => follower(id));

        protected void Revert() => onRevertFailSwitch.TellEach(follower => follower(id));
    }

    public sealed class RuleTracker(string id) : Tracker(id)
    {
        bool broken;

        public override bool Validation() => !broken;

        public override void UpdateTrack(OmniPlayer omni)
        {
            if (omni.failed_rule != Id)
                return;
            broken = true;
            Switch();
        }

        public override void RevertTrackFail(string idFail)
        {
            if (idFail != Id)
                return;
            broken = false;
            Revert();
        }
    }

    public sealed class TargetTracker(string id, Func<GameLogicPlayer, bool> isReached) : Tracker(id)
    {
        bool completed;

        public override bool Validation() => completed;

        public override void UpdateTrack(OmniPlayer omni)
        {
            if (GenericLogic.Current?.GetLogicPlayer(omni) is not { } seat)
                return;
            completed = isReached(seat);
            if (completed)
                Switch();
        }
    }

    public List<Tracker> trackers { get; } = [];

    protected override void Created()
    {
        if (DayKind.Today.Challenge is not { } day)
            return;
        foreach (var rule in day.GetRules())
            trackers.Add(
                rule == DayRules.ComboTarget
                    ? new TargetTracker(rule, seat => seat.BestCombo >= day.t_combo)
                    : new RuleTracker(rule)
            );
        if (day.t_coins >= 1)
            trackers.Add(new TargetTracker("COINS", seat => seat.MoneyGame >= day.t_coins));
    }

    protected override void Started() => RealTimer.instance.onTick += TrackRules;

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= TrackRules;
    }

    void TrackRules() => trackers.ForEach(static tracker => tracker.UpdateTrack(OmniPlayer.Human));

    /// <summary>Whether this rule is one of the day's.</summary>
    public bool HasTracking(string id) => trackers.Exists(tracker => tracker.Id == id);

    public bool GetValidationTrackerValue(string id) =>
        trackers.Find(tracker => tracker.Id == id)?.Validation() == true;

    /// <summary>A broken rule is forgiven, and is watched again.</summary>
    public void RevertFailRule(string id) => trackers.ForEach(tracker => tracker.RevertTrackFail(id));
}
