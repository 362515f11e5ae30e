namespace Kettlorum.Game.Maps;

/// <summary>The album's tab about the cook, with a photograph and the player's statistics on strips of paper.</summary>
public sealed class MainContent : BookContentBase
{
    const int itemsPerPage = 6;

    readonly List<MainItem> allItems = [];
    List<MainItem.Data> mainData = [];

    protected override void Build(SceneObject pages)
    {
        var left = pages.AddChild("LeftPage");
        for (var i = 0; i < 2; i++)
            AddStrip(left, -226, -126 - i * 72, i);
        var right = pages.AddChild("RightPage");
        for (var i = 0; i < 4; i++)
            AddStrip(right, 226, 112 - i * 84, i);
        pages.AddChild("photo", BuildPhoto, new(-296, 54)).Rotation = 4; // Slightly crooked, as if stuck in by hand.
        var name = AuthManager.instance.authUser.DisplayName;
        pages
            .Box()
            .Display(name.Length > 0 ? $"{name}" : new Words("lbl_new_player"), 27)
            .At(-122, 110)
            .Get(out Label title)
            .Text(
                new Words(
                    "album_awards",
                    ("[0]", $"{AwardTable.Rows.Count(static badge => AwardManager.instance.MetalsOf(badge) > 0)}"),
                    ("[1]", $"{AwardTable.Rows.Count}")
                ),
                16
            )
            .At(-122, 66)
            .Get(out Label medals);
        title.FitInto(new(160, 72));
        medals.Fit(150);
    }

    void AddStrip(SceneObject page, float x, float y, int place)
    {
        var strip = SceneObject.Build<MainItem>("strip", static root => root.Add(new MainItem()), page, new(x, y));
        strip.Object.Rotation = place % 2 == 0 ? .8f : -.8f;
        allItems.Add(strip);
    }

    static void BuildPhoto(SceneObject photo)
    {
        photo.AddChild("paper", static paper => paper.Add(new Sprite("interface/book/photo"))).Scale = new(1.12f);
        photo.AddChild(
            "window",
            static window =>
            {
                window.Size = new(154, 156);
                window.Y = 14;
                window.Add<ClipGroup>();
                window.AddChild("cook", static cook => cook.Add(new CheeringCook { Size = 2 }), new(0, -168));
            }
        );
        photo.AddChild("tape", static tape => tape.Add(new Sprite("interface/book/tape")), new(-66, 104)).Rotation = 22;
    }

    protected override void OnContentInstantiated()
    {
        var awards = AwardManager.instance;
        var cafes = LevelManager.instance.stages;
        var clothes = OutfitManager.instance.items.Sum(static closet =>
            closet.collection.Count(static item => item.IsCollected)
        );
        mainData =
        [
            new("food/coffee", Format("album_coffees", Count(AwardTrackerId.SoldCoffee))),
            new("customer", Format("album_guests", Count(AwardTrackerId.AttendCustomers))),
            new("calendar", Format("album_days", Math.Max(0, LevelManager.instance.GetTotalDays()))),
            new("star", Format("album_stars", LevelManager.instance.GetCurrentStars(include_rtf: true))),
            new("home", Format("album_open", cafes.Count(static cafe => !cafe.IsClosed()), cafes.Length)),
            new(
                "recipes",
                Format(
                    "album_recipes",
                    cafes.Sum(static cafe =>
                        cafe.IsClosed() ? 0 : ProductManager.instance.CountLearnedProducts(cafe.stage_id)
                    )
                )
            ),
            new("food/papaya", Format("album_fruit", Count(AwardTrackerId.SoldFruit))),
            new(
                "gear",
                Format(
                    "album_machines",
                    SpotManager.instance.items.Sum(spot =>
                        cafes.Count(cafe => spot.GetLevel(cafe.stage_id) > 0 && spot.OwnsLast(cafe.stage_id))
                    )
                )
            ),
            new(
                "heart",
                Format(
                    "album_dances",
                    DanceManager.instance.items.Sum(static item =>
                        item.collection.Count(static dance => dance.IsCollected)
                    )
                )
            ),
            new("gift", Format("album_clothes", clothes)),
        ];

        int Count(AwardTrackerId id) => (int)(awards.FindTracker(id)?.Current ?? 0);

        static Words Format(string text, params ReadOnlySpan<int> numbers)
        {
            var values = new (string, Words)[numbers.Length];
            for (var i = 0; i < numbers.Length; i++)
                values[i] = ($"[{i}]", $"{numbers[i]:N0}");
            return new(text, values);
        }
    }

    public override int GetTotalPages() => Pages(mainData.Count, itemsPerPage);

    public override void ShowPage(int pageIndex)
    {
        for (var i = 0; i < allItems.Count; i++)
        {
            var data = mainData.ElementAtOrDefault(pageIndex * itemsPerPage + i);
            allItems[i].Object.Active = data is not null;
            if (data is not null)
                allItems[i].Setup(data);
        }
    }
}

/// <summary>A strip of paper with an icon and a line of text.</summary>
public sealed class MainItem : Component
{
    Sprite backgroundImage = null!;
    Label valueText = null!;

    /// <param name="icon">The name of a picture, or empty for none.</param>
    public sealed record Data(string icon, Words value);

    protected override void Created()
    {
        var paper = Object.AddChild("paper");
        paper.Size = new(366, 58);
        paper.Add(new NineSprite("interface/book/strip"));
        backgroundImage = Object.Picture("star", 40, -147, 2).GetRequired<Sprite>();
        valueText = Object.Read("", size: 20, x: -114, y: 2, align: 0).Fit(284);
    }

    public void Setup(Data data)
    {
        if (data.icon.Length > 0)
            backgroundImage.Show(Pieces.ArtOf(data.icon));
        valueText.Text = data.value.ToString();
    }
}
