namespace Kettlorum.Game.Day;

/// <summary>
/// Checks the rules and targets of the running day once a second. If the day has none, nothing is checked.
/// </summary>
public sealed class RTFObserver : OnePerScene<RTFObserver>
{
    /// <summary>Watches one rule or target.</summary>
    public abstract class Tracker(string id)
    {
        /// <summary>
        /// Raised when a rule is broken or a target is reached, and again with every check as long as that remains so.
        /// </summary>
        public static event Action<string>? onValidationSwitch;

        /// <summary>Raised when a broken rule is forgiven.</summary>
        public static event Action<string>? onRevertFailSwitch;

        public string Id => id;

        /// <summary>Returns true if the rule has been kept, or the target has been reached.</summary>
        public abstract bool Validation();

        public abstract void UpdateTrack(OmniPlayer omni);

        public virtual void RevertTrackFail(string idFail) { }

        protected void Switch() => onValidationSwitch.Raise(handler => handler(id));

        protected void Revert() => onRevertFailSwitch.Raise(handler => handler(id));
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
            if (GenericLogic.Current?.GetLogicPlayer(omni) is not { } logicPlayer)
                return;
            completed = isReached(logicPlayer);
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
                rule == ModifierIds.ComboTarget
                    ? new TargetTracker(rule, logicPlayer => logicPlayer.BestCombo >= day.t_combo)
                    : new RuleTracker(rule)
            );
        if (day.t_coins >= 1)
            trackers.Add(new TargetTracker("COINS", logicPlayer => logicPlayer.MoneyGame >= day.t_coins));
    }

    protected override void Started() => RealTimer.instance.onTick += TrackRules;

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= TrackRules;
    }

    void TrackRules() => trackers.ForEach(static tracker => tracker.UpdateTrack(OmniPlayer.Human));

    /// <summary>Returns true if this is one of the day's rules or targets.</summary>
    public bool HasTracking(string id) => trackers.Exists(tracker => tracker.Id == id);

    public bool GetValidationTrackerValue(string id) =>
        trackers.Find(tracker => tracker.Id == id)?.Validation() == true;

    /// <summary>Forgives a broken rule. From now on, it is watched again.</summary>
    public void RevertFailRule(string id) => trackers.ForEach(tracker => tracker.RevertTrackFail(id));
}
