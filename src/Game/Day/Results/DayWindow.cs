namespace Kettlorum.Game.Day;

/// <summary>How a day went. Its buttons lead out of the cafe, and come when the player has seen what he needs to know.</summary>
public abstract class DayWindow : UiDialog
{
    Button[] ways = [];

    /// <summary>Neither seen nor used until <see cref="ShowWays"/>.</summary>
    /// <param name="names">Of buttons.</param>
    private protected void HideWays(params string[] names)
    {
        ways = [.. Object.All<Button>().Where(button => names.Contains(button.Object.Name))];
        foreach (var way in ways)
        {
            way.Interactable = false;
            way.Object.Add(new Group { Opacity = 0 });
        }
    }

    private protected void ShowWays()
    {
        foreach (var way in ways)
        {
            way.Interactable = true;
            way.Object.FadeTo(1, .3f);
        }
    }

    public override bool CanClick() => base.CanClick() && Array.TrueForAll(ways, static way => way.Interactable);

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED)
            Run(Present());
    }

    /// <summary>Tells it bit by bit.</summary>
    private protected abstract IEnumerator<object?> Present();
}

/// <summary>A day was won. The next one waits.</summary>
public abstract class DayWonWindow : DayWindow
{
    private protected const float CountSeconds = 1;

    /// <summary>Heard while money is counted.</summary>
    SoundSource? audio_counter;

    protected DayWonWindow() => exit_id = "next";

    private protected void BeginToCount(int sum, params Counter[] digits)
    {
        audio_counter = SoundManager.instance.PlayFx("ui-score-counter", loop: true);
        foreach (var total in digits)
            total.RunTo(sum, CountSeconds);
    }

    private protected void EndCount()
    {
        audio_counter?.Stop();
        SoundManager.instance.PlayFx("coin-cash");
    }

    protected override void Answer(string click)
    {
        SaveManager.instance.IsNextLevel = true;
        ScreenGameLoader.Leave();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        audio_counter?.Stop();
        if (TimeManager.Exists)
            TimeManager.instance.SetSpeed(1);
    }
}
