namespace Kettlorum.Game.Day;

/// <summary>The kitchen's rail with an order slip for each rule of a day, and at last one for the money that it asks for.</summary>
public class RTFRulesPanel : Component
{
    const float RailHeight = 34;
    const float Overlap = RTFTargetIcon.Tuck;

    /// <summary>A text says "[0]" for the money. Whoever explains a day that is over does so in its own words.</summary>
    private protected const string CoinText = "target_1_road";
    private protected const string ComboText = "target_3_road";

    readonly SceneObject targets_container;
    readonly float size;

    /// <summary>The slips, in their order.</summary>
    public List<RTFTargetIcon> icon_list { get; } = [];

    /// <param name="on">As wide as the rail.</param>
    /// <param name="size">Of the slips, beside the largest.</param>
    internal RTFRulesPanel(SceneObject on, float size)
    {
        this.size = size;
        targets_container = on.Child("slips");
        targets_container.Y = HeightOf(size) / 2 - RailHeight + Overlap - RTFTargetIcon.Height * size / 2;
        var rail = on.Child("rail");
        (rail.Size, rail.Y) = (new(on.Size.X, RailHeight), HeightOf(size) / 2 - RailHeight / 2);
        rail.Add(new NineSprite("interface/rules/rail") { CornerScale = 1 });
    }

    /// <summary>The height of rail and slips together.</summary>
    internal static float HeightOf(float size) => RailHeight - Overlap + RTFTargetIcon.Height * size;

    /// <summary>What the day will ask for.</summary>
    public void SetData(IReadOnlyList<string> rules_list, int target_coin, int target_combo)
    {
        foreach (var rule in rules_list)
            Hang(rule)
                .SetTarget(
                    target_combo,
                    rule == DayRules.ComboTarget ? ComboText : RTFLevelManager.instance.GetRule(rule)?.loc ?? ""
                );
        Hang("COINS").SetTarget(target_coin, CoinText);
    }

    /// <summary>Before the day, the button that begins it stands close below: nothing may lie over it.</summary>
    private protected virtual bool ExplainsBelow => false;

    private protected RTFTargetIcon Hang(string id)
    {
        var slip = targets_container.Child(id);
        slip.Size = new Vector2(RTFTargetIcon.Width, RTFTargetIcon.Height) * size;
        var icon = slip.Add(new RTFTargetIcon(slip, id, size, ExplainsBelow));
        icon.ShowInfoBtn(!RTFLevelManager.instance.RuleIsVisto(id));
        icon_list.Add(icon);
        return icon;
    }

    /// <summary>Hangs the slips up with equal gaps between them, and more at both ends.</summary>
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

/// <summary>The rules of a day on the fame road when it is over: each slip is stamped.</summary>
public sealed class RTFRulesPanelPostgame : RTFRulesPanel
{
    /// <summary>The first that was not kept.</summary>
    RTFTargetIcon? icon_shows_tooltip;

    internal RTFRulesPanelPostgame(SceneObject on, float size)
        : base(on, size) { }

    private protected override bool ExplainsBelow => true;

    public void SetData(IReadOnlyList<string> rules_list, GameLogicPlayer player, int target_coin, int target_combo)
    {
        foreach (var rule in rules_list)
        {
            var isKept =
                rule == DayRules.ComboTarget ? player.BestCombo >= target_combo : player.omniPlayer.failed_rule != rule;
            Stamp(rule, isKept, target_combo, RTFLevelManager.instance.GetRule(rule)?.loc ?? "");
        }
        Stamp(
            "COINS",
            player.MoneyGame >= target_coin,
            target_coin,
            RTFLevelManager.instance.GetRule("COIN_TARGET")?.loc ?? ""
        );
    }

    void Stamp(string id, bool isKept, int q, string text)
    {
        var icon = Hang(id);
        icon.SetTarget(q, text);
        if (!icon.SetTick(isKept))
            icon_shows_tooltip ??= icon;
    }

    /// <summary>Explains what went wrong first. Nothing happens when all went well.</summary>
    public void ShowTooltip() => icon_shows_tooltip?.Explain();
}

static class RuleBoxes
{
    /// <summary>What a day asks for, before it begins.</summary>
    internal static Box Rules(this Box box, RTFLevelData.RTFLevelDTO day, float width, float size = 1) =>
        box.Piece(
            "rules",
            width,
            RTFRulesPanel.HeightOf(size),
            on =>
            {
                var panel = on.Add(new RTFRulesPanel(on, size));
                panel.SetData(day.GetRules(), day.t_coins, day.t_combo);
                panel.ArrangeItems();
            }
        );

    /// <summary>How it went. Keep its <see cref="RTFRulesPanelPostgame"/>.</summary>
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
            on =>
            {
                var panel = on.Add(new RTFRulesPanelPostgame(on, size));
                panel.SetData(day.GetRules(), player, day.t_coins, day.t_combo);
                panel.ArrangeItems();
            }
        );
}
