namespace Kettlorum.Game.Start;

/// <summary>Runs the start-up, and shows the progress.</summary>
public sealed class ScreenBoot : OnePerScene<ScreenBoot>
{
    /// <summary>
    /// If a phase takes longer than this, in seconds, the player is told that a service may not be answering.
    /// </summary>
    const float SecondsUntilWarning = 30;

    /// <summary>
    /// The text for a phase, and the seconds that it's expected to take. They set the speed of the progress bar.
    /// </summary>
    readonly record struct PhaseLine(float Seconds, string Text, string Step);

    static readonly Dictionary<BootPhase, PhaseLine> lines = new()
    {
        [BootPhase.PreLoadLocalization] = new(20, "Opening the restaurant...", "(1/10)"),
        [BootPhase.Authenticate1] = new(60, "loader_msgdbg_1", "(2/10)"),
        [BootPhase.Authenticate2] = new(4, "loader_msgdbg_2", "(3/10)"),
        [BootPhase.Data] = new(25, "loader_msgdbg_3", "(4/10)"),
        [BootPhase.Purchasing] = new(2, "loader_msgdbg_4", "(5/10)"),
        [BootPhase.Resources1] = new(2, "loader_msgdbg_5", "(6/10)"),
        [BootPhase.Resources2] = new(2, "loader_msgdbg_5", "(7/10)"),
        [BootPhase.Ads] = new(3, "loader_msgdbg_6", "(8/10)"),
        [BootPhase.PostQueue] = new(1, "loader_msgdbg_6", "(9/10)"),
    };

    Label txt_label = new();
    Label txt_error = new();
    Bar img_load_bar = null!;

    /// <summary>How many of the phases in <see cref="lines"/> have ended.</summary>
    int phasesDone = -1;

    /// <summary>
    /// Seconds since the phase began, as shown by the progress bar. While this is negative, the bar doesn't move.
    /// </summary>
    float timer = -1;

    /// <summary>The seconds that the phase is expected to take.</summary>
    float minDuration = -1;

    /// <summary>The value of <see cref="timer"/> at which the progress bar stops.</summary>
    float capTimer = -1;

    protected override void Created() =>
        (txt_label, img_load_bar, txt_error) = BootPicture.BuildWithBar(
            Object,
            $"{ScreenPreBoot.GetTextLoading(LocalizationManager.instance.GetSystemLanguage())}"
        );

    protected override void Started()
    {
        GameManager.instance.onPhaseChange += OnPhaseChange;
        GameManager.instance.onPhaseError += OnPhaseError;
        InitProgressBar(minDuration: 5, nextProgress: 1);
        GameManager.instance.Restart();
    }

    protected override void Destroyed()
    {
        if (!GameManager.Exists)
            return;
        GameManager.instance.onPhaseChange -= OnPhaseChange;
        GameManager.instance.onPhaseError -= OnPhaseError;
    }

    protected override void Step()
    {
        if (timer < 0)
            return;
        timer = Math.Min(timer + Time.Delta, Math.Min(capTimer, minDuration));
        // There is a single progress bar for all phases, so that it never moves backwards.
        UpdateProgressBar((Math.Max(0, phasesDone) + SimpleEasing.QuadOut(0, 1, minDuration, timer)) / lines.Count);
    }

    void OnPhaseChange(BootPhase phase)
    {
        CancelCalls(nameof(ReportNoResponse));
        if (phase == BootPhase.Complete)
        {
            timer = capTimer = minDuration;
            phasesDone = lines.Count - 1;
            ShowText("loader_msgdbg_6", "(10/10)");
        }
        else if (lines.TryGetValue(phase, out var line))
        {
            InitProgressBar(line.Seconds, nextProgress: 1);
            phasesDone++;
            ShowText(line.Text, line.Step);
        }
        AfterReal(SecondsUntilWarning, ReportNoResponse);
    }

    /// <summary>
    /// Tells the player that a service hasn't responded yet. If it does so later, the game starts as usual.
    /// </summary>
    void ReportNoResponse() => txt_error.Text = LocalizationManager.instance.GetText("boot_silence");

    void OnPhaseError(BootPhase phase, string error_msg)
    {
        CancelCalls(nameof(ReportNoResponse));
        txt_error.Text += error_msg.Length > 0 ? error_msg : $"ERROR ON: {phase}";
        txt_label.Text = "X_X";
    }

    void ShowText(string identifier, string step) =>
        LocalizationManager.instance.LocalizeText(txt_error, identifier, suffix: $" {step}");

    public void InitProgressBar(float minDuration, float nextProgress)
    {
        timer = 0;
        this.minDuration = minDuration;
        capTimer = minDuration * nextProgress;
    }

    public void UpdateProgress(float progress, float nextProgress)
    {
        timer = minDuration * progress;
        capTimer = minDuration * nextProgress;
    }

    public void UpdateProgressBar(float value) => img_load_bar.Share = value;
}
