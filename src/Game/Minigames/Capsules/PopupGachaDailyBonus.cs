namespace Kettlorum.Game.Minigames;

/// <summary>
/// The popup with a week's daily prizes. When the player takes today's prize, its day is stamped, and the prize flies
/// to the matching currency bar.
/// </summary>
public sealed class PopupGachaDailyBonus : UiPopup
{
    const string claim = "claim";
    const float ClaimAfter = .8f;
    const float FadeSeconds = .3f;
    const float StayAfter = 1.1f;

    readonly GachaDailyBonusArrow[] days = new GachaDailyBonusArrow[7];

    int current_day = 1;
    int current_week = 1;
    Group btn_claim = null!;

    /// <summary>The row that explains why all prizes are doubled. Only shown to players with a VIP pass.</summary>
    SceneObject vipPass_content = null!;

    /// <summary>True if another popup shows the prize.</summary>
    bool Showing_Prize;

    /// <summary>Creates the popup. The back key does the same as the button that takes the prize.</summary>
    public PopupGachaDailyBonus() => exit_id = claim;

    GachaDailyBonusArrow Today => days[current_day - 1];

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients));
        base.Created();
    }

    /// <param name="state">Why there is a prize. Not used.</param>
    /// <param name="current_day">The day of the week, from 1 to 7.</param>
    /// <param name="current_week">The week, from 1 to 4.</param>
    public void SetData(DailyLoginManager.BonusState state, int current_day, int current_week)
    {
        this.current_day = current_day;
        this.current_week = current_week;
    }

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(980)
            .Ribbon("daily_title")
            .Text("daily_desc", 21)
            .Row(static vip => vip.Picture("regulars", 38).Display("vip_daily", 24, isGain: true), spacing: 8)
            .Get(out vipPass_content!)
            .Row(
                row =>
                {
                    for (var i = 0; i < days.Length; i++)
                        row.Piece($"day {i + 1}", GachaDailyBonusArrow.Width, GachaDailyBonusArrow.Height, AddDay(i));
                },
                spacing: 0
            )
            .Next("btn_take", () => OnClick(claim), icon: "gift", height: 76, width: 280)
            .PressableAtOnce()
            .Named(claim)
            .Get(out SceneObject button);
        vipPass_content.Active = GameConfigVipPass.HasVipPass();
        btn_claim = button.Add(new Group { Opacity = 0, Interactable = false });
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    Template AddDay(int i) =>
        root =>
            days[i] = root.Add(
                new GachaDailyBonusArrow(
                    i + 1,
                    current_day,
                    DailyLoginManager.instance.GetDayPrizeData(current_week, i + 1)
                )
            );

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED)
        {
            Today.DoIntro();
            After(ClaimAfter, ShowClaim);
        }
        if (name == EXITED)
            ByeBye();
    }

    void ShowClaim()
    {
        btn_claim.Interactable = true;
        btn_claim.Object.FadeTo(1, FadeSeconds);
    }

    public override bool CanClick() => base.CanClick() && btn_claim.Interactable;

    public override void OnClick(string id)
    {
        if (id != claim)
            return;
        btn_claim.Interactable = false;
        btn_claim.Object.FadeTo(0, FadeSeconds);
        SoundManager.instance.PlayFx("ui-click");
        Showing_Prize = Today.GrantReward();
        Today.Stamp();
        if (!Showing_Prize)
            After(GachaDailyBonusArrow.StampSeconds + StayAfter, Exit);
    }

    /// <summary>
    /// Closes this popup after the player has looked at the spices that they've won, because there's nothing left to
    /// see here.
    /// </summary>
    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (Showing_Prize && popup_id == PopupId.ClaimSpecies && state == EXITED)
            Exit();
    }
}
