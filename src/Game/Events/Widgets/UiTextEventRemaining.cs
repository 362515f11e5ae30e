namespace Kettlorum.Game;

/// <summary>Tells how long a season or a feast goes on: in a sentence, or on a clock's label the bare time. Between two of them it says nothing.</summary>
public sealed class UiTextEventRemaining : Component
{
    Label txt_label = null!; // From Created on.
    bool isBare;

    /// <summary>Which; the season unless told otherwise.</summary>
    public Func<GlobalEventManager.EventDTO?> Ends { get; init; } = static () => GlobalEventManager.instance.GetEvent();

    protected override void Created()
    {
        var clock = Object.Get<Label>();
        (txt_label, isBare) = (clock ?? Object.Display("", 18, align: 0), clock is not null);
    }

    protected override void Enabled()
    {
        RealTimer.instance.onTick += Render;
        Render();
    }

    protected override void Disabled()
    {
        if (RealTimer.Exists) RealTimer.instance.onTick -= Render;
    }

    void Render()
    {
        if (Ends() is not { } now || !now.IsAvailable())
        {
            txt_label.Text = "";
            return;
        }
        var left = LocalizationManager.instance.GetTimeShort(now.SecondsLeft);
        txt_label.Text = isBare ? left : $"{new Words("xmas20_event_end")} <color=yellow>{left}</color>";
    }
}
