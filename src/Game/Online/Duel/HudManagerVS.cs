namespace Kettlorum.Game.Online;

/// <summary>
/// The HUD of a duel. Shows a bar for each player instead of the money, and ends the duel early if one of them has
/// left, or if the rival's replay has too many errors.
/// </summary>
public sealed class HudManagerVS : HudManager
{
    public sealed record LeadbarDTO(LeadBar leadbar, OmniPlayer omniPlayer);

    /// <summary>Added to each score when the bars are drawn, so that they aren't empty at the start.</summary>
    const int coin_padding = 10;

    /// <summary>A player whose game stays in the background for longer than this loses the duel.</summary>
    const float MaxSecondsInBackground = 60;

    const float BlinkSeconds = .5f;

    /// <summary>How many of the last seconds are also counted down in large digits.</summary>
    const int LastSeconds = 5;

    public Label? txt_clock;
    public Color clock_crisis_color = new(1, 0, 0);

    /// <summary>The colour of the clock's text while there is enough time.</summary>
    public Color clock_color = Color.White;

    /// <summary>The background of the clock's text, or null for none.</summary>
    public NineSprite? clock_face;

    /// <summary>The bars of both players. The human player's comes first.</summary>
    public List<LeadbarDTO> leadbars = [];

    bool flag_p2_surrender;
    bool flag_disconnected;

    static DuelLogic? Day => GenericLogic.Current as DuelLogic;

    /// <summary>True once the duel is decided. From then on, leaving it doesn't change the result.</summary>
    static bool IsDecided => Day is { is_game_over: true };

    /// <summary>When the game last went to the background, or null if it hasn't yet.</summary>
    DateTime? last_pause;

    Sequence? crisis_seq;

    /// <summary>The second that was counted down last, or null before the countdown.</summary>
    int? lastCounted;

    /// <summary>The bar of the player who was last ahead, or null until one of them is.</summary>
    LeadBar? leader;

    /// <summary>True once the duel has ended early and the player has been told why.</summary>
    public bool flag_error_pause => flag_disconnected || flag_p2_surrender;

    protected override void Started()
    {
        base.Started();
        TakeSelfies();
        SelfieProfile.onRender += OnSelfieTaken;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        SelfieProfile.onRender -= OnSelfieTaken;
    }

    /// <summary>
    /// Updates the portraits. Duels load so quickly that the pictures may only be ready after the start.
    /// </summary>
    void OnSelfieTaken(string id, Picture? face) => TakeSelfies();

    public void TakeSelfies()
    {
        foreach (var (leadbar, player) in leadbars)
            leadbar.SetProfile(player.user_name, SelfieProfile.instance.GetSelfie(player.spot_suffix));
    }

    protected override void Step()
    {
        base.Step();
        if (flag_error_pause || IsDecided || OmniPlayerVS.FAULTS <= OmniPlayerVS.MaxReplayErrors)
            return;
        flag_p2_surrender = true;
        End("bm_p2_surrender", OnP2SurrenderErrorOk);
    }

    protected override void OnPutAway(bool isAway)
    {
        if (flag_error_pause || IsDecided)
            return;
        if (isAway)
            last_pause = Clock.UtcNow;
        else if ((Clock.UtcNow - last_pause)?.TotalSeconds > MaxSecondsInBackground)
        {
            flag_disconnected = true;
            End("bm_error_disconnected", OnConnectionErrorOk);
        }
    }

    public override void GameOver()
    {
        base.GameOver();
        ClosePopups();
    }

    /// <summary>
    /// Closes all open popups. A duel goes on behind them, so they could otherwise cover how it ends.
    /// </summary>
    static void ClosePopups()
    {
        foreach (var popup in PopupManager.instance.AllCurrentPopups.Where(static popup => !popup.IsLeaving).ToArray())
            popup.OnClick(popup.exit_id);
    }

