namespace Kettlorum.Game.Online;

/// <summary>The HUD of a duel: a bar for each player in place of the money, and an eye on whether both are still there.</summary>
public sealed class HudManagerVS : HudManager
{
    /// <summary>One player's bar.</summary>
    public sealed record LeadbarDTO(LeadBar leadbar, OmniPlayer omniPlayer);

    /// <summary>Added to each score, so that the bars have a length from the start.</summary>
    const int coin_padding = 10;

    /// <summary>A replay that went wrong more often than this tells nothing any more.</summary>
    const int MostFaults = 10;

    /// <summary>Who is away for longer has lost.</summary>
    const float MostSecondsAway = 60;

    const float BlinkSeconds = .5f;

    /// <summary>Everybody counts along.</summary>
    const int LastSeconds = 5;

    public Label? txt_clock;
    public Color clock_crisis_color = new(1, 0, 0);

    /// <summary>The colour of the clock's text while there is time.</summary>
    public Color clock_color = Color.White;

    /// <summary>What the text stands on. Null for nothing.</summary>
    public NineSprite? clock_face;

    /// <summary>The human's is the first.</summary>
    public List<LeadbarDTO> leadbars = [];

    bool flag_p2_surrender;
    bool flag_disconnected;

    static DuelLogic? Day => GenericLogic.Current as DuelLogic;

    /// <summary>What is decided nobody can leave any more.</summary>
    static bool IsDecided => Day is { is_game_over: true };

    /// <summary>When the player last put the game away.</summary>
    DateTime? last_pause;

    Sequence? crisis_seq;

    /// <summary>The whole second that was counted last. Null while there is time.</summary>
    int? counted;

    /// <summary>Null while both have as much.</summary>
    LeadBar? leader;

    /// <summary>The duel is over, and the player has been told why.</summary>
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

    /// <summary>The way here is short: the photographer may come later than the players.</summary>
    void OnSelfieTaken(string id, Picture? face) => TakeSelfies();

    public void TakeSelfies()
    {
        foreach (var (leadbar, player) in leadbars)
            leadbar.SetProfile(player.user_name, SelfieProfile.instance.GetSelfie(player.spot_suffix));
    }

    protected override void Step()
    {
        base.Step();
        if (flag_error_pause || IsDecided || OmniPlayerVS.FAULTS <= MostFaults)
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
        else if ((Clock.UtcNow - last_pause)?.TotalSeconds > MostSecondsAway)
        {
            flag_disconnected = true;
            End("bm_error_disconnected", OnConnectionErrorOk);
        }
    }

    static void End(string reason, Action then)
    {
        PopupManager.instance.GetShowPopup<PopupSettingsGameVS>()?.OnClick("close");
        PopupMessage.Apologize(new(reason), pause: true, then: then);
    }

    public void OnConnectionErrorOk() => Leave(static player => player.OnP1Surrender());

    public void OnP2SurrenderErrorOk() => Leave(static player => player.OnP2Surrender());

    void Leave(Action<OmniPlayer> surrender)
    {
        if (!IsGone)
            Day?.EndEarly(surrender);
    }

    public override void UpdateCustomers(float customers) { }

    public override void SetMoney(int money) { }

    public override void UpdateMoney(int money) { }

    public override void UpdateTime(float time, float ntime)
    {
        txt_clock?.Text = TimeUtils.GetNiceTimeMS(Math.Max(0, time));
        if (counted is { } last && (int)MathF.Ceiling(time) is > 0 and var second && second < last)
            Count(second);
    }

    /// <summary>Each second is a step higher, and the last ones stand over the whole floor.</summary>
    void Count(int second)
    {
        const int steps = 8;
        counted = second;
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
        counted = (int)MathF.Ceiling(limit_time - play_time) + 1;
        clock_face?.Show(Pieces.Kit + "timer-low");
        crisis_seq = Tweens
            .Sequence(this)
            .Call(() => txt_clock?.Tint = clock_crisis_color)
            .Wait(BlinkSeconds)
            .Call(() => txt_clock?.Tint = Color.White)
            .Wait(BlinkSeconds);
        crisis_seq.Loop();
    }

    public override void CrisisStop()
    {
        crisis_seq?.Kill();
        counted = null;
        clock_face?.Show(Pieces.Kit + "timer");
        txt_clock?.Tint = clock_color;
    }

    public override void SetCoinPos()
    {
        if (leadbars is [var first, ..])
            coin_position = first.leadbar.txt_coins.Object.WorldPosition;
    }

    /// <summary>Null for who does not play here.</summary>
    public LeadBar? GetLeadBar(OmniPlayer omniPlayer) =>
        leadbars.Find(bar => bar.omniPlayer.name == omniPlayer.name)?.leadbar;

    /// <summary>All bars move: each is a share of the whole.</summary>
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
        // The first coin of the day is no news.
        if (leader is not null)
        {
            best.Cheer();
            SoundManager.instance.PlayFx("ui-flame");
        }
        leader = best;
    }
}
