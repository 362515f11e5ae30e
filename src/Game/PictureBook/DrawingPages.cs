/*
 * Registers named test pages in its constructor, each paired with a static method that builds it.
 * Such a method gets a root object, lays a fill or a picture over it, and places sprites, gauges,
 * patches or groups at fixed coordinates, so that variants of one feature stand side by side. Put
 * makes a child object and returns it for further changes, and Nine builds on Put for patches that
 * need a size. The pages share only a few colours. Once a page is built, only Spin changes it, by
 * turning the sprites of Crowd.
 */
namespace Kettlorum.Game.PictureBook;

/// <summary>Shows what the engine can draw. Look at these pages after changing how it draws.</summary>
sealed class DrawingPages : Pages
{
    static readonly Color Sky = Color.Hex("#9AD3F2");
    /// <summary>
    /// Inks uses it as an opaque overlay and Lesson at .7 opacity as its darkness, so a change here
    /// alters both pages.
    /// </summary>
    static readonly Color Indigo = Color.Hex("#2C1E50");

    public DrawingPages()
    {
        Page("drawing-looks", Looks);
        Page("drawing-fills", Fills);
        Page("drawing-nine", NinePatches);
        Page("drawing-ink", Inks);
        Page("drawing-masks", Masks);
        Page("drawing-lesson", Lesson);
        Page("drawing-crowd", Crowd, seconds: 1);
    }

    static void Looks(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#FFE9C4")));
        string[] states = ["idle", "producing", "ready", "broken"];
        // Columns are states, 110 apart, and rows are levels, 190 apart: level 1 lies at y = 140,
        // level 2 at -50 and level 3 at -240.
        for (var level = 1; level <= 3; level++)
        for (var i = 0; i < states.Length; i++)
            Put(root, -480 + i * 110, 330 - level * 190, new Sprite("furniture/mac-coffee-usa", new(states[i], level)));
        string[] dishes = ["coffee", "taco", "fries", "burger", "sushi", "waffle"];
        for (var i = 0; i < dishes.Length; i++)
        {
            Put(root, 20 + i * 60, 240, new Sprite("food/" + dishes[i]));
            Put(root, 20 + i * 60, 170, new Sprite("food/" + dishes[i], new() { Burnt = true }));
            Put(root, 20 + i * 60, 90, new Sprite("food/" + dishes[i])).Scale = new(1.8f);
            Put(root, 20 + i * 60, 30, new Sprite("food/" + dishes[i])).Scale = new(.4f);
        }
        string[] hair = ["#8A4B32", "#DB6A3A", "#FFD66B", "#4B3A66"];
        for (var i = 0; i < hair.Length; i++)
        {
            // The head, the hair and the pivot mark share one object, so they line up only if
            // their pictures are placed correctly around its origin. Put can't do this, as it
            // makes a new object for every part.
            var person = root.AddChild("person", static _ => { }, new(60 + i * 110, -160));
            person.Add(new Sprite(Pictures.Part("people/base", "head")));
            person.Add(new Sprite(Pictures.Part("people/hair-tuft", "hair", "hair:" + hair[i])));
            // A square of 4 units marks the origin of the person. Add returns the component, so
            // the size is set through its Object.
            person.AddChild("pivot").Add(new Fill(Color.Hex("#F0564A"))).Object.Size = new(4);
        }
        Put(root, 500, -160, new Sprite(Pictures.Part("people/hair-tuft", "back-hair")));
    }

    static void Fills(SceneObject root)
    {
        root.Add(new Fill(Sky));
        var row = 0;
        // Every FillFrom value gets a row, 72 below the last, so a new value shows up without a
        // change here. The nine columns go from empty to full in eighths: i = 4 gives 4 / 8f = .5,
        // and the f keeps the division from being a whole-number one.
        foreach (var from in Enum.GetValues<FillFrom>())
        {
            for (var i = 0; i <= 8; i++)
                Put(
                    root,
                    -480 + i * 74,
                    260 - row * 72,
                    new FilledSprite("interface/icons/clock", from) { Fraction = i / 8f }
                );
            row++;
        }
        for (var i = 0; i <= 4; i++)
        {
            Put(root, 220 + i * 74, 250, new Gauge("mark/order-1") { Fraction = i / 4f });
            Put(root, 220 + i * 74, 180, new Gauge("mark/timer") { Fraction = i / 4f });
            Put(root, 220 + i * 74, 110, new Gauge("mark/order-2") { Fraction = i / 4f });
            Put(root, 220 + i * 74, 20, new Gauge("interface/icons/power-fast-button") { Fraction = i / 4f }).Size =
                new(72, 76);
        }
        Put(root, 300, -120, new Fill(Color.Hex("#F0564A"))).Size = new(120, 60);
        // Pen has its coordinates written into Draw, so its object stays at zero.
        Put(root, 0, 0, new Pen());
        // Has the size and height on the page of the solid box to its left, so that the tilt and
        // the half opacity can be compared with it.
        var tilted = Put(root, 460, -120, new Fill(Color.Hex("#F0564A").Fade(.5f)));
        tilted.Size = new(120, 60);
        tilted.Rotation = 20;
    }

