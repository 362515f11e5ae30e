/*
 * Assembles three test scenes for the workshop. BuildMotions, BuildPrizes and BuildMeshes are
 * templates that WorkshopScenes lists, and each fills the object that it receives. They only put
 * things together: once they have returned, the added components and the drag handlers do the
 * reacting. Place and Figure lay out the motions, and Outline makes the draggable shapes. The
 * controllers Moods and Pot are static, so they are made once and reused whenever a scene is built
 * again, while each figure or pot gets an Animator of its own.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>Experiments with animations and effects, most of which react to a press or a key.</summary>
static class TryOutBench
{
    /// <summary>
    /// Builds a cook who plays several animations, a guest with all moods, a flashing star, dishes in two hands, and
    /// bursts of stars.
    /// </summary>
    internal static void BuildMotions(SceneObject root)
    {
        // The five places of the upper row are 215 apart, from -430 to 430. The two with figures
        // are at height 60, the others at 110; Place evens out the height of their hints.
        var cookPlace = Place(root, "cook", -430, 60, "One thing after the other");
        var cook = Figure(cookPlace, "boy", FigureMotions.Controller);
        cook.Add<FigureLook>();
        cook.Add(
            new Ani
            {
                ani_admin =
                [
                    new("greet", .9f),
                    new("walk", 4),
                    new("run", 4),
                    new("victory", 2, 3),
                    new("idle", .9f),
                    new("wait", .9f),
                    new("lose", .9f),
                    new("victory", 2, 9),
                ],
                n_wait = 2,
            }
        );
        // ElementAt throws if there are fewer than five people.
        Figure(Place(root, "guest", -215, 60, "Press: the next mood"), Puppets.People.ElementAt(4).Name, Moods)
            .Add(new ani_custos());

        var place = Place(root, "star", 0, 110, "Press: a flash");
        var kettle = place.Picture("interface/shop/kettle", 90);
        place.Add(
            new LOL
            {
                img_flash = place.Picture("star", 180),
                blob = kettle.Add(new UiEffectBlob { blob_awake_delay = -1 }),
            }
        );

        place = Place(root, "dishes", 215, 110, "Arrows: the next dish");
        var holder = place.AddChild("both");
        holder.Scale = new(1.8f);
        // The hands are at -23 and 23, which the holder's scale widens to about 41 on each side.
        // ToList matters: the query adds children as it runs, so running it a second time would
        // build two more hands.
        var hands = Enumerable
            .Range(0, 2)
            .Select(i =>
                holder.AddChild($"hand {i}", ProductCarry.Build, new(i * 46 - 23, 0)).GetRequired<ProductCarry>()
            )
            .ToList();
        // Dishes without a picture are left out, so an index into the tray's sprites isn't an
        // index into the stage's dishes. The query runs when it's spread into the array below.
        var dishes = ProductManager
            .instance.GetItems(StageId.Usa)
            .Select(static dish => new ProductCarry.ProductCarryDTO(dish.Id, ProductLooks.OnceLearned(dish)))
            .Where(static dish => dish.pg is not null);
        var tray = place.Add(new Iterate_Products_Test { Products_Carry = hands, sprites = [.. dishes] });
        tray.Show(0);

        place = Place(root, "stars", 430, 110, "Space: a shower");
        SceneObject[] corners = [.. Enumerable.Range(0, 3).Select(i => place.Picture("star", 26, i * 60 - 60, -30))];
        place.Add(new ParticleTest { p_refs = corners, a_ref = place.Picture("gift", 56, 0, 60) });

        var row = root.AddChild("row");
        row.Y = -190;
        row.Display($"They spring up when one comes in", 16, y: -54).Tint = Palette.Butter;
        row.AddChild(
            "gems",
            static gems =>
            {
                // The nine gems are centred on the row, from -360 to 360. Each is 54 wide, which
                // leaves gaps of 36.
                for (var i = 0; i < 9; i++)
                    gems.Picture("gem", 54, i * 90 - 360);
                // Added after the loop, so that its object already has all nine gems as children.
                gems.Add(new test { delayBetweenChildren = .08f });
            }
        );
    }

    static readonly Controller Moods = CreateMoods();

    /// <summary>
    /// Gives each mood a state that can be entered from any other one, as soon as the parameter
    /// "state" equals the mood's place in the list: 0 is "wait-delighted" and 5 is "eat". Moving or
    /// inserting a name therefore changes which number selects which mood.
    /// </summary>
    static Controller CreateMoods()
    {
        var guest = new Controller("moods");
        foreach (
            var (i, mood) in (
                (string[])["wait-delighted", "wait-happy", "wait-neutral", "wait-annoyed", "wait-furious", "eat"]
            ).Index()
        )
            guest.State(mood, Puppets.Motion(mood)).Anywhere().Is("state", i).To(mood);
        return guest;
    }

    /// <summary>
    /// Puts a stand and an animated character on a place. Only the character is enlarged, as the
    /// stand belongs to the place. Returns the character, so that the caller can add the component
    /// that drives it.
    /// </summary>
    static SceneObject Figure(SceneObject place, string character, Controller controller)
    {
        WorkshopBackground.AddStand(place, 110);
        var figure = place.AddChild(character);
        figure.Scale = new(1.3f);
        figure.Add(new Puppet(character));
        figure.Add(new Animator(controller));
        return figure;
    }

    static SceneObject Place(SceneObject root, string name, float x, float y, string hint)
    {
        var place = root.AddChild(name);
        place.Position = new(x, y);
        // Subtracting y cancels the height of the place, so all hints are on one line, 10 below
        // the root's middle: a place at 60 puts its hint at -70, and one at 110 at -120.
        place.Display($"{hint}", 16, y: -10 - y).Tint = Palette.Butter;
        return place;
    }

    /// <summary>Builds two animations for new prizes.</summary>
    internal static void BuildPrizes(SceneObject root)
    {
        root.Display($"B: a prize from each pot", 20, y: -250);
        foreach (var (name, x) in new[] { ("grid", -430f), ("arc", 60f) })
        {
            // The pot and its end are both children of the root, which is also the parent of the
            // prizes. The animations use their positions as local ones, so all three need the same
            // parent.
            var pot = root.AddChild(name);
            pot.Position = new(x, -130);
            pot.Add(new Sprite("interface/shop/kettle"));
            var animator = pot.Add(new Animator(Pot));
            var end = root.AddChild($"{name} end");
            // The grid starts straight above its pot, at (-430, 190). The arc ends 420 further
            // right, at (480, 190).
            end.Position = new(x + (name == "grid" ? 0 : 420), 190);
            if (name == "grid")
                pot.Add(
                    new Demo
                    {
                        prefabUI = static prize => prize.Picture("gem", 70),
                        canvasParent = root,
                        targetPosition = end,
                        anim = animator,
                        offsetX = 80,
                        offsetY = 80,
                    }
                );
            else
            {
                end.Picture("gift", 90);
                pot.Add(
                    new Demo2
                    {
                        objetoPrefab = static prize => prize.Picture("coin", 70),
                        padreInstancia = root,
                        posicionFinal = end,
                    }
                );
            }
        }
    }

    /// <summary>
    /// Demo plays "pot-prod" by name, so the name must stay the same in both places. The pot is
    /// squashed at once, stretched after .2 seconds and back in shape after .4, the size that the
    /// resting state "pot" holds when it follows.
    /// </summary>
    static readonly Controller Pot = new Controller("pot")
        .State("pot", new Clip(0).At(0, wide: 1, high: 1))
        .State(
            "pot-prod",
            new Clip(.4f).At(0, wide: 1.15f, high: .8f).At(.2f, wide: .9f, high: 1.15f).At(.4f, wide: 1, high: 1)
        )
        .Then("pot");

    /// <summary>Builds three filled outlines whose vertices can be dragged.</summary>
    internal static void BuildMeshes(SceneObject root)
    {
        root.Display($"Pull a corner", 20, y: -250);
        Outline(
            root,
            new(-350, 0),
            "#F0564A",
            [new(-110, -110), new(110, -110), new(110, -20), new(-10, -20), new(-10, 110), new(-110, 110)]
        );
        Outline(root, new(0, 0), "#5BB8F0", [new(0, 120), new(110, -110), new(0, -40), new(-110, -110)]);
        // A star with five points: ten vertices in steps of 36 degrees, clockwise from the top,
        // with radii of 125 and 55 in turn. Vertex 0 is (0, 125), and vertex 5, opposite, is (0,
        // -55).
        Outline(
            root,
            new(350, 0),
            "#63BB46",
            [
                .. Enumerable
                    .Range(0, 10)
                    .Select(static i =>
                        new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)) * (i % 2 == 0 ? 125 : 55)
                    ),
            ]
        );
    }

    /// <summary>
    /// The handlers of all corners share the array and write to it while the scene lives, so the
    /// caller must pass one that nothing else uses. The points are relative to the shape's
    /// position.
    /// </summary>
    static void Outline(SceneObject root, Vector2 at, string colour, Vector2[] points)
    {
        var shape = root.AddChild("outline");
        shape.Position = at;
        var outline = shape.Add(new PolygonCollider { Points = points });
        var filling = shape.Add(new PolToMesh { Tint = Color.Hex(colour) });
        for (var i = 0; i < points.Length; i++)
        {
            var corner = shape.Picture(Pieces.Kit + "knob", 26, points[i].X, points[i].Y);
            // A for loop has a single variable for all its rounds. Without this copy, each handler
            // would see its final value, points.Length, and fail with an index out of range.
            var index = i;
            corner.Name = $"corner {i}";
            corner.Add(new Touchable { Cursor = Cursor.Hand }).Dragged += () =>
            {
                // The pointer is converted to the shape's own space, because the corners and the
                // points are measured from there.
                corner.Position = shape.ToLocal(Pointer.Position);
                points[index] = corner.Position;
                // Hands over a new array, which later drags don't write to. The collider gets it
                // before Reshape, which takes no points as arguments.
                outline.Points = [.. points];
                filling.Reshape();
            };
        }
    }
}