    static void End(string reason, Action then)
    {
        ClosePopups();
        PopupMessage.ShowError(new(reason), pause: true, then: then);
    }

    public void OnConnectionErrorOk() => EndDuel(static player => player.OnP1Surrender());

    public void OnP2SurrenderErrorOk() => EndDuel(static player => player.OnP2Surrender());

    void EndDuel(Action<OmniPlayer> surrender)
    {
        if (!IsDestroyed)
            Day?.EndEarly(surrender);
    }

    public override void UpdateCustomers(float customers) { }

    public override void SetMoney(int money) { }

    public override void UpdateMoney(int money) { }

    public override void UpdateTime(float time, float ntime)
    {
        txt_clock?.Text = TimeUtils.GetNiceTimeMS(Math.Max(0, time));
        if (lastCounted is { } last && (int)MathF.Ceiling(time) is > 0 and var second && second < last)
            Count(second);
    }

    /// <summary>
    /// Counts down one second with a sound, whose pitch rises each time. The last few seconds also appear as large
    /// digits in the middle of the screen.
    /// </summary>
    void Count(int second)
    {
        const int steps = 8;
        lastCounted = second;
        clock_face?.Object.PunchScale(new(.2f), .3f, vibrato: 3);
        SoundManager.instance.PlayFx($"combo-{Math.Clamp(steps + 1 - second, 1, steps)}");
        if (second > LastSeconds)
            return;
        var digit = Object.Display($"{second}", 150, y: 40).Object;
        digit.Add<Group>();
        digit.DropIn();
        digit.FadeTo(0, .35f).Delay(.5f).Then(digit.Destroy);
    }

    public override void CrisisStart(float play_time, float limit_time)
    {
        CrisisStop();
        lastCounted = (int)MathF.Ceiling(limit_time - play_time) + 1;
        clock_face?.Show(Pieces.Kit + "timer-low");
        crisis_seq = Tweens
            .Sequence(this)
            .Call(() => txt_clock?.Tint = clock_crisis_color)
            .AppendPause(BlinkSeconds)
            .Call(() => txt_clock?.Tint = Color.White)
            .AppendPause(BlinkSeconds);
        crisis_seq.Loop();
    }

    public override void CrisisStop()
    {
        crisis_seq?.Kill();
        lastCounted = null;
        clock_face?.Show(Pieces.Kit + "timer");
        txt_clock?.Tint = clock_color;
    }

    public override void SetCoinPos()
    {
        if (leadbars is [var first, ..])
            coin_position = first.leadbar.txt_coins.Object.WorldPosition;
    }

    /// <summary>Finds a player's bar. Returns null for a player who isn't in this duel.</summary>
    public LeadBar? GetLeadBar(OmniPlayer omniPlayer) =>
        leadbars.Find(bar => bar.omniPlayer.name == omniPlayer.name)?.leadbar;

    /// <summary>
    /// Updates a player's score and both bars, because each bar shows that player's fraction of the total.
    /// </summary>
    public void SetLeadScore(int score, OmniPlayer player)
    {
        GetLeadBar(player)?.SetScore(score, immediate: false);
        var sum = leadbars.Sum(static bar => bar.leadbar.score + coin_padding);
        leadbars.ForEach(bar => bar.leadbar.SetBarData(sum, coin_padding));
        var best = leadbars.Max(static bar => bar.leadbar.score);
        ShowLeader(
            leadbars.Exists(bar => bar.leadbar.score < best)
                ? leadbars.Find(bar => bar.leadbar.score == best)?.leadbar
                : null
        );
    }

    void ShowLeader(LeadBar? best)
    {
        leadbars.ForEach(bar => bar.leadbar.ShowLead(bar.leadbar == best));
        if (best is null || best == leader)
            return;
        // Taking the lead with the first coins of the duel isn't worth cheering.
        if (leader is not null)
        {
            best.Cheer();
            SoundManager.instance.PlayFx("ui-flame");
        }
        leader = best;
    }
}