    /// <summary>Draws lines in all directions, each thicker than the one before.</summary>
    sealed class Pen : Drawn
    {
        protected override void Draw(Painter painter, float opacity)
        {
            for (var i = 0; i < 12; i++)
            {
                // SinCos returns the sine first, hence y before x. Lines are 30 degrees apart: i =
                // 3 gives sine 1 and cosine 0, so that line runs from (100, -240) to (100, -180)
                // with a thickness of 4.
                var (y, x) = MathF.SinCos(i * MathF.PI / 6);
                painter.Line(new(100, -240), new(100 + x * 60, -240 + y * 60), 1 + i, Color.Hex("#3E2340"));
            }
        }
    }

    static void NinePatches(SceneObject root)
    {
        root.Add(new Fill(Sky));
        // This panel spans y from -80 to 300. The next four pieces share its x and lie over it,
        // and the ribbon, from 256 to 324, sticks out above its top edge.
        Nine(root, "panel", -410, 110, 290, 380);
        Nine(root, "ribbon", -410, 290, 260, 68);
        Nine(root, "row", -410, 150, 220, 46);
        Nine(root, "row-active", -410, 80, 220, 72);
        Nine(root, "well", -410, 0, 200, 60);
        float[] heights = [96, 80, 62, 48, 30];
        var y = 270f;
        foreach (var height in heights)
        {
            Nine(root, "button-green", -150, y, 180, height);
            Nine(root, "button-yellow-pressed", 40, y, 150, height);
            Nine(root, "button-red-disabled", 180, y, 100, height);
            // Steps down by the height of the row just drawn, so shorter buttons sit closer
            // together: y goes 270, 162, 70, -4, -64.
            y -= height + 12;
        }
        float[] widths = [220, 120, 60, 34, 16];
        for (var i = 0; i < widths.Length; i++)
        {
            Nine(root, "bar", 400, 280 - i * 44, 230, 32);
            // Positions are centres, so half the width is added to keep the left edge at 400 - 110
            // = 290. A width of 16 gives a centre of 298, and the full 220 gives 400, the centre
            // of the bar behind it.
            Nine(root, "bar-mint", 400 - 110 + widths[i] / 2, 281 - i * 44, widths[i], 21);
        }
        Nine(root, "currency", 400, 50, 142, 44);
        Nine(root, "timer", 400, -10, 148, 52);
        Nine(root, "speech", 380, -110, 210, 116);
        Nine(root, "tooltip", 380, -220, 190, 80);
        Nine(root, "panel", 0, -190, 460, 130);
        Nine(root, "plate", -410, -140, 120, 40);
        Nine(root, "tab", -470, -220, 112, 72);
        Nine(root, "tab-active", -350, -220, 112, 72);
    }

    static void Inks(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#7B6AA8")));
        string[] names = ["food/taco", "interface/icons/gift", "furniture/mac-coffee-usa", "interface/kit/star-big"];
        // A row shows one picture and a column one effect, with the untouched picture in the first
        // column for comparison. Keep the order of the columns the same for all pictures.
        for (var i = 0; i < names.Length; i++)
        {
            var y = 220 - i * 150;
            Put(root, -480, y, new Sprite(names[i]));
            Put(root, -360, y, new Sprite(names[i]) { Grey = 1 });
            Put(root, -240, y, new Sprite(names[i]) { Overlay = Color.White.Fade(.6f) });
            Put(root, -120, y, new Sprite(names[i]) { Overlay = Indigo });
            Put(root, 0, y, new Sprite(names[i]) { Tint = Color.Hex("#FF9CBD") });
            Put(root, 120, y, new Sprite(names[i]) { Tint = Color.White.Fade(.4f) });
            Put(root, 240, y, new Sprite(names[i]) { Glow = true });
            Put(root, 360, y, new Sprite(names[i]) { Grey = .67f, Overlay = Color.Hex("#8A75B5").Fade(.48f) });
            Put(root, 480, y, new Sprite(names[i]) { Flip = true }).Rotation = 30;
        }
    }

