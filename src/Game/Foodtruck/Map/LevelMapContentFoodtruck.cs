namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The road: a stop for each of its thirty days, gifts above and below it, the truck, and the toll gate at the end. If
/// a day has just been won, the player sees the truck drive on (LevelMapContentFoodtruck.Drive.cs).
/// </summary>
public sealed partial class LevelMapContentFoodtruck : OnePerScene<LevelMapContentFoodtruck>
{
    /// <summary>Distance between two stops.</summary>
    internal const float StopStep = 160;

    /// <summary>Distance from the beginning of the road to its first stop.</summary>
    internal const float FirstStop = 270;

    /// <summary>Space after the last stop, for the toll gate and the clouds.</summary>
    const float SpaceAfterLastStop = 470;

    /// <summary>
    /// The road leads through four countries, each eight days wide. Their pictures wrap around: the first also fits
    /// after the fourth.
    /// </summary>
    const float CountryWidth = 8 * StopStep;
    const int Countries = 4;

    readonly Dictionary<int, LevelButtonFoodtruck> levelButtons = [];

    ScrollView scroll = null!;
    SceneObject content = null!;
    TollGate tollObject = null!;

    public FoodtruckCarMarker truckMarker { get; private set; } = null!;

    /// <summary>True if a day was won since the player was last here.</summary>
    bool isNewLevel;

    static LevelManagerFoodtruck Road => LevelManagerFoodtruck.instance;
    static int LastDay => Road.level_data.levels.Length - 1;

    public bool HasNewLevel() => isNewLevel;

    protected override void Created()
    {
        isNewLevel = Road.HasBestDay;
        Object.AddChild(
            "sky",
            static sky =>
            {
                sky.Add(Anchored.ToAllEdges());
                sky.Add(new Fill(Palette.Sky));
            }
        );
        // Fills the space below the countries, which is visible in a window taller than 4:3.
        Object
            .AddChild(
                "meadow",
                static meadow => meadow.Add(new Fill(Color.Hex("#8FC455"))),
                new(0, -1.5f * View.Height)
            )
            .Size = new(View.MaxWidth, 3 * View.Height);
        var window = Object.AddChild("road");
        window.Size = new(View.Size.X, View.Height);
        content = window.AddChild("content");
        content.Size = new(FirstStop + (LastDay - 1) * StopStep + SpaceAfterLastStop, View.Height);
        content.Pivot = new(0, .5f);
        scroll = window.Add(
            new ScrollView
            {
                Content = content,
                Horizontal = true,
                Vertical = false,
            }
        );
        window.Add(new FitsWindow());
        BuildCountries();
        BuildLevels();
        Object.AddChild("end").Add(new NearEndCloudHint(scroll));
        Object.Add(new RoadSigns());
    }

    /// <summary>Keeps the map as wide as the window, whatever its height.</summary>
    sealed class FitsWindow : Component
    {
        protected override void LateStep() => Object.Size = Object.Size with { X = View.Size.X };
    }

    /// <summary>
    /// Adds one more country at each end of the road, because a wide window shows what is beyond the road.
    /// </summary>
    void BuildCountries()
    {
        var land = content.AddChild("land");
        for (var i = -1; i <= Countries; i++)
        {
            var country = land.AddChild("country");
            country.X = FirstStop - StopStep / 2 + (i + .5f) * CountryWidth;
            country.Add(new Sprite($"interface/map/truck-road-{(i + Countries) % Countries + 1}"));
            country.Scale = new(1.001f);
            country.Size = country.GetRequired<Sprite>().Picture.Size;
        }
    }

    static float PlaceOf(int level) => FirstStop + (level - 1) * StopStep;

    /// <summary>
    /// Builds the stops. If a day has just been won, they're still shown as they were before it, because the player is
    /// about to see the truck drive on.
    /// </summary>
    void BuildLevels()
    {
        var best = Road.DayBest;
        var current = isNewLevel ? best - 1 : best;
        var stops = content.AddChild("stops");
        for (var level = 1; level <= LastDay; level++)
        {
            var button = stops.AddChild($"level_button [{level}]").Add(new LevelButtonFoodtruck());
            button.Object.X = PlaceOf(level);
            button.SetLevel(level, level > current);
            levelButtons.Add(level, button);
        }
        if (current <= LastDay)
            levelButtons[current].HasAlreadyCurrent();
        if (current != LastDay)
            levelButtons[LastDay].SetLast();
        RewardTrackUIManager.Build(Object, stops, PlaceOf);
        stops.Picture("interface/truck/span-end", x: PlaceOf(LastDay) + StopStep / 2, y: PremiumRewardSlot.SpanY);
        tollObject = (
            AddTourObject("toll")
            ?? throw new InvalidDataException(
                "The truck's content has no template 'toll', so the end of the road can't be built."
            )
        ).GetRequired<TollGate>();
        tollObject.Object.Position = new(PlaceOf(LastDay) + 240, 79);
        truckMarker = content.AddChild("marker").Add(new FoodtruckCarMarker { truck = AddTourObject("truck") });
        truckMarker.AttachTo(PlaceOf(Math.Min(current, LastDay + 1) - 1));
    }

    /// <summary>
    /// Adds an object that looks different on each tour. Returns null if the tour doesn't provide it.
    /// </summary>
    SceneObject? AddTourObject(string id) =>
        DLCManager.instance.GetPrefabById(id) is { } template ? content.AddChild(id, template) : null;

    protected override void Started()
    {
        ScrollToLevelCentered(Math.Min(Road.DayBest, LastDay), animate: false);
        RewardTrackUIManager.instance.Refresh(isNewLevel ? Road.DayBest - 1 : Road.DayBest);
        // The road is closed, so the player sees the race instead.
        if (IsClosed)
            After(0, CloudTransition.instance.SetInfinityLevelNow);
    }

    /// <summary>True if there is nothing left to play on this road, until the player starts a new one.</summary>
    internal bool IsClosed =>
        !FoodtruckEventController.instance.HasRemoteEventConfig()
        || !isNewLevel && (Road.DayBest > LastDay || FoodtruckManager.IsNewSeason());

    public void ScrollToLevelCentered(int level, bool animate, float duration = 1)
    {
        var maxScroll = scroll.MaxScroll.X;
        if (maxScroll <= .5f || !levelButtons.ContainsKey(level))
            return;
        var place = Math.Clamp(PlaceOf(level) - scroll.Object.Size.X / 2, 0, maxScroll);
        scroll.StopMovement();
        if (animate)
            Tweens
                .To(
                    scroll,
                    () => scroll.ScrollPosition.X,
                    value => scroll.ScrollPosition = new(value, 0),
                    place,
                    duration
                )
                .WithEase(Ease.OutQuad);
        else
            scroll.ScrollPosition = new(place, 0);
    }
}
