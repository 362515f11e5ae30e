namespace Kettlorum.Game.Day;

/// <summary>
/// Shows the rules of the day on a small rail below the money in the HUD. Reached targets and broken
/// rules are marked there.
/// </summary>
public sealed class RTFInGameBar : Component
{
    const float Slip = 58;
    const float SlipStep = 70;
    const float RailHeight = 22;

    internal static void Build(SceneObject hud)
    {
        if (DayKind.Today.Challenge is not { } day || day.GetRules() is not { Count: > 0 } rules)
            return;
        var bar = hud.AddChild("rules");
        bar.Size = new(SlipStep * rules.Count + 84, RailHeight);
        bar.Add(new Anchored { Left = 24, Top = 96 });
        foreach (var (i, rule) in rules.Index())
            bar.AddChild(
                rule,
                slip => slip.Add(new RTFInGameBarIcon(slip, rule, day.t_combo)),
                new((i - (rules.Count - 1) / 2f) * SlipStep, -34)
            );
        var rail = bar.AddChild("rail");
        rail.Size = bar.Size;
        rail.Add(new NineSprite("interface/rules/rail"));
        bar.Add<RTFInGameBar>();
    }

    /// <summary>The icon of a rule or target on the rail.</summary>
    sealed class RTFInGameBarIcon : Component
    {
        const float FadeSeconds = .25f;

        readonly string id;
        readonly Group check;
        readonly Group cross;

        /// <summary>
        /// True once this icon has played the sound of its mark. The mark is reported again every second, but
        /// must only be heard once.
        /// </summary>
        bool sound_triggered;

        internal RTFInGameBarIcon(SceneObject parent, string id, int combo)
        {
            this.id = id;
            parent.Size = new(Slip, 70);
            var background = parent.AddChild("paper");
            background.Size = parent.Size;
            background.Add(new NineSprite("interface/rules/slip") { CornerScale = .55f });
            var hasNumber = id == ModifierIds.ComboTarget;
            parent.Picture(RTFTargetIcon.PictureOf(id), 38, y: hasNumber ? 8 : 4);
            if (hasNumber)
                parent.Display($"{combo}x", 17, y: -18);
            check = Mark("rule-yes");
            cross = Mark("rule-no");
            var text = RTFLevelManager.instance.GetRule(id)?.loc ?? "";
            var cloud = parent.Bubble(
                words => words.Display(new Words(text, ("[0]", $"{combo}")), 17),
                230,
                toLeft: false,
                hangs: true
            );
            cloud.Y = -36;
            var info = parent.Add(new UiInfoButton { cloud = cloud });
            parent.Add<Button>().Clicked += info.OnClick;

            Group Mark(string picture) =>
                parent.Picture(Pieces.Kit + picture, 26, 18, -26).Add(new Group { Opacity = 0 });
        }

        protected override void Started()
        {
            RTFObserver.Tracker.onValidationSwitch += UpdateIconTick;
            RTFObserver.Tracker.onRevertFailSwitch += RevertFailIconTick;
        }

        protected override void Destroyed()
        {
            RTFObserver.Tracker.onValidationSwitch -= UpdateIconTick;
            RTFObserver.Tracker.onRevertFailSwitch -= RevertFailIconTick;
        }

        void UpdateIconTick(string id)
        {
            if (id != this.id || RTFObserver.Current is not { } observer)
                return;
            var isGood = observer.GetValidationTrackerValue(id);
            var (shown, hidden) = isGood ? (check, cross) : (cross, check);
            Fade(shown, 1);
            Fade(hidden, 0);
            if (!sound_triggered)
                SoundManager.instance.PlayFx(isGood ? "rtf-check-rule" : "rtf-fail-rule");
            sound_triggered = true;
        }

        void RevertFailIconTick(string id)
        {
            if (id == this.id)
                Fade(cross, 0);
        }

        /// <summary>Fades a mark in or out, unless that has already happened.</summary>
        static void Fade(Group mark, float opacity)
        {
            if (mark.Opacity == opacity || Tweens.IsMoving(mark))
                return;
            mark.FadeTo(opacity, FadeSeconds);
        }
    }
}
