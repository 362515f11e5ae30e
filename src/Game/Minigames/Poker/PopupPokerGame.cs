namespace Kettlorum.Game.Minigames;

/// <summary>The popup of the card game against the snowman, in which the player can win his stockings.</summary>
public sealed class PopupPokerGame : StallGame
{
    protected override MiniGame Game => MiniGame.PokerGameXmas;

    private protected override Stall Stall { get; } =
        new(
            "poker/cabin",
            [(Swap, "poker_rule_1"), (Hands, "poker_rule_2"), (Melting, "poker_rule_3"), (Chips, "poker_rule_4")],
            Counter
        );

    private protected override MiniGameWindows BuildTable(SceneObject page)
    {
        page.Box()
            .Round(Pieces.Kit + "close", () => OnClick(exit_id), Tone.Red, 60)
            .Named("leave")
            .Get(out SceneObject exit)
            .Anchor(right: 20, top: 71)
            .Round("info", ShowRules, size: 52)
            .Named("show_game_rules")
            .Anchor(right: 24, top: 143)
            .Round("gift", ShowPrizes, size: 52)
            .Named("show_table_prices")
            .Anchor(right: 24, top: 205);
        var table = page.AddChild("table");
        table.SiblingIndex = 0;
        return table.Add(new PokerGameWindow { btn_exit = exit });
    }

    /// <summary>Shows what may be in each stocking.</summary>
    void ShowPrizes() =>
        ShowPanel(860, "poker_prizes_title")
            ?.Row(
                row =>
                {
                    for (var i = 0; i < 3; i++)
                    {
                        var pack = i;
                        row.Column(column => PokerTablePrize.Fill(column, pack), spacing: 8, align: 0);
                    }
                },
                spacing: 84
            )
            .Text("poker_prizes_tie", 20);

    static void Card(SceneObject parent, string picture, float x, float turn, float y = 0) =>
        parent.Art($"poker/card-{picture}", width: 69, at: new(x, y)).Rotation = turn;

    static void Swap(SceneObject parent)
    {
        Card(parent, "bell", -170, 0, 12);
        Card(parent, "bell", -94, 0, 12);
        Card(parent, "cane", -18, 0);
        parent.Art("poker/held", width: 44, at: new(-170, 58));
        parent.Art("poker/held", width: 44, at: new(-94, 58));
        parent.Picture("arrow", 40, 60);
        Card(parent, "bell", 130, 0);
    }

    static void Hands(SceneObject parent)
    {
        string[] hands = ["flush", "four", "full", "three", "two-pair", "pair"];
        for (var i = 0; i < hands.Length; i++)
            parent.Art($"poker/hand-{hands[i]}", at: new(-90 + i / 3 * 180, 38 - i % 3 * 38));
    }

    static void Melting(SceneObject parent)
    {
        Card(parent, "cane", -193, 6, 10);
        Card(parent, "star", -141, -5, 16);
        parent.Art("poker/snowman", "melts", 124, new(0, 16));
        Card(parent, "cookie", 143, 5, 16);
        Card(parent, "bell", 195, -6, 10);
    }

    static void Chips(SceneObject parent)
    {
        parent.Picture("poker-chip", 96, -100, 12);
        parent.Picture("arrow", 40, 0, 12);
        parent.Art("poker/snowman", "wins", 120, new(110, 14));
    }

    static void Counter(SceneObject parent)
    {
        parent.Art("poker/snowman", "cool", 240, new(-435, -82));
        parent.Art("poker/stocking-1", width: 116, at: new(343, -115));
        parent.Art("poker/stocking-2", width: 128, at: new(415, -104));
        parent.Art("poker/stocking-3", width: 140, at: new(497, -92));
    }
}
