namespace Kettlorum.Game.Online;

/// <summary>
/// A button with a golden kettle, which opens the list of the last season's winners. Below it is the time left in the
/// current season.
/// </summary>
public sealed class BmWinnersButton : Component
{
    Label txt_time_left = null!;
    int time_left;
    long last_time;

    protected override void Created()
    {
        var kettle = Object.AddChild("button");
        kettle.Size = new(116, 130);
        kettle.Y = 20;
        var face = kettle.AddChild("face");
        face.Picture("interface/prize/trophy-kettle", 76, y: 26);
        face.Plate(width: 116, height: 38, x: 0, y: -49, letters: 18).Text = $"{new Words("duel_winners")}";
        var button = kettle.Add<Button>();
        button.Clicked += () => OnClick("winners");
        button.StateChanged += face.ScaleForState;
        var clock = Object.Nine("timer", width: 112, height: 32, x: 4, y: -66).Object;
        clock.Picture("clock", 36, -52);
        txt_time_left = clock.Read("", 17, 12, 1);
        UpdateTimeLeft();
    }

    protected override void Started()
    {
        RealTimer.instance.onTick += OnTick;
        OnTick();
    }

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    public void UpdateTimeLeft()
    {
        time_left = VS_SaveSystem.instance.LoadedPrize.time_left;
        last_time = Clock.Epoch;
    }

    public int LeftTime => (int)Math.Max(0, last_time + time_left - Clock.Epoch);

    void OnTick()
    {
        if (time_left != 0)
            txt_time_left.Text = LocalizationManager.instance.GetTimeShort(LeftTime);
    }

    public void OnClick(string id)
    {
        if (id != "winners" || !PopupManager.instance.TryClick())
            return;
        PopupManager.instance.ShowPopup(PopupId.BmTournamentWinners);
        SoundManager.instance.PlayFx("ui-click");
    }
}
