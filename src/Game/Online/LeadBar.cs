namespace Kettlorum.Game.Online;

/// <summary>
/// One player's bar in a duel. Both bars fill the same track, so the player in the lead has the longer one.
/// </summary>
public sealed class LeadBar : Component
{
    /// <summary>The width of an empty bar.</summary>
    const float min_x = 36;

    /// <summary>The width of both bars together.</summary>
    const float total_x = 408;

    public required Label txt_coins;
    public Label? txt_name;

    /// <summary>The cook's face, hidden until there is a picture of it.</summary>
    public Sprite? img_selfie;

    /// <summary>The bar itself, or null if it isn't shown. Only its width changes.</summary>
    public SceneObject? bar;

    readonly NumberLerper lerper_balance = new(0, 2);
    readonly NumberLerper lerper_progress = new(.5f, .1f);

    public int score { get; set; }

    protected override void Created()
    {
        img_selfie?.IsOn = false;
        SetScore(0, immediate: true);
    }

    /// <param name="selfie">The portrait, or null if it isn't ready yet.</param>
    public void SetProfile(string name, Picture? selfie)
    {
        txt_name?.Words = Words.PlayerName(name);
        if (selfie is null || img_selfie is null)
            return;
        img_selfie.Picture = selfie;
        img_selfie.IsOn = true;
    }

    public void SetScore(int score, bool immediate)
    {
        if (!immediate && score > this.score)
            ShowGain(score - this.score);
        this.score = score;
        lerper_balance.Set(score, immediate);
        if (immediate)
            txt_coins.Text = Numbers.Format(score);
    }

    /// <param name="sum_scores">The sum of both scores, each with the padding.</param>
    /// <param name="score_padding">Added to each score, so that no bar is empty.</param>
    public void SetBarData(int sum_scores, int score_padding) =>
        lerper_progress.Set((float)(score_padding + score) / sum_scores);

    public void SetBarProgress(float percent, bool immediate)
    {
        lerper_progress.Set(percent, immediate);
        if (immediate)
            UpdateBar(percent);
    }

    /// <summary>
    /// Shows how many coins were just earned, so that the player understands why the lead has changed.
    /// </summary>
    void ShowGain(int coins)
    {
        // Rises from below the player's name towards it.
        const float below = 76,
            rise = 18,
            seconds = .9f;
        var gain = txt_coins
            .Object.Parent?.Display($"+{coins}", 22, txt_coins.Object.X, txt_coins.Object.Y - below, txt_coins.Align.X)
            .Object;
        if (gain is null)
            return;
        gain.GetRequired<Label>().Tint = Palette.Butter;
        gain.Add<Group>();
        gain.MoveYTo(gain.Y + rise, seconds);
        gain.FadeTo(0, seconds / 2).Delay(seconds / 2).Then(gain.Destroy);
    }

    /// <summary>Makes the portrait jump because the player has taken the lead.</summary>
    internal void Cheer() => img_selfie?.Object.Parent?.PunchScale(new(.35f), .6f, vibrato: 4);

    /// <summary>Highlights the score if the player is in the lead.</summary>
    internal void ShowLead(bool isLeading) => txt_coins.Tint = isLeading ? Palette.Butter : Color.White;

    protected override void Step()
    {
        if (lerper_balance.Render(out var coins))
            txt_coins.Text = Numbers.Format(MathF.Ceiling(coins));
        if (lerper_progress.Render(out var share))
            UpdateBar(share);
    }

    public void UpdateBar(float percent) => bar?.Size = bar.Size with { X = min_x + percent * (total_x - 2 * min_x) };
}
