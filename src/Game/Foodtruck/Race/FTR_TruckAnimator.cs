namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The trucks of the race, each in its own lane. The leader is at the far end, the last truck at the start, and the
/// others are in between according to their fuel.
/// </summary>
public sealed class FTR_TruckAnimator : OnePerScene<FTR_TruckAnimator>
{
    const int Lanes = 5;

    const float StartX = -269;
    const float EndX = 231;

    /// <summary>Where the winner stops after crossing the finish line.</summary>
    const float FinishX = 362;

    const float FirstLane = 134;
    const float NextLane = -86;

    /// <summary>How far behind its new place the player's truck starts, before it drives there.</summary>
    const float StartOffset = 60;

    readonly List<TruckBehaviour> trucks = [];

    protected override void Created()
    {
        if (DLCManager.instance.GetPrefabById("lane") is not { } lane)
            return;
        for (var i = 0; i < Lanes; i++)
            trucks.Add(
                Object.AddChild($"lane {i}", lane, new(StartX, FirstLane + i * NextLane)).GetRequired<TruckBehaviour>()
            );
    }

    /// <summary>Converts a score to a relative position between the last truck (0) and the first (1).</summary>
    public static float CalculateSingleNormalizedScore(
        int score,
        IReadOnlyList<FTR_SaveSystem.FTRRankingDTO> playersData
    )
    {
        if (playersData.Count == 0)
            return 0;
        var top = playersData[0].score;
        var bottom = playersData[^1].score;
        return top == bottom ? 1 : (float)(score - bottom) / (top - bottom);
    }

    /// <summary>
    /// Returns the horizontal position of a truck. If even the leader has no fuel, all trucks are at the start.
    /// </summary>
    static float PlaceOf(int score, IReadOnlyList<FTR_SaveSystem.FTRRankingDTO> ranking) =>
        ranking is [{ score: 0 }, ..] ? StartX : GetPositionByScore(CalculateSingleNormalizedScore(score, ranking));

    static float GetPositionByScore(float normalizedScore) =>
        StartX + Math.Clamp(normalizedScore, 0, 1) * (EndX - StartX);

    /// <summary>Returns as many trucks as there are lanes. The player's truck is always one of them.</summary>
    static List<FTR_SaveSystem.FTRRankingDTO> SelectVisibleTrucks(List<FTR_SaveSystem.FTRRankingDTO> ranking)
    {
        if (ranking.Count <= Lanes || ranking.FindIndex(static truck => truck.isMe) is < Lanes)
            return [.. ranking.Take(Lanes)];
        return [.. ranking.Take(Lanes - 1), ranking.First(static truck => truck.isMe)];
    }

    /// <param name="playersData">The ranking, leader first.</param>
    /// <param name="oldScore">The player's score before the new fuel was added, or -1 if there is no new fuel.</param>
    public void UpdateAllTrucksData(List<FTR_SaveSystem.FTRRankingDTO> playersData, int oldScore = -1)
    {
        var visible = SelectVisibleTrucks(playersData);
        var rivals = 0;
        foreach (var (i, truck) in trucks.Index())
        {
            truck.Object.Active = i < visible.Count;
            if (i >= visible.Count)
                continue;
            var hasNewFuel = visible[i].isMe && oldScore != -1;
            truck.Show(
                visible[i],
                hasNewFuel ? oldScore : visible[i].score,
                visible[i].isMe ? TruckLook.OfJoinedTour.Art : TruckBehaviour.RivalArt[rivals++]
            );
            truck.Object.X = PlaceOf(visible[i].score, playersData) - (hasNewFuel ? StartOffset : 0);
        }
    }

    TruckBehaviour? PlayerTruck => trucks.Find(static truck => truck.isMaster);

    /// <summary>Returns the position of the player's truck on the screen.</summary>
    internal Vector2 PlaceOf(int player) =>
        (PlayerTruck ?? trucks.ElementAtOrDefault(player))?.Object.WorldPosition ?? default;

