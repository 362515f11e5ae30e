namespace Kettlorum.Game.Appearance;

/// <summary>
/// Screenshots for the developers' picture book: all clothes and dances. Each item is shown from four sides, standing
/// still and at work.
/// </summary>
sealed class WardrobePages : Pages
{
    const int Columns = 5;
    const int Rows = 4;
    const float CellWidth = 224;
    const float CellHeight = 157;
    const float Step = 54;
    const float Size = .66f;

    /// <summary>The animations that bend a body the most, so that any gaps between its parts become visible.</summary>
    static readonly string[] work = ["carry-two-walk", "cheer-5", "walk", "upgrade"];

    static readonly Vector2 mirrored = new(-Size, Size);

    public WardrobePages()
    {
        Page("dances", Dance);
        foreach (var who in new[] { "boy", "girl" })
        {
            OutfitTable.Look[] all =
            [
                .. from kind in OutfitTable.Looks
                where $"{kind.Key}".EndsWith(who, StringComparison.OrdinalIgnoreCase)
                orderby -kind.Count()
                from thing in kind
                select thing,
            ];
            foreach (var (page, things) in all.Chunk(Columns * Rows).Index())
            {
                Page($"wardrobe-{who}-{page + 1}", root => Hang(root, who, things, isAtWork: false));
                Page($"wardrobe-{who}-{page + 1}-at-work", root => Hang(root, who, things, isAtWork: true));
            }
        }
    }

    /// <summary>Shows each dance in a row, from its start to its end.</summary>
    static void Dance(SceneObject root)
    {
        const int Moments = 10;
        root.Add(new Fill(Color.Hex("#FFE8BF")));
        var dances = Puppets.Motions.Count(static motion => motion.Name.StartsWith("cheer-", StringComparison.Ordinal));
        for (var i = 0; i < dances * Moments; i++)
        {
            var dance = i / Moments;
            var moment = i % Moments;
            var place = root.AddChild($"{dance + 1}");
            place.Position = new((dance % 2 == 0 ? -530 : 40) + moment * 54, 255 - dance / 2 * 56);
            place.Scale = new(.42f);
            place
                .Add(new Puppet(dance / 2 % 2 == 0 ? "girl" : "boy") { HasShadow = false })
                .Hold($"cheer-{dance + 1}", moment / (float)Moments);
        }
    }

    static void Hang(SceneObject root, string who, OutfitTable.Look[] things, bool isAtWork)
    {
        root.Add(new Fill(Color.Hex("#FFE8BF")));
        foreach (var (i, thing) in things.Index())
        {
            var place = root.AddChild(thing.Name);
            place.Position = new((i % Columns - (Columns - 1) / 2f) * CellWidth, 178 - i / Columns * CellHeight);
            for (var side = 0; side < 4; side++)
                Show(place, who, thing.Wear, side, isAtWork);
            place.Read(new(thing.Name), 13, y: -12);
        }
    }

    static void Show(SceneObject place, string who, string thing, int side, bool isAtWork)
    {
        var stand = place.AddChild($"{side}");
        stand.X = (side - 1.5f) * Step;
        stand.Scale = side % 2 == 0 ? new(Size) : mirrored;
        var cook = stand.Add(new Puppet(who) { IsBack = side > 1, HasShadow = false });
        cook.Wear(thing);
        if (!isAtWork)
            return;
        if (side == 0)
        {
            cook.NearDish = Pictures.Get("food/burger");
            cook.FarDish = Pictures.Get("food/juice");
        }
        cook.Play(work[side], .35f);
    }
}
