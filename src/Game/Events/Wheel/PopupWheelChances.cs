namespace Kettlorum.Game.Events;

/// <summary>Lists everything that the carousel can stop at, and how likely each result is.</summary>
public sealed class PopupWheelChances : UiDialog
{
    const float Width = 820;
    const float ListHeight = 380;
    const float Icon = 58;

    internal static void Open() =>
        PopupManager.instance.ShowPopup(static root => root.Add(new PopupWheelChances()), nameof(PopupWheelChances));

    public PopupWheelChances() => Register = false; // Keeps the carousel visible behind the list.

    protected override void Started()
    {
        base.Started();
        var chances = PopupGlobalEventWelcome2.instance?.bot_window.Chances ?? [];
        Object
            .Popup(Width)
            .Ribbon("capsule_table")
            .Close(() => OnClick("close"))
            .List(
                ListHeight,
                list =>
                {
                    foreach (var (slot, share) in chances.OrderByDescending(static chance => chance.Share))
                        list.Row(
                            row =>
                                row.Piece(slot.id, Icon, Icon, place => SlotPicture.Build(place, slot, Icon))
                                    .Piece(
                                        "description",
                                        540,
                                        Icon,
                                        place => Write(place, SlotPicture.DescribeWin(slot))
                                    )
                                    .Spring()
                                    .Text($"{Numbers.Percent(share)}", 21),
                            height: Icon
                        );
                }
            );
        Enter();
    }

    static void Write(SceneObject place, Words text)
    {
        var label = place.Read(text, 19).FitInto(place.Size);
        label.Align = new(0, .5f);
    }
}
