using System.Text.Json;
using System.Xml.Linq;
using Kettlorum.Tools;
using SkiaSharp;

namespace Kettlorum.Tests.Round;

/// <summary>
/// A machine must show the dish that the cook will take from it. These tests name the file of each drawing that shows
/// something else.
/// </summary>
public class DrawingTests
{
    /// <summary>
    /// How many pixels a finished dish must change in the picture of its machine, which has at least 7000. The stars
    /// that twinkle over a finished dish change 210, so they alone are not enough.
    /// </summary>
    const int FinishedDishPixels = 240;

    /// <summary>How many pixels must differ between two dishes in the same machine.</summary>
    const int DifferentDishPixels = 40;

    /// <summary>How many pixels the last portion on a tray must change.</summary>
    const int LastPortionPixels = 20;

    readonly record struct DishPicture(string Name, SKColor[] Pixels);

    [Fact]
    public void Alternative_texts_in_a_drawing_fit_exactly_one_list_of_values()
    {
        var problems =
            from file in Directory.GetFiles(Content.PathOf("art"), "*.xml", SearchOption.AllDirectories).Order()
            from problem in Texts.FindProblems(XElement.Load(file))
            select $"content/{Path.GetRelativePath(Content.Folder, file)}: {problem}";
        AssertNone(problems);
    }

    [Fact]
    public void Dishes_of_one_kitchen_have_different_pictures() =>
        AssertNone(
            from file in Content.Files("dishes")
            from same in Rows(file, "dishes").GroupBy(static dish => Text(dish, "picture"))
            where same.Count() > 1
            select $"content/{file}: {string.Join(" and ", same.Select(static dish => Text(dish, "id")))} are both art/{same.Key}.svg"
        );

    [Fact]
    public void Machine_looks_different_with_each_finished_dish_and_without_one() =>
        AssertNone(
            from kitchen in Kitchens
            from model in Rows(kitchen.Floor, "models")
            where !model.TryGetProperty("rack", out _)
            let dishes = CookedBy(Text(model, "spot"), kitchen.Name)
            from level in new[] { 1, 2, 3 }
            where dishes.Count > 0
            from fault in FaultsOf(Text(model, "picture"), level, dishes)
            select fault
        );

    [Fact]
    public void Tray_with_its_last_portion_looks_different_from_an_empty_or_fuller_one() =>
        AssertNone(
            from kitchen in Kitchens
            from model in Rows(kitchen.Floor, "models")
            where model.TryGetProperty("rack", out _)
            let picture = Text(model, "picture")
            from level in new[] { 1, 2, 3 }
            let last = Paint(picture, new(Level: level, Stock: 1))
            from other in new[] { 0, 2 }
            where Differing(last, Paint(picture, new(Level: level, Stock: other))) < LastPortionPixels
            select $"{SourceOf(picture)}: at level {level} its last portion looks like {(other == 0 ? "none" : "several")}"
        );

    static IEnumerable<(string Floor, string Name)> Kitchens =>
        Content
            .Files("cafes")
            .Select(static file => (file, Path.GetFileName(file)))
            .Append(("foodtruck/floor.json", "ftr.json"));

    static string SourceOf(string picture) =>
        Content.Has($"art/iso/{Path.GetFileName(picture)}.xml")
            ? $"content/art/iso/{Path.GetFileName(picture)}.xml"
            : $"content/art/{picture}.svg";

    static IEnumerable<string> FaultsOf(string picture, int level, List<string> dishes)
    {
        var source = SourceOf(picture);
        var empty = Paint(picture, new("idle", level));
        var finished = dishes.ConvertAll(dish => new DishPicture(
            dish,
            Paint(picture, new("ready", level, Dish: dish))
        ));
        foreach (var (i, dish) in finished.Index())
        {
            if (Differing(dish.Pixels, empty) < FinishedDishPixels)
                yield return $"{source}: at level {level} it looks the same with {dish.Name} and without";
            foreach (var other in finished[..i])
                if (Differing(dish.Pixels, other.Pixels) < DifferentDishPixels)
                    yield return $"{source}: at level {level} {dish.Name} looks like {other.Name}";
        }
    }

    /// <summary>The dishes that a machine cooks, by the names of their pictures.</summary>
    static List<string> CookedBy(string machine, string kitchen)
    {
        var dishes = Rows($"dishes/{kitchen}", "dishes")
            .ToDictionary(static dish => Text(dish, "id"), static dish => Path.GetFileName(Text(dish, "picture")));
        return
        [
            .. from spot in Rows($"spots/{kitchen}", "spots")
            where Text(spot, "id") == machine && spot.TryGetProperty("machine", out _)
            from made in spot.GetProperty("machine").EnumerateArray()
            where made.TryGetProperty("seconds", out _)
            select dishes[Text(made, "output")],
        ];
    }

    static SKColor[] Paint(string name, Look look)
    {
        var picture = Pictures.Get(name, look);
        using var bitmap = new SKBitmap(
            new SKImageInfo((int)picture.Size.X, (int)picture.Size.Y, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.White);
        picture.Paint(canvas);
        return bitmap.Pixels;
    }

    static int Differing(SKColor[] one, SKColor[] other)
    {
        const int Threshold = 60;
        return one.Zip(other)
            .Count(static pair =>
                Math.Abs(pair.First.Red - pair.Second.Red)
                    + Math.Abs(pair.First.Green - pair.Second.Green)
                    + Math.Abs(pair.First.Blue - pair.Second.Blue)
                > Threshold
            );
    }

    static void AssertNone(IEnumerable<string> faults)
    {
        var all = faults.ToList();
        Assert.True(all.Count == 0, string.Join('\n', all));
    }

    static JsonElement.ArrayEnumerator Rows(string file, string member) =>
        Content.Read<JsonElement>(file).GetProperty(member).EnumerateArray();

    static string Text(JsonElement row, string member) =>
        row.TryGetProperty(member, out var text) ? text.GetString() ?? "" : "";
}