    /// <summary>Counts the player's score up, and drives their truck to its new place.</summary>
    internal IEnumerator<object?> AnimateScoreChange(
        List<FTR_SaveSystem.FTRRankingDTO> playersData,
        int player,
        int oldScore,
        int newScore
    )
    {
        if (PlayerTruck is not { } truck)
            yield break;
        yield return Wait.Seconds(.5f);
        truck.CountTo(oldScore, newScore);
        yield return Wait.Seconds(1.2f);
        SoundManager.instance.PlayFx("foodtruck-start-car");
        truck.Picture.Drive();
        truck.Object.MoveXTo(PlaceOf(newScore, playersData), 2).WithEase(Ease.InOutSine);
        yield return Wait.Seconds(2);
        truck.Picture.Stop();
    }

    /// <summary>Places the leader behind the finish, because the player has already seen it cross the line.</summary>
    public void SetFirstCarToFinal() => trucks.FirstOrDefault()?.Object.X = FinishX;

    internal IEnumerator<object?> EndEventSequence()
    {
        if (trucks.FirstOrDefault() is not { Object.Active: true } winner)
        {
            yield return Wait.Seconds(1.5f);
            yield break;
        }
        yield return Wait.Seconds(1);
        CupBehaviour.Current?.Celebrate();
        SoundManager.instance.PlayFx("foodtruck-start-car");
        winner.Picture.Drive();
        winner.Object.MoveXTo(FinishX, 1.5f).WithEase(Ease.InQuad).Delay(.5f);
        yield return Wait.Seconds(2);
        winner.Picture.Stop();
        SoundManager.instance.PlayFx("foodtruck-win-final");
        yield return Wait.Seconds(1.5f);
    }
}

/// <summary>A truck in the race, with its driver's name, face and fuel.</summary>
public sealed class TruckBehaviour : Component
{
    const float Size = .4884f;

    /// <summary>Pictures of the other trucks. The last one is used only if the player doesn't take part.</summary>
    internal static readonly string[] RivalArt = ["rival-berry", "rival-mint", "rival-lilac", "rival-sky", "truck"];

    SceneObject carOn = null!;
    SceneObject box = null!;
    Counter? scoreText;

    /// <summary>True for the player's own truck.</summary>
    public bool isMaster { get; private set; }

    public TruckPicture Picture { get; private set; } = null!;

    internal static void Build(SceneObject root) => root.Add<TruckBehaviour>();

    protected override void Created()
    {
        box = Object.AddChild("name");
        carOn = Object.AddChild("truck");
    }

    internal void Show(FTR_SaveSystem.FTRRankingDTO driver, int score, string art)
    {
        isMaster = driver.isMe;
        carOn.Destroy();
        carOn = Object.AddChild("truck");
        carOn.Scale = default;
        Picture = carOn.Add(new TruckPicture($"interface/truck/{art}"));
        carOn.ScaleTo(Size, .5f).WithEase(Ease.OutBack);
        BuildBox(driver, score);
    }

    void BuildBox(FTR_SaveSystem.FTRRankingDTO driver, int score)
    {
        const float width = 172,
            height = 56,
            textX = 59 - width / 2;
        box.DestroyChildren();
        box.X = -58 - width / 2;
        box.Nine(isMaster ? "row-active" : "plate", width, height);
        box.AddChild(
            "face",
            Portrait.Of(isMaster ? Frame.Gold : Frame.Plain, driver.datax),
            new(-width / 2 + 28, 1)
        ).Scale = new(.46f);
        var name = isMaster ? new Words("ftr_race_you") : $"{Markup.Escape(driver.name)}";
        box.Read(name, 17, textX, 10, align: 0).Fit(102);
        box.Picture("truck-fuel", 20, textX + 8, -11);
        scoreText = box.Read("", 17, textX + 22, -11, align: 0).Object.Add(new Counter { Value = score });
        box.Scale = default;
        box.ScaleTo(1, .5f).WithEase(Ease.OutBack).Delay(.5f);
    }

    internal void CountTo(int from, int to)
    {
        if (scoreText is null)
            return;
        scoreText.Value = from;
        scoreText.RunTo(to, 1);
    }
}
