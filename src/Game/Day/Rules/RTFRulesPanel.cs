namespace Kettlorum.Game.Day;

/// <summary>
/// A rail like the one in a restaurant kitchen, with an order slip for each rule of the day and a last one for the
/// money to earn.
/// </summary>
public class RTFRulesPanel : Component
{
    const float RailHeight = 34;
    const float Overlap = RTFTargetIcon.HiddenHeight;

    /// <summary>
    /// The text that explains how much money to earn, with "[0]" for the sum. After the day, other texts are used.
    /// </summary>
    private protected const string CoinText = "target_1_road";

    /// <summary>The text that explains which combo to reach, with "[0]" for the number of guests.</summary>
    private protected const string ComboText = "target_3_road";

    readonly SceneObject targets_container;
    readonly float size;

    /// <summary>The order slips, from left to right. Each stands for a rule or target.</summary>
    public List<RTFTargetIcon> icon_list { get; } = [];

    /// <param name="parent">The object to build the rail on, which must be as wide as the rail.</param>
    /// <param name="size">The scale of the slips, where 1 is the largest.</param>
    internal RTFRulesPanel(SceneObject parent, float size)
    {
        this.size = size;
        targets_container = parent.AddChild("slips");
        targets_container.Y = HeightOf(size) / 2 - RailHeight + Overlap - RTFTargetIcon.Height * size / 2;
        var rail = parent.AddChild("rail");
        rail.Size = new(parent.Size.X, RailHeight);
        rail.Y = HeightOf(size) / 2 - RailHeight / 2;
        rail.Add(new NineSprite("interface/rules/rail") { CornerScale = 1 });
    }

    /// <summary>The height of rail and slips together.</summary>
    internal static float HeightOf(float size) => RailHeight - Overlap + RTFTargetIcon.Height * size;

    /// <summary>Shows the rules and targets of a day before it begins.</summary>
    public void SetData(IReadOnlyList<string> rules_list, int target_coin, int target_combo)
    {
        foreach (var rule in rules_list)
            AddSlip(rule)
                .SetTarget(
                    target_combo,
                    rule == ModifierIds.ComboTarget ? ComboText : RTFLevelManager.instance.GetRule(rule)?.loc ?? ""
                );
        AddSlip("COINS").SetTarget(target_coin, CoinText);
    }

    /// <summary>
    /// True if explanations open below the slips. Before the day and after a won day they open above, because the button
    /// that leads on is right below.
    /// </summary>
    private protected virtual bool ExplainsBelow => false;

    private protected RTFTargetIcon AddSlip(string id)
    {
        var slip = targets_container.AddChild(id);
        slip.Size = new Vector2(RTFTargetIcon.Width, RTFTargetIcon.Height) * size;
        var icon = slip.Add(new RTFTargetIcon(slip, id, size, ExplainsBelow));
        icon.ShowInfoBtn(!RTFLevelManager.instance.RuleIsVisto(id));
        icon_list.Add(icon);
        return icon;
    }

    /// <summary>
    /// Distributes the slips along the rail with equal gaps between them, and more space at both ends.
    /// </summary>
    public void ArrangeItems()
    {
        var rail = Object.Size.X;
        var slip = RTFTargetIcon.Width * size;
        var step = slip + (rail - slip * icon_list.Count) / (icon_list.Count + 2);
        foreach (var (i, icon) in icon_list.Index())
            icon.Object.X = (i - (icon_list.Count - 1) / 2f) * step;
    }

    public RTFTargetIcon GetFirstIcon() => icon_list[0];
}

/// <summary>The rules of a day that is over. Each slip is stamped with the result.</summary>
public sealed class RTFRulesPanelPostgame : RTFRulesPanel
{
    /// <summary>The slip of the first rule that was broken or target that was missed. Null if there is none.</summary>
    RTFTargetIcon? icon_shows_tooltip;

    internal RTFRulesPanelPostgame(SceneObject parent, float size)
        : base(parent, size) { }

    private protected override bool ExplainsBelow => Object.GetInParents<DayLostWindow>() is not null;

    public void SetData(IReadOnlyList<string> rules_list, GameLogicPlayer player, int target_coin, int target_combo)
    {
        foreach (var rule in rules_list)
        {
            var isKept =
                rule == ModifierIds.ComboTarget
                    ? player.BestCombo >= target_combo
                    : player.omniPlayer.failed_rule != rule;
            Stamp(rule, isKept, target_combo, RTFLevelManager.instance.GetRule(rule)?.loc ?? "");
        }
        Stamp(
            "COINS",
            player.MoneyGame >= target_coin,
            target_coin,
            RTFLevelManager.instance.GetRule("COIN_TARGET")?.loc ?? ""
        );
    }

    void Stamp(string id, bool isKept, int target, string text)
    {
        var icon = AddSlip(id);
        icon.SetTarget(target, text);
        if (!icon.SetTick(isKept))
            icon_shows_tooltip ??= icon;
    }

    /// <summary>
    /// Explains the first rule that was broken or target that was missed. Does nothing if there is none.
    /// </summary>
    public void ShowTooltip() => icon_shows_tooltip?.Explain();
}

static class RuleBoxes
{
    /// <summary>Adds the rules and targets of a day to a window, before the day begins.</summary>
    internal static Box Rules(this Box box, RTFLevelData.RTFLevelDTO day, float width, float size = 1) =>
        box.Piece(
            "rules",
            width,
            RTFRulesPanel.HeightOf(size),
            parent =>
            {
                var panel = parent.Add(new RTFRulesPanel(parent, size));
                panel.SetData(day.GetRules(), day.t_coins, day.t_combo);
                panel.ArrangeItems();
            }
        );

    /// <summary>
    /// Adds the rules and targets of a day to a window after the day, with the results. The slips are only stamped when
    /// the caller calls <see cref="RTFTargetIcon.ShowTicks"/>.
    /// </summary>
    internal static Box RulesAfter(
        this Box box,
        RTFLevelData.RTFLevelDTO day,
        GameLogicPlayer player,
        float width,
        float size = .82f
    ) =>
        box.Piece(
            "rules",
            width,
            RTFRulesPanel.HeightOf(size) + 14,
            parent =>
            {
                var panel = parent.Add(new RTFRulesPanelPostgame(parent, size));
                panel.SetData(day.GetRules(), player, day.t_coins, day.t_combo);
                panel.ArrangeItems();
            }
        );
}
