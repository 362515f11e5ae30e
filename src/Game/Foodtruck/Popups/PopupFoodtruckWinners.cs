namespace Kettlorum.Game.Foodtruck;

/// <summary>The best players of the last race, standing on stacks of pancakes.</summary>
public sealed class PopupFoodtruckWinners : UiDialog
{
    /// <summary>Second, first and third place, from left to right.</summary>
    static readonly (int Rank, float X)[] places = [(1, -264), (0, 0), (2, 264)];

    const float NextCake = .12f;

    int season;

    static FTR_SaveSystem Server => FTR_SaveSystem.instance;

    protected override void Started()
    {
        base.Started();
        season =
            Server.LoadedPrize.winners_season != 0
                ? Server.LoadedPrize.winners_season
                : Math.Max(1, Server.LoadedPrize.current_season - 1);
        Object.DimScreen(forReward: true);
        Object.Picture(Pieces.Kit + "rays", 1400, y: -40);
        Object
            .Box()
            .Title("ftr_winners_title", 44)
            .At(0, 262)
            .Display(new Words("ftr_winners_previous", ("[0]", $"{season}")), 20)
            .At(0, 212)
            .Round(Pieces.Kit + "close", () => OnClick("close"), Tone.Red, 56)
            .Named("close")
            .Anchor(right: 28, top: 28);
        foreach (var (rank, x) in places)
        {
            var place = Object.AddChild($"place {rank + 1}");
            place.X = x;
            place.Add(
                new FoodtruckWinnersStep(
                    rank,
                    Server.LoadedWinners.ElementAtOrDefault(rank),
                    rank + season * 10,
                    NextCake
                )
            );
        }
        SoundManager.instance.PlayFx("ui-popup-open");
        Enter();
    }
}

/// <summary>A winner on a stack of pancakes. If there is no winner, an invented cook is shown.</summary>
/// <param name="rank">0 for the first place.</param>
/// <param name="seed">Random seed for the invented cook, which stays the same throughout a season.</param>
/// <param name="delay">Seconds from one pancake to the next.</param>
sealed class FoodtruckWinnersStep(int rank, FTR_SaveSystem.FTRRankingDTO? winner, int seed, float delay) : Component
{
    const float Ground = -190;
    const float Top = 34;

    /// <summary>The number of pancakes in the stack, by rank.</summary>
    static readonly int[] pancakes = [6, 4, 3];

    protected override void Created()
    {
        var look = winner?.GetGameplayStorage() is { } storage
            ? OutfitPresets.Preset.Of(storage)
            : OutfitPresets.Shared.GetRandom(seed, 0);
        var random = new Random(seed);
        var (name, stars) = winner is null
            ? (UsernameGenerator.ForDuels.Generate(random), random.Next(20, 40))
            : (winner.name, winner.stars);
        var art = $"interface/truck/podium-{rank + 1}";
        var stack = Object.Picture(art);
        stack.Pivot = new(.5f, 0);
        stack.Y = Ground;
        stack.Scale = new(1, 0);
        stack.ScaleTo(Vector2.One, pancakes[rank] * delay).WithEase(Ease.OutBack).InRealTime();
        for (var i = 0; i < pancakes[rank]; i++)
            AfterReal(i * delay, () => SoundManager.instance.PlayFx("ui-bounce-1"));
        if (look is not null)
            AfterReal(pancakes[rank] * delay + .1f, () => AddWinner(look, Ground + stack.Size.Y - Top));
        Object.Picture($"interface/prize/medal-{rank + 1}", 44, 92, Ground + 14);
        Object.Nine("plate", 196, 44, y: Ground - 34);
        Object.Read($"{name}", 18, -84, Ground - 32, align: 0).Fit(102);
        Object.Picture("star", 26, 40, Ground - 32);
        Object.Read($"{stars}", 18, 58, Ground - 32, align: 0);
    }

    void AddWinner(OutfitPresets.Preset look, float y)
    {
        var pool = $"winner {rank}";
        var outfit = look.GetOutfitSelection();
        foreach (var (kind, item) in outfit)
            PlaceholderManager2.instance.Select(pool, kind, item);
        var cook = Object.AddChild("cook").Add(new PlayerFaceDuel { useBack = false });
        cook.Object.Y = y;
        cook.Object.Scale = new(1.05f);
        cook.Init(pool, outfit[OutfitManager.SlotsOf(look.gender)[^1]]);
        cook.SetProp(
            "victoryPose",
            DanceManager.instance.Dances.GetSelection(look.dance)?.victory_pose ?? new Random(seed).Next(1, 17)
        );
    }
}
