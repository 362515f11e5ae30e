/*
 * Supplies what StallGame needs to present the garden: which game it is, how its stall and rules
 * look, and the table to play at. Each rule pairs a drawing method with a text ID, and Counter
 * decorates the stall. The drawings are still pictures made from the same art as the real game,
 * but they read no saved data.
 */
namespace Kettlorum.Game.Minigames;

/// <summary>The popup of the breakfast garden, where the player waters flowers with tea from a kettle.</summary>
public sealed class PopupGardenGame : StallGame
{
    protected override MiniGame Game => MiniGame.GardenGame;

    /// <summary>
    /// The drawing methods are static because an initializer can't refer to instance members.
    /// </summary>
    private protected override Stall Stall { get; } =
        new(
            "garden/ground",
            [(Pouring, "garden_rule_1"), (Butterflies, "garden_rule_2"), (Basket, "garden_rule_3")],
            Counter
        );

    private protected override MiniGameWindows BuildTable(SceneObject page)
    {
        var window = page.Add(new GardenGameWindow());
        // The smaller button has a larger right margin so that the two line up: 20 + 60 / 2 and 24
        // + 52 / 2 are both 50.
        page.Box()
            .Round(Pieces.Kit + "close", () => OnClick(exit_id), Tone.Red, 60)
            .Named("leave")
            .Anchor(right: 20, top: 71)
            .Round("info", ShowRules, size: 52)
            .Named("show_game_rules")
            .Anchor(right: 24, top: 143);
        return window;
    }

    static void Pouring(SceneObject parent)
    {
        parent.Art("garden/box", "closed", 102, new(-104, 0));
        parent.Art("garden/kettle", "pours", 116, new(-80, 34));
        parent.Picture("arrow", 40);
        parent.Art("garden/box", "mini", 102, new(104, 0));
    }

    static void Butterflies(SceneObject parent)
    {
        // The boxes are centred at x = -156, -52, 52 and 156. The first butterfly therefore sits
        // on the second box, and the flower on the fourth.
        for (var i = 0; i < 4; i++)
            parent.Art("garden/box", i == 2 ? "mini" : "closed", 102, new(-156 + i * 104, 0));
        parent.Art("garden/butterfly", width: 64, at: new(-44, 20)).Rotation = 12;
        parent.Art("garden/flower-1", "bloom", 92, new(156, 26));
        parent.Art("garden/butterfly", width: 52, at: new(199, 48)).Rotation = -18;
    }

    static void Basket(SceneObject parent)
    {
        FullBasket(parent, new(-90, 8), .5f);
        parent.Picture("arrow", 40, 70);
        var tag = parent.Art("interface/games/tag", "next", 90, new(160, 6));
        tag.Picture("gift", 45, y: 4);
    }

    /// <summary>
    /// Shared by the rule picture and the counter. Scaling the parent also scales the offsets: at
    /// .5, the flower at (-67, 42) appears at (-33.5, 21) from the basket's middle. The front is
    /// added last to cover the stems.
    /// </summary>
    static void FullBasket(SceneObject parent, Vector2 at, float scale)
    {
        var basket = parent.AddChild("basket");
        basket.Position = at;
        basket.Scale = new(scale);
        basket.Art("garden/basket-back");
        basket.Art("garden/flower-5", "cut", 110, new(1, 67));
        basket.Art("garden/flower-1", "cut", 102, new(-67, 42));
        basket.Art("garden/flower-4", "cut", 102, new(70, 40));
        basket.Art("garden/basket-front");
    }

    static void Counter(SceneObject parent)
    {
        parent.Art("garden/flower-2", "bloom", 99, new(-517, -100));
        // Each pot follows its flower, so that it covers the lower end of the stem.
        parent.Art("garden/pot", width: 67, at: new(-517, -168));
        parent.Art("garden/flower-3", "bloom", 89, new(-337, -110));
        parent.Art("garden/pot", width: 60, at: new(-337, -171));
        parent.Art("garden/kettle", "still", 133, new(-425, -150));
        FullBasket(parent, new(440, -110), .73f);
    }
}
