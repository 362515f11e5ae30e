/*
 * Puts together the suit viewer from a stage, a catalogue and two buttons. Build gives viewAdmin
 * the BuildRows template, BuildCatalogue fills fields of ui_tween with the panel and its two
 * lists, and FirstSuit makes the first selection once it starts. BuildRows only lays out markers;
 * each SetaniAdmin places its characters when it starts, through the SetAdminPrefabs on the same
 * root.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>Shows a catalogue of suits, and the selected suit on characters that play all animations.</summary>
static class CharacterBench
{
    const float Small = .56f;
    const float Step = 128;

    internal static void Build(SceneObject root)
    {
        root.AddChild("stage").Add(new viewAdmin { _setAdmin = BuildRows });
        var ui = root.Add(new ui_tween());
        BuildCatalogue(root, ui);
        root.Box()
            .Button(
                $"Suits",
                () =>
                {
                    ui.OpenSelect();
                    ui.OpenShop(1);
                },
                height: 52
            )
            .Named("suits")
            .Anchor(right: 150, top: 14)
            .Round("girl", ui._outfitThumbs, Tone.Yellow, 52)
            .Named("other")
            .Anchor(right: 86, top: 14);
        root.Add<FirstSuit>();
    }

    static void BuildCatalogue(SceneObject root, ui_tween ui)
    {
        var right = root.AddChild("right");
        right.X = 336;
        ui.panel_select = right.AddChild("catalogue");
        ui.cg = ui.panel_select.Add<Group>();
        Panel
            .Build(ui.panel_select, 400, 500, new(0, -36))
            .Close(ui.CloseSelectCountry)
            .Piece("girls", 336, 420, list => Fill(list, OutfitManager.OutfitId.Suits_Girl))
            .Get(out ui.thumbs_girl)
            .Piece("boys", 336, 420, list => Fill(list, OutfitManager.OutfitId.Suits_Boy))
            .Get(out ui.thumbs_boy);
        // The boys' list is the one left visible, which fits the male suit that FirstSuit selects.
        ui.thumbs_girl.Active = false;
        ui.change = true;
    }

    static void Fill(SceneObject list, OutfitManager.OutfitId kind) =>
        new Box(list, 336).List(
            420,
            content =>
                content.Grid(
                    2,
                    CatalogCell.Width,
                    CatalogCell.Height,
                    cells =>
                    {
                        // If there is no item of this kind, the list stays empty instead of
                        // failing.
                        foreach (var suit in OutfitManager.instance.GetItem(kind)?.collection ?? [])
                            cells.Piece(
                                suit.name,
                                CatalogCell.Width,
                                CatalogCell.Height,
                                cell => cell.Add(new btn_admin(suit))
                            );
                    }
                )
        );

    /// <summary>
    /// Builds five lines of characters: two with dances, one with walking, one with running, and one with everything
    /// else.
    /// </summary>
    static void BuildRows(SceneObject root)
    {
        // Row works in units before this scale: its left edge of -880 ends up at about -493 in the
        // parent, and a Step of 128 becomes about 72.
        root.Scale = new(Small);
        // InstancerAdmin spaces front rows by these distances, but leaves the markers of back rows
        // where Row put them. They have to equal Step, or the two kinds of row would be spaced
        // differently. The body templates must be set before the rows start, because a row without
        // them places no characters.
        root.Add(
            new SetAdminPrefabs
            {
                distance_win = Step,
                distance_walk = Step,
                distance_run = Step,
                distance_idle = Step,
                distance_skill = Step,
            }
        );
        Row(root, "victory", 0, 4, new() { victory = true, anis = 23 }, wraps: 12);
        Row(root, "walk", 0, 2, new() { walk = true, anis = 5 });
        Row(
            root,
            "walk_back",
            6,
            2,
            new()
            {
                walk = true,
                back = true,
                anis = 5,
            }
        );
        Row(root, "run", 0, 1, new() { run = true, anis = 5 });
        Row(
            root,
            "run_back",
            6,
            1,
            new()
            {
                run = true,
                back = true,
                anis = 5,
            }
        );
        // The index is used as the idle number, and 0 selects no idle animation. Five figures
        // therefore show standing still and the four idles.
        Row(root, "idles", 0, 0, new() { idles = true, anis = 5 });
        // The bottom line is shared without gaps: idles take columns 0 to 4, their back views 5
        // and 6, skills 7 and 8, then 9 and 10 one figure each. A longer row means moving those to
        // its right.
        Row(
            root,
            "idles_back",
            5,
            0,
            new()
            {
                idles = true,
                back = true,
                anis = 2,
            }
        );
        Row(root, "skill", 7, 0, new() { skill = true, anis = 2 });
        Row(root, "perder", 9, 0, new() { perder = true, anis = 1 });
        Row(root, "greet", 10, 0, new() { greet = true, anis = 1 });
    }

    /// <param name="root">The parent of all rows.</param>
    /// <param name="column">The column of the row's first character.</param>
    /// <param name="line">The line of the row, counted from the bottom.</param>
    /// <param name="figures">What the characters in the row do.</param>
    /// <param name="wraps">How many characters stand side by side. The others continue in the line below.</param>
    static void Row(SceneObject root, string name, int column, int line, SetaniAdmin figures, int wraps = int.MaxValue)
    {
        const float Line = 188;
        var row = root.AddChild(name);
        row.Position = new(-880 + column * Step, -490 + line * Line);
        figures.pos =
        [
            .. Enumerable
                .Range(0, figures.anis + 1)
                .Select(i =>
                {
                    var marker = row.AddChild($"marker {i}");
                    // With a wrap of 12, marker 12 is at (0, -188) and marker 13 at (128, -188).
                    // InstancerAdmin keeps this Y for dances, but sets it to 0 in front rows of
                    // walk, run, idles and skill, so a wrap would be lost there.
                    marker.Position = new(i % wraps * Step, -(i / wraps) * Line);
                    return marker;
                }),
        ];
        row.Add(figures);
    }

    /// <summary>Selects the default suit when the tool opens, so that it isn't empty.</summary>
    sealed class FirstSuit : Component
    {
        protected override void Started() =>
            viewAdmin.instance.btn_select_admin(OutfitManager.DefaultSuitName(GenderId.Male));
    }
}
