namespace Kettlorum.Game;

/// <summary>Explains the road, or the race, in three pictures.</summary>
public sealed class PopupRulesFTR : UiDialog
{
    const float CardWidth = 244;

    static readonly (string Picture, float Width)[][] road =
        [[("interface/map/day-done", 60), ("interface/truck/truck", 116)], [("gem", 56), ("capsule", 56)], [("truck-fuel", 70), ("arrow", 30), ("interface/truck/cup", 84)]];

    static readonly (string Picture, float Width)[][] race =
        [[("truck-fuel", 52), ("interface/truck/truck", 116)], [("interface/truck/rival-berry", 100), ("interface/truck/cup", 84)], [("calendar", 64), ("arrow", 30), ("interface/truck/truck", 86)]];

    protected override void Started()
    {
        base.Started();
        var (name, cards) = id == PopupId.RulesRoadFoodtruck ? ("race", race) : ("road", road);
        Object.Popup(860)
            .Ribbon(new Words($"ftr_rules_{name}_title"))
            .Close(() => OnClick("close"))
            .Foot(foot => foot.Push().Next("ftr_rules_ok", () => OnClick("ok"), icon: "tick", height: 72).Named("ok").Push())
            .Row(row =>
            {
                for (var i = 0; i < cards.Length; i++) Card(row, cards[i], $"ftr_rules_{name}_{i + 1}", i);
            }, spacing: 18);
        SoundManager.instance.PlayFx("ui-popup-open");
        Enter();
    }

    /// <summary>They drop in one after the other.</summary>
    static void Card(Box row, (string Picture, float Width)[] pictures, string text, int turn) => row.Piece(text, CardWidth, 262, card =>
    {
        card.Nine("row", CardWidth, 262);
        var line = card.Line(10);
        line.Y = 46;
        foreach (var (picture, width) in pictures) line.Picture(picture, width);
        var label = card.Read(new Words(text), 19, y: -70);
        (label.MostWidth, label.Wraps, label.Shrinks) = (CardWidth - 36, true, true);
        card.Scale = default;
        card.ScaleTo(1, .3f).By(Ease.OutBack).Delay(.2f + .1f * turn).Real();
    });
}
