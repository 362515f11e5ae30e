namespace Kettlorum.Game.Maps;

/// <summary>Describes a day of the fame road, the extra days after a cafe's own, before it starts.</summary>
public sealed class PopupBriefRTF : DayBrief
{
    LevelManager.StageDTO cafe = null!;

    private protected override CurrencySTO Fee => new(CurrencyId.Ingredients, LevelData.LevelDTO._consume);

    protected override void Started()
    {
        base.Started();
        cafe =
            LevelManager.instance.GetStage()
            ?? throw new InvalidOperationException("Can't describe a day, because the player isn't in a cafe.");
        var day =
            RTFLevelManager.instance.GetStage(cafe.stage_id)?.GetLevel(-1)
            ?? throw new InvalidOperationException(
                $"Can't describe day {cafe.Day}, because the fame road doesn't have it."
            );
        Object
            .Popup(548)
            .Ribbon(new("day", ("[1]", $"{cafe.Day}")))
            .Close(() => OnClick("close"))
            .Text("fame_orders", 20)
            .Text("fame_pays", 16)
            .Rules(day, 484)
            .Gap(30)
            .Next("brief_play", () => OnClick("play"), width: 260)
            .Named("play")
            .Get(out SceneObject play);
        Object
            .AddChild(
                "games",
                static stall => stall.Add(new RewardMinigame(RewardMinigameCD.CompleteDayRTF)),
                new(-345, -96)
            )
            .GetRequired<RewardMinigame>()
            .ForceCheckActive(cafe.Day >= cafe.DayBest);
        Tag(play);
        Enter();
    }

    private protected override bool Pay()
    {
        if (!DayFee.Pay(LevelData.LevelDTO._consume, txt_play_consume))
            return false;
        TrackingAnalManager.Instance.RegisterPostLevelStart(cafe.Day, cafe.stage_id, is_rtf: true);
        return true;
    }

    private protected override void Play() => ScreenGameLoader.Enter(ScreenGameLoader.Destination.RTF);
}
