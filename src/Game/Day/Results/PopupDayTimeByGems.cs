namespace Kettlorum.Game.Day;

/// <summary>
/// Offers more time to a player who only just missed the target. It costs gems. If the player
/// declines, the day is lost.
/// </summary>
public sealed class PopupDayTimeByGems : UiDialog
{
    /// <summary>A rule that can end a day.</summary>
    /// <param name="rule_content">The name of the rule's picture.</param>
    /// <param name="text">The id of the text that explains the rule.</param>
    public sealed record ContentRuleDTO(string id, string rule_content, string text);

    static readonly ContentRuleDTO[] rules_content_1 =
    [
        new(ModifierIds.Trashless, "furniture/trash", "rule_trashless"),
        new(ModifierIds.EverybodyServed, "customer", "rule_100_percent"),
        new(ModifierIds.ComboTarget, "lightning", "target_3_road"),
    ];

    /// <summary>
    /// Ignores a click that comes right after the popup has opened. The offer appears while the player is busy, so such
    /// a click was meant for a machine.
    /// </summary>
    readonly DoubleClick purchase = new();

    Action<float, float>? onContinue;
    float extra_customers;
    float extra_time;
    string rule_fail = "";
    BalanceManager.CurrencySTO continue_gem_price_value;
    Label continue_gem_price_txt = null!;

    /// <summary>
    /// True once the player has pressed Escape and was asked to confirm that they don't want more time. From then on,
    /// Escape declines without a question. Otherwise, a player who only uses the keyboard could never get out, because
    /// both Escape and Enter answer the question with no.
    /// </summary>
    bool hasPressedEscape;

    /// <summary>
    /// Ignores an Escape that comes right after the answer to that question. Only a second, deliberate one declines.
    /// </summary>
    readonly DoubleClick answer = new();

    public PopupDayTimeByGems() => exit_id = "back";

    /// <param name="extra_customers">
    /// The number of additional guests, or <see cref="GameLogicExtraTime.EndlessCustomers"/> for as many as come.
    /// </param>
    /// <param name="extra_time">The additional time in seconds.</param>
    /// <param name="rule_fail">The rule that ended the day, or empty if the time ran out.</param>
    /// <param name="on_continue">Called with the seconds and the number of guests if the player accepts.</param>
    public void SetOfferExtraTime(
        float extra_customers,
        float extra_time,
        string rule_fail,
        Action<float, float> on_continue
    )
    {
        this.extra_customers = extra_customers;
        this.extra_time = extra_time;
        this.rule_fail = rule_fail;
        onContinue = on_continue;
        continue_gem_price_value = SetPrice();
    }

    public static BalanceManager.CurrencySTO SetPrice() =>
        new(CurrencyId.Gems, new ChainInt(Tracking.instance.GetRemoteValue("reward_more_time_price")).GetValue(0, 10));

    public static string GetTargetCombo() => $"{DayKind.Today.Challenge?.t_combo ?? 0}";

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Gems));
        Object.Add<IgnoresEarlyKeys>();
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        var panel = Object
            .Popup(520)
            .Ribbon("more_time_title")
            .Footer(foot =>
                foot.Button("more_time_back", () => OnClick("back"), Tone.Quiet, height: 66)
                    .Named("back")
                    .Spring()
                    .Next(
                        $"{continue_gem_price_value.value}",
                        () => OnClick("continue"),
                        icon: "gem",
                        height: 84,
                        width: 190
                    )
                    .Named("continue")
                    .Get(out continue_gem_price_txt)
            );
        Describe(panel);
        panel.Row(
            offer =>
                offer
                    .Well(time =>
                        time.Row(row =>
                            row.Picture("clock", 44)
                                .Display($"+{TimeUtils.GetNiceTimeMS(extra_time)}", 34, isGain: true)
                        )
                    )
                    .Well(guests =>
                        guests.Row(row => row.Picture("customer", 44).Display($"{Guests}", 34, isGain: true))
                    ),
            20
        );
        Enter();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED)
            purchase.Begin();
    }

    string Guests =>
        extra_customers == GameLogicExtraTime.EndlessCustomers ? "∞" : $"+{Numbers.Format(extra_customers)}";

    /// <summary>Explains why the day ended: because a rule was broken, or because the time ran out.</summary>
    void Describe(Panel panel)
    {
        if (Array.Find(rules_content_1, rule => rule.id == rule_fail) is not { } rule)
        {
            panel.Text("more_time_caption", 22);
            if (GenericLogic.Current is GameLogicExtraTime day)
                panel.Row(row =>
                    row.Picture(CurrencyIcons.Of(DayKind.Today.Coins), 44).Display($"{day.WayToStar}", 34)
                );
            return;
        }
        var combo = rule.id == ModifierIds.ComboTarget ? GetTargetCombo() : "";
        panel
            .Row(row =>
            {
                row.Picture(rule.rule_content, 56);
                if (combo.Length > 0)
                    row.Display($"{combo}x", 34);
            })
            .Text(new(rule.text, ("[0]", $"{combo}")), 22);
    }

    public override void OnClick(string id)
    {
        if (id == "continue" && purchase.IsSecond())
            return;
        if (id == "continue")
            Buy();
        else if (
            SaveManager.instance.has_declined_time.Value
            || hasPressedEscape && Keys.WasPressed(Key.Escape) && !answer.IsSecond()
        )
            base.OnClick(id);
        else
            AskAgain(id);
    }

    /// <summary>
    /// Asks the player to confirm that they don't want more time. Until they have answered, no button in this popup can
    /// be pressed, because the day must not end twice.
    /// </summary>
    void AskAgain(string id)
    {
        hasPressedEscape = Keys.WasPressed(Key.Escape);
        cg.Interactable = false;
        PopupManager.instance.ShowPopup<PopupConfirmAction>(
            PopupId.ConfirmAction,
            popup =>
            {
                popup.onRefuse = answer.Begin;
                popup.SetData(
                    "confirm",
                    "confirm_action_generic",
                    () =>
                    {
                        SaveManager.instance.has_declined_time.Value = true;
                        base.OnClick(id);
                    }
                );
            }
        );
    }

    void Buy() =>
        Checkout.Sell(
            $"{LevelManager.instance.Stage}",
            TrackingAnalManager.SINK_CONTINUE,
            new Price(continue_gem_price_value, continue_gem_price_txt),
            () => base.OnClick("continue")
        );

    protected override void OnClosed(string click)
    {
        if (click == "continue")
            onContinue?.Invoke(extra_time, extra_customers);
        else if (GenericLogic.Current is GameLogicExtraTime day)
            day.OnGameOver();
    }
}