    static void Masks(SceneObject root)
    {
        root.Add(new Fill(Sky));
        var cloud = Pictures.Get("interface/map/cloud");
        Coast(root, -380, 150, new ClipGroup());
        Coast(root, 0, 150, new MaskGroup(radius: 40));
        Coast(root, 380, 150, new MaskGroup(Pictures.Get("interface/icons/heart")));
        Coast(root, -380, -150, new FadeGroup { Opacity = .5f });
        // Here the opacity comes from a second component on the same window, while the FadeGroup
        // before it carries its own. Both windows are set to .5, so they can be compared.
        Coast(root, 0, -150, new SortGroup()).Add(new Group { Opacity = .5f });
        Coast(root, 380, -150, new MaskGroup(cloud));

        // Builds the same window for whichever group it is given, so any difference between the
        // windows comes from the group. It returns the window, which lets a caller add another
        // component.
        static SceneObject Coast(SceneObject root, float x, float y, SortGroup group)
        {
            var window = root.AddChild("window", static _ => { }, new(x, y));
            window.Size = new(320, 240);
            window.Add(group);
            // At 500 by 300 the picture reaches 90 past the window on the left and right and 30
            // above and below, which shows whether the group cuts it off.
            Put(window, 0, 0, new Sprite("interface/map/coast") { Stretch = true }).Size = new(500, 300);
            Put(window, -90, 0, new Sprite("interface/kit/star-big"));
            Put(window, -30, 0, new Sprite("interface/kit/star-big"));
            Put(window, 120, 90, new Sprite("interface/icons/gift")).Scale = new(2);
            return window;
        }
    }

    static void Lesson(SceneObject root)
    {
        Put(root, 0, 0, new Sprite("interface/map/room"));
        var machine = Put(root, 200, 40, new Sprite("furniture/mac-coffee-usa"));
        // The two round holes have a radius of half their side. Their centres are about 81 apart,
        // less than 60 + 36, the second radius being scaled by .6, so they overlap and show how
        // holes merge.
        root.AddChild("darkness")
            .Add(
                new Darkness(Indigo.Fade(.7f))
                {
                    Holes =
                    {
                        new()
                        {
                            // Ties the hole to the machine, which stands at (200, 40), so the
                            // small position below reads as an offset from it and not as a place
                            // on the page.
                            Over = machine,
                            Position = new(0, 20),
                            Size = new(150, 190),
                        },
                        new()
                        {
                            Position = new(-200, 100),
                            Size = new(120, 120),
                            Radius = 60,
                        },
                        new()
                        {
                            Position = new(-130, 60),
                            Size = new(120, 120),
                            Radius = 60,
                            Scale = .6f,
                        },
                    },
                }
            );
    }

    /// <summary>Fills the screen with as many moving sprites as a busy day has.</summary>
    static void Crowd(SceneObject root)
    {
        Put(root, 0, 0, new Sprite("interface/map/room"));
        string[] names =
        [
            "food/taco",
            "food/coffee",
            "food/burger",
            "interface/icons/coin",
            "mark/order-1",
            "furniture/mac-coffee-usa",
        ];
        // The remainders scatter the sprites without random numbers, so the page looks the same on
        // every run. x stays within -550 to 549 and y within -300 to 299; i = 1 gives (-153, -89).
        // The pair repeats only after 6600 sprites, so no two of these share a place.
        for (var i = 0; i < 1500; i++)
            Put(root, (i * 397 % 1100) - 550, (i * 211 % 600) - 300, new Sprite(names[i % names.Length]))
                .Add(new Spin(i));
    }

    sealed class Spin(int start) : Component
    {
        /// <summary>
        /// The angle is worked out anew from the clock and not added up, so it doesn't depend on
        /// how often Step runs. The start value keeps neighbours one degree apart.
        /// </summary>
        protected override void Step() => Object.Rotation = start + (float)Time.Now * 90;
    }

    /// <summary>
    /// Names the child after the type of its part, so siblings often share a name. The position is
    /// set before the part is added; size, scale and rotation are left to the caller through the
    /// returned object.
    /// </summary>
    static SceneObject Put(SceneObject root, float x, float y, Component part)
    {
        var child = root.AddChild(part.GetType().Name);
        child.Position = new(x, y);
        child.Add(part);
        return child;
    }

    static void Nine(SceneObject root, string name, float x, float y, float width, float height) =>
        Put(root, x, y, new NineSprite("interface/kit/" + name)).Size = new(width, height);
}
