namespace Kettlorum.Game.Foodtruck;

/// <summary>Explains the road or the race on three cards.</summary>
public sealed class PopupRulesFTR : UiDialog
{
    const float CardWidth = 244;

    /// <summary>The pictures on each card, side by side.</summary>
    static readonly Action<SceneObject>[][] road =
    [
        [Stop, Picture("interface/truck/truck", 116)],
        [static line => Gift(line, "taken", "gem", 10), static line => Gift(line, "gold", "capsule", 2)],
        [Picture("truck-fuel", 70), Picture("arrow", 30), Picture("interface/truck/cup", 84)],
    ];

    /// <inheritdoc cref="road"/>
    static readonly Action<SceneObject>[][] race =
    [
        [Picture("truck-fuel", 52), Picture("interface/truck/truck", 116)],
        [Picture("interface/truck/rival-berry", 100), Picture("interface/truck/cup", 84)],
        [Picture("calendar", 64), Picture("arrow", 30), Picture("interface/truck/truck", 86)],
    ];

    static Action<SceneObject> Picture(string art, float width) => line => line.Picture(art, width);

    static void Stop(SceneObject line) => line.Picture("interface/map/day-done", 60).Display($"{1}", 25, y: 2);

    static void Gift(SceneObject line, string look, string icon, int amount)
    {
        var card = line.AddChild("gift");
        card.Size = new(82, 92);
        card.Add(new Sprite("interface/truck/slot", new(look)));
        card.Picture(icon, 40, y: 12);
        card.Display($"{amount}", 20, y: -25);
        if (look == "taken")
            card.Picture("interface/kit/check", 32, 33, 34);
    }

    protected override void Started()
    {
        base.Started();
        var (name, cards) = id == PopupId.RulesRoadFoodtruck ? ("race", race) : ("road", road);
        Object
            .Popup(860)
            .Ribbon(new Words($"ftr_rules_{name}_title"))
            .Close(() => OnClick("close"))
            .Footer(foot =>
                foot.Spring().Next("ftr_rules_ok", () => OnClick("ok"), icon: "tick", height: 72).Named("ok").Spring()
            )
            .Row(
                row =>
                {
                    for (var i = 0; i < cards.Length; i++)
                        Card(row, cards[i], $"ftr_rules_{name}_{i + 1}", i);
                },
                spacing: 18
            );
        SoundManager.instance.PlayFx("ui-popup-open");
        Enter();
    }

    /// <summary>Adds a card. The cards appear one after the other.</summary>
    static void Card(Box row, Action<SceneObject>[] pictures, string text, int index) =>
        row.Piece(
            text,
            CardWidth,
            262,
            card =>
            {
                card.Nine("row", CardWidth, 262);
                var line = card.Line(10);
                line.Y = 46;
                foreach (var draw in pictures)
                    draw(line);
                card.Read(new Words(text), 19, y: -70).Wrap(CardWidth - 36, shrinks: true);
                card.Scale = default;
                card.ScaleTo(1, .3f).WithEase(Ease.OutBack).Delay(.2f + .1f * index).InRealTime();
            }
        );
}
