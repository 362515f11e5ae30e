namespace Kettlorum.Game.Day;

/// <summary>
/// Presents the result of a won day step by step: the money is counted, the stars drop, and the prizes for targets are
/// paid out. Any press skips to the end.
/// </summary>
public sealed partial class PopupDayCompleted : DayWonWindow
{
    BriefTargetItem[] brief_target_items = [];

    DayResult result = null!;
    StarCrown ico_stars = null!;
    Counter digits_score = null!;
    SceneObject box_title = null!;
    SceneObject ico_new = null!;
    RewardModLevels ico_token_reward = null!;
    RewardModLevels season_reward = null!;
    RewardModLevels truck_reward = null!;
    ButtonRewardAdsInDayComplete ads_by_coins = null!;

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Coins));
        base.Created();
    }

    /// <param name="result">
    /// The result, which has already been saved and paid. From here on, the player is in the next day.
    /// </param>
    internal void SetData(DayResult result)
    {
        this.result = result;
        Object.Add(new Winnings(saveCloud: false, result.Prizes));
        SaveManager.instance.ShareStage = result.Cafe.stage_id;
        SaveManager.instance.ShareDay = result.Day;
        result.Cafe.Day = result.Day + 1;
    }

    protected override void Started()
    {
        base.Started();
        PublishResult();
        Build();
        Enter();
    }

    /// <summary>Passes the result on to everything outside this window: sharing, the ranking and the map.</summary>
    void PublishResult()
    {
        SocialManager.instance.SetReferer();
        GameCenterManager.instance.GC_ReportHighScore(result.Score, result.Day, $"{result.Cafe.stage_id}");
        LevelButton.last_lvl = result.Day;
        LevelButton.last_stars = result.StarsBefore;
    }

    void Build()
    {
        Words next = result.Day < result.Cafe.LastDay ? "day_next" : "pause_quit";
        var panel = Object.Reward(488, at: new(53, -58));
        panel
            .AddBigStars(out ico_stars)
            .Ribbon(new("day_completed", ("[1]", $"{result.Day}")))
            .Footer(foot => foot.Spring().Next(next, () => OnClick("next"), width: 300).Named("next").Spring())
            .Bill(result.Player)
            .Well(well =>
                well.Row(row =>
                    row.Text("day_total", 25)
                        .Spring()
                        .Picture("coin", 46)
                        .Get(out box_title)
                        .Count(0, 40)
                        .Get(out digits_score)
                )
            );
        if (result.HasLostStar)
            panel.Text("day_star_lost", 17);
        if (result.HasSavedStar)
            panel.Text("day_star_saved", 17);
        HideExitButtons("next");
        Object
            .Box()
            .Display("day_new_best", 30, isGain: true)
            .Named("new best")
            .At(425, 96)
            .Get(out ico_new)
            .Get(out Label newBest)
            .Column(tags => tags.Goals(result.Targets, result.StarsPaid, areTags: true))
            .At(425, -40);
        brief_target_items = [.. Object.All<BriefTargetItem>()];
        newBest.Fit(210);
        ico_new.Rotation = 6;
        ico_new.Scale = default;
        ico_token_reward = Object
            .AddChild(
                "games",
                stall => stall.Add(new RewardMinigame(result.TokensFor) { Won = result.Tokens }),
                new(425, -218)
            )
            .GetRequired<RewardMinigame>();
        ico_token_reward.Object.Scale = new(.85f); // Small enough to fit below the last tag.
        ico_token_reward.ForceCheckActive(result.Tokens is not null);
        // Created before the rewards on the same side, so that the cheering cook doesn't cover them.
        Object.AddChild("cook", static cook => cook.Add(new CheeringCook()), new(-383, -235));
        truck_reward = TruckHearts.Beside(Object, RewardMinigameCD.CompleteDay, result.Hearts, new(-383, 196));
        season_reward = Object
            .AddChild(
                "season",
                season => season.Add(new SeasonReward(result.SeasonTokens, result.SeasonTokensCount)),
                new(-383, 138)
            )
            .GetRequired<SeasonReward>();
        ads_by_coins = Object
            .AddChild("advert", static _ => { }, new(425, -286))
            .Add(new ButtonRewardAdsInDayComplete());
        ResultEffects.Build(Object);
    }
}
