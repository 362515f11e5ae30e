/*
 * The constructor names every page and pairs it with a callback that draws into the root it is
 * given. One page holds the dances. The clothes are split by gender into chunks that fill one
 * grid, and each chunk gets two pages, which differ only in whether the cooks are at work.
 * DrawLooks places the items in the grid and calls DrawCook once for each of the four sides.
 */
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
    static readonly string[] workAnimations = ["carry-two-walk", "cheer-5", "walk", "upgrade"];

    /// <summary>
    /// A negative horizontal scale flips the figure, so two puppet views are enough for four sides.
    /// </summary>
    static readonly Vector2 mirrored = new(-Size, Size);

    public WardrobePages()
    {
        Page("dances", Dance);
        foreach (var gender in new[] { "boy", "girl" })
        {
            // Kinds with the most items come first. The kinds are joined before chunking, so one
            // page can contain several kinds, and only a gender's last page can be partly empty.
            OutfitTable.Look[] all =
            [
                .. from slot in OutfitTable.Looks
                where $"{slot.Key}".EndsWith(gender, StringComparison.OrdinalIgnoreCase)
                orderby -slot.Count()
                from look in slot
                select look,
            ];
            foreach (var (page, looks) in all.Chunk(Columns * Rows).Index())
            {
                Page($"wardrobe-{gender}-{page + 1}", root => DrawLooks(root, gender, looks, isAtWork: false));
                Page($"wardrobe-{gender}-{page + 1}-at-work", root => DrawLooks(root, gender, looks, isAtWork: true));
            }
        }
    }

    /// <summary>Shows each dance in a row, from its start to its end.</summary>
    static void Dance(SceneObject root)
    {
        const int Moments = 10;
        root.Add(new Fill(Color.Hex("#FFE8BF")));
        // The names are rebuilt from this count below, so the dances must be numbered from 1
        // without gaps.
        var dances = Puppets.Motions.Count(static motion => motion.Name.StartsWith("cheer-", StringComparison.Ordinal));
        for (var i = 0; i < dances * Moments; i++)
        {
            var dance = i / Moments;
            var moment = i % Moments;
            var place = root.AddChild($"{dance + 1}");
            // Two dances share a line. For example, dance index 3 starts at x = 40, y = 255 - 56 =
            // 199.
            place.Position = new((dance % 2 == 0 ? -530 : 40) + moment * 54, 255 - dance / 2 * 56);
            place.Scale = new(.42f);
            place
                .Add(new Puppet(dance / 2 % 2 == 0 ? "girl" : "boy") { HasShadow = false })
                .Hold($"cheer-{dance + 1}", moment / (float)Moments);
        }
    }

    static void DrawLooks(SceneObject root, string gender, OutfitTable.Look[] looks, bool isAtWork)
    {
        root.Add(new Fill(Color.Hex("#FFE8BF")));
        foreach (var (i, look) in looks.Index())
        {
            var place = root.AddChild(look.Name);
            // Centres the columns around x = 0, from -448 to 448. Item 7 is in column 2, row 1, at
            // (0, 21).
            place.Position = new((i % Columns - (Columns - 1) / 2f) * CellWidth, 178 - i / Columns * CellHeight);
            for (var side = 0; side < 4; side++)
                DrawCook(place, gender, look.Wear, side, isAtWork);
            place.Read(new(look.Name), 13, y: -12);
        }
    }

    static void DrawCook(SceneObject place, string gender, string clothes, int side, bool isAtWork)
    {
        var figure = place.AddChild($"{side}");
        figure.X = (side - 1.5f) * Step;
        // Sides 0 and 1 are the front and its mirror image, 2 and 3 the same for the back.
        figure.Scale = side % 2 == 0 ? new(Size) : mirrored;
        var cook = figure.Add(new Puppet(gender) { IsBack = side > 1, HasShadow = false });
        cook.Wear(clothes);
        if (!isAtWork)
            return;
        // Only side 0 plays the animation for carrying two dishes.
        if (side == 0)
        {
            cook.NearDish = Pictures.Get("food/burger");
            cook.FarDish = Pictures.Get("food/juice");
        }
        cook.Play(workAnimations[side], .35f);
    }
}
