namespace Kettlorum.Game.Day;

/// <summary>
/// A window that shows how a day went. Its buttons leave the cafe, so they only appear when the player
/// has seen what matters.
/// </summary>
public abstract class DayWindow : UiDialog
{
    Button[] exitButtons = [];

    /// <summary>Hides and disables buttons until <see cref="ShowExitButtons"/> is called.</summary>
    /// <param name="names">The names of the buttons.</param>
    private protected void HideExitButtons(params string[] names)
    {
        exitButtons = [.. Object.All<Button>().Where(button => names.Contains(button.Object.Name))];
        foreach (var button in exitButtons)
        {
            button.Interactable = false;
            button.Object.Add(new Group { Opacity = 0 });
        }
    }

    private protected void ShowExitButtons()
    {
        foreach (var button in exitButtons)
        {
            button.Interactable = true;
            button.Object.FadeTo(1, .3f);
        }
    }

    public override bool CanClick() =>
        base.CanClick() && Array.TrueForAll(exitButtons, static button => button.Interactable);

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED)
            StartRoutine(Present());
    }

    /// <summary>Presents the result step by step.</summary>
    private protected abstract IEnumerator<object?> Present();
}

/// <summary>The window for a won day, which leads on to the next one.</summary>
public abstract class DayWonWindow : DayWindow
{
    private protected const float CountSeconds = 1;

    /// <summary>The sound that is played while money is counted.</summary>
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

    protected override void OnClosed(string click)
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
