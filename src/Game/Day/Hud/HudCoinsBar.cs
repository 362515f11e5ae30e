namespace Kettlorum.Game.Day;

/// <summary>Shows the day's money, on a bar with up to three stars to reach.</summary>
public sealed class HudCoinsBar : Component
{
    public const int MAX_STARS = 3;

    /// <summary>In the first cafe, stars are only shown after this day.</summary>
    const int LastDayWithoutStars = 3;

    const float SwellSeconds = .2f;
    const float SettleSeconds = .3f;

    readonly NumberSmoother lerper_balance = new(0, speed: 3);

    public required Bar fillBar;
    public required UiDigits digits;

    /// <summary>The next sum to reach, shown beside the money.</summary>
    public required Label goal;

    /// <summary>Marks the next sum to reach on the bar, on days that don't show stars.</summary>
    public required SceneObject goalMark;

    /// <summary>The tick that appears with the first star, because the day is won then.</summary>
    public required Group check;

    public required Group[] stars_on;

    /// <summary>The unlit stars, in the same places as the lit ones.</summary>
    public required Group[] stars_off;

    /// <summary>The money that each star needs, lowest first.</summary>
    int[] thresholds = [];
    bool[] stars_achieved = [];
    bool isCheck;

    /// <summary>True on the first days of the first cafe, which don't show any stars.</summary>
    bool usa_123;
    int shown = -1;

    /// <summary>The money at which the bar is full, which is what the last star needs.</summary>
    public float MAX_FILL { get; private set; }

    protected override void Started() => SetUp();

    public void SetCoinThresholds(int[] targets)
    {
        thresholds = targets;
        stars_achieved = new bool[targets.Length];
    }

    public void SetUp()
    {
        usa_123 = LevelManager.instance.GetStage() is { stage_id: StageId.Usa, Day: >= 1 and <= LastDayWithoutStars };
        MAX_FILL = thresholds.LastOrDefault();
        for (var i = 0; i < MAX_STARS; i++)
        {
            stars_on[i].Object.Active = stars_off[i].Object.Active = i < thresholds.Length && !usa_123;
            stars_on[i].Opacity = 0;
            stars_off[i].Opacity = 1;
            if (i < thresholds.Length)
                stars_on[i].Object.X = stars_off[i].Object.X = fillBar.PlaceOf(thresholds[i] / MAX_FILL);
        }
        fillBar.Share = 0;
        check.Opacity = 0;
        SetText("0");
    }

    public void UpdateMoney(float f, bool immediate)
    {
        lerper_balance.Set(f, immediate);
        for (var i = 0; i < thresholds.Length && f >= thresholds[i]; i++)
        {
            if (!isCheck)
                ShowCheck();
            if (!stars_achieved[i])
                GrantStar(i, last_star: i == thresholds.Length - 1);
        }
    }

    protected override void Step()
    {
        if (!lerper_balance.Render(out var value))
            return;
        UpdateBar(value);
        var money = (int)MathF.Ceiling(value);
        if (money != shown)
            SetText(Numbers.Format(shown = money));
    }

    public void SetText(string t)
    {
        // If there is only one sum to reach, it is shown right after the money, in the same size.
        digits.SetText(thresholds is [var sum] ? $"{t}/{Numbers.Format(sum)}" : t);
        var next = Array.IndexOf(stars_achieved, false);
        goal.Text = thresholds.Length == 1 || next < 0 ? "" : $"/{Numbers.Format(thresholds[next])}";
        goal.Object.X = digits.Object.X + digits.Object.Size.X;
        goalMark.Active = usa_123 && goal.Text != "";
        if (goalMark.Active)
            goalMark.X = fillBar.PlaceOf(thresholds[next] / MAX_FILL);
    }

    public void UpdateBar(float f) => fillBar.Share = f < MAX_FILL ? f / MAX_FILL : 1;

    public void ShowCheck()
    {
        isCheck = true;
        check.FadeTo(1, SwellSeconds + SettleSeconds);
        Swell(check.Object);
    }

    public void GrantStar(int index, bool last_star)
    {
        stars_achieved[index] = true;
        if (index >= MAX_STARS)
            return;
        stars_on[index].FadeTo(1, .5f);
        stars_off[index].FadeTo(0, .25f);
        if (last_star && !usa_123)
            SoundManager.instance.PlayFx("rtf-check-rule");
        Swell(stars_on[index].Object);
    }

    static void Swell(SceneObject icon) =>
        Tweens.Sequence(icon).Append(icon.ScaleTo(1.2f, SwellSeconds)).Append(icon.ScaleTo(1, SettleSeconds));
}
