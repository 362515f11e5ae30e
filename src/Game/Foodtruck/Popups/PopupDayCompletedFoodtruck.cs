namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The result of a won day on the truck's road. The money counts twice: as coins for better machines, and as fuel for
/// the race. The player already owns both (<see cref="TruckResult"/>).
/// </summary>
public sealed class PopupDayCompletedFoodtruck : RoadWonWindow
{
    readonly TruckResult result =
        TruckResult.Latest
        ?? throw new InvalidOperationException(
            "There is no result to show, because no day was won on the truck's road."
        );

    SceneObject truck = null!;
    ButtonMultiRewardAdsGeneric btn_ads = null!;

    private protected override int Day => result.Day;
    private protected override int Score => result.Score;
    private protected override int Stars => 1;

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.CoinsFTR, CurrencyId.FuelFTR));
        base.Created();
    }

    private protected override void Build()
    {
        Object
            .Reward(540, at: new(130, -44))
            .Ribbon(new("level_completed", ("[1]", $"{result.Day}")))
            .Footer(foot =>
                foot.Spring()
                    .Next(
                        LevelManagerFoodtruck.instance.isComplete ? "ftr_day_last" : "ftr_day_next",
                        () => OnClick("next"),
                        icon: "arrow",
                        height: 76
                    )
                    .Named("next")
                    .Spring()
            )
            .Well(static well =>
                well.Row(static row =>
                    row.Text("ftr_day_today", 22)
                        .Spring()
                        .Picture("truck-coin", 38)
                        .Count(0, 32)
                        .Gap(14)
                        .Picture("truck-fuel", 38)
                        .Count(0, 32)
                )
            )
            .RulesAfter(
                LevelManagerFoodtruck.instance.GetLevel(result.Day)!,
                GenericLogic.instance.GetLogicPlayer(OmniPlayer.Human)!,
                440
            );
        Totals = [.. Object.All<Counter>()];
        truck = Object.AddChild("truck", TruckLook.BuildTruck, new(-366, 2));
        truck.Scale = new(1.45f);
        btn_ads = Object.AddChild("advert", static _ => { }, new(425, -286)).Add(new ButtonMultiRewardAdsGeneric());
    }

    private protected override IEnumerator<object?> PresentPrizes()
    {
        result.Wage[0].Fly(Totals[0].Object.WorldPosition);
        yield return Wait.Seconds(.7f);
        FillUp();
        result.Wage[1].Fly(Totals[1].Object.WorldPosition);
        yield return Wait.Seconds(.8f);
        if (LevelManagerFoodtruck.instance.GetLevel(result.Day) is not { adsCoin: > 0 })
            yield break;
        btn_ads.SetData([new(CurrencyId.CoinsFTR, result.Score), new(CurrencyId.FuelFTR, result.Score)]);
        btn_ads.Present();
    }

    /// <summary>Shows fuel cans flying into the truck.</summary>
    void FillUp()
    {
        const int cans = 6;
        for (var i = 0; i < cans; i++)
        {
            var can = Object.AddChild(
                "can",
                static can => can.Picture("truck-fuel", 36),
                Object.ToLocal(Totals[1].Object.WorldPosition)
            );
            can.FlyTo(truck.WorldPosition, i * 2)
                .Then(() =>
                {
                    truck.GetRequired<TruckPicture>().Load();
                    SoundManager.instance.PlayFx("pick-coin");
                });
        }
    }

    /// <summary>Makes the balances show the full amounts immediately if the popup is closed early.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        foreach (var prize in result.Wage)
            prize.UpdateBarAtOnce();
    }
}
