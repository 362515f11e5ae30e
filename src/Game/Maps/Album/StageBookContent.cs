using static Kettlorum.Game.Stages.LevelManager;

namespace Kettlorum.Game.Maps;

/// <summary>
/// The album's tab of cafes, with a stamp for each. Open cafes come first, in the order of the map. Closed cafes
/// follow, the cheapest first.
/// </summary>
public sealed class StageBookContent : BookContentBase
{
    static readonly Vector2[] places =
    [
        new(-330, 88),
        new(-122, 88),
        new(-226, -128),
        new(120, 88),
        new(328, 88),
        new(224, -128),
    ];

    readonly List<StageItem> allItems = [];
    List<StageItem.Data> stageData = [];

    static int itemsPerPage => places.Length;

    protected override void Build(SceneObject pages)
    {
        SceneObject[] sides = [pages.AddChild("LeftPage"), pages.AddChild("RightPage")];
        foreach (var (i, place) in places.Index())
        {
            var angle = i % 2 == 0 ? 3 : -2.5f;
            allItems.Add(
                SceneObject.Build<StageItem>(
                    "stamp",
                    root => root.Add(new StageItem { Lean = angle }),
                    sides[i / 3],
                    place
                )
            );
        }
    }

    protected override void OnContentInstantiated()
    {
        var cafes =
            from page in MapTable.Read().SelectMany(static world => world.Pages)
            from cafe in page.Cafes
            select (Record: LevelManager.instance.GetStage(cafe.Stage), cafe.Picture);
        var listed = cafes
            .Where(static cafe => cafe.Record is { } record && !(record.stage_id == StageId.Xmas && record.IsClosed()))
            .DistinctBy(static cafe => cafe.Record!.stage_id)
            .ToArray();
        var closed = listed
            .Where(static cafe => cafe.Record!.IsClosed())
            .OrderBy(static cafe => SortKey(cafe.Record!))
            .ToArray();
        stageData =
        [
            .. listed
                .Except(closed)
                .Select(static cafe => new StageItem.Data(cafe.Picture, $"{cafe.Record!.GetNameLocalized()}")
                {
                    Stars = (
                        cafe.Record.GetCurrentStars(include_rtf: true, include_beauty: true),
                        cafe.Record.GetTotalStars(include_rtf: true, include_beauty: true)
                    ),
                }),
            .. closed.Select(
                static (cafe, place) =>
                    new StageItem.Data(
                        "",
                        place == 0 ? new Words("album_next", ("[0]", $"{cafe.Record!.GetNameLocalized()}")) : ""
                    )
            ),
        ];

        // Returns a sort key that puts all prices in gems or golden keys after the prices in coins.
        static float SortKey(StageDTO cafe) =>
            cafe.unlock_price is { currency_id: CurrencyId.Coins } price
                ? price.value
                : cafe.unlock_price.value * 1_000_000f;
    }

    public override int GetTotalPages() => Pages(stageData.Count, itemsPerPage);

    public override void ShowPage(int pageIndex)
    {
        for (var i = 0; i < allItems.Count; i++)
        {
            var data = stageData.ElementAtOrDefault(pageIndex * itemsPerPage + i);
            allItems[i].Object.Active = data is not null;
            if (data is not null)
                allItems[i].Setup(data, (pageIndex * itemsPerPage) + i);
        }
    }
}

/// <summary>A cafe's stamp in the album, or an empty place while the cafe is closed.</summary>
public sealed class StageItem : Component
{
    static readonly string[] backgroundColours = ["#BFE6FA", "#FFE3A0", "#F9C6D3", "#D5DDF7", "#D9F0F7", "#D6F0C4"];

    SceneObject stamp = null!;
    SceneObject empty = null!;
    Sprite paper = null!;
    Sprite backgroundImage = null!;
    Label valueText = null!;
    Label stars = null!;

    /// <param name="icon">The name of the cafe's picture, or empty while the cafe is closed.</param>
    /// <param name="value">The text below the stamp.</param>
    public sealed record Data(string icon, Words value)
    {
        public (int Won, int All) Stars { get; init; }
    }

    /// <summary>
    /// The angle of the stamp, in degrees. A slight tilt makes it look as if it was stuck in by hand.
    /// </summary>
    internal float Lean { get; init; }

    protected override void Created()
    {
        stamp = Object.AddChild("stamp");
        stamp.Rotation = Lean;
        var place = stamp.AddChild("paper");
        place.Scale = new(1.18f);
        paper = place.Add(new Sprite("interface/book/stamp"));
        backgroundImage = stamp.Picture("interface/map/cafe-usa", 104, 0, 26).GetRequired<Sprite>();
        stamp.Picture("star", 30, -38, -60);
        stars = stamp.Read("", size: 19, x: -16, y: -60, align: 0);
        empty = Object.AddChild("empty");
        empty.AddChild("paper", static paper => paper.Add(new Sprite("interface/book/stamp-empty"))).Scale = new(1.18f);
        empty.Picture("interface/kit/lock", 50, 0, 8);
        valueText = Object.Read("", 16, 0, -102).Fit(196);
    }

    /// <param name="place">
    /// The index of the stamp in the album. It selects the background colour, so that neighbouring stamps differ.
    /// </param>
    public void Setup(Data data, int place)
    {
        stamp.Active = data.icon.Length > 0;
        empty.Active = data.icon.Length == 0;
        valueText.Text = data.value.ToString();
        if (!stamp.Active)
            return;
        backgroundImage.Show(data.icon);
        paper.Show(
            "interface/book/stamp",
            new() { Colours = $"ground:{backgroundColours[place % backgroundColours.Length]}" }
        );
        stars.Words = $"{data.Stars.Won}/{data.Stars.All}";
    }
}
