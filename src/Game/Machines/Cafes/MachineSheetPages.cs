namespace Kettlorum.Game.Machines;

/// <summary>
/// Pages of the picture book, for developers. They list all dishes of a cafe with their machines. Each row shows a
/// dish, its icon in the recipe book, and its machine at three levels. A machine is shown idle, working, done and
/// broken. A tray is shown with no portion, one, two, and full.
/// </summary>
sealed class MachineSheetPages : Pages
{
    const int Rows = 20;
    const int Columns = 2;
    const int Levels = 3;
    const float Height = 63;
    const float Width = 552;
    const float DishWidth = 36;
    const float FaceWidth = 39;
    const float Scale = .46f;

    static readonly string[] states = ["idle", "producing", "ready", "broken"];

    public MachineSheetPages()
    {
        foreach (var cafe in CafeTable.All)
            Sheet($"{cafe.Stage}", () => cafe);
        for (var page = 0; page < 2; page++)
        {
            var first = page * Rows;
            Sheet($"truck-{page + 1}", static () => Content.Table<CafeTable>("foodtruck/floor.json"), first);
        }
    }

    void Sheet(string name, Func<CafeTable> find, int first = 0) =>
        Page(
            $"machines-{name}".ToLowerInvariant(),
            () =>
            {
                Opening.SetLayers();
                Managers.Build();
                var cafe = find();
                DLCManager.instance.dlc_res = CafeResources.Of(cafe);
                SceneObject.Build(
                    "sheet",
                    sheet =>
                    {
                        sheet.Add(new Fill(Palette.Haze));
                        foreach (
                            var (i, (model, dish)) in cafe.Models.SelectMany(DishesOf).Skip(first).Take(Rows).Index()
                        )
                            sheet.AddChild(
                                dish.Id,
                                row => Build(row, model, dish),
                                new(Width * (i % Columns - 1), Height * (Rows / Columns / 2f - .5f - i / Columns))
                            );
                    }
                );
            }
        );

    static IEnumerable<(CafeTable.Model Model, ProductDTO Dish)> DishesOf(CafeTable.Model model) =>
        from made in SpotManager.instance.GetItem(model.Spot)?.fab_data?.Get<MachineSpotData>()?.production ?? []
        where !made.is_grab_and_serve
        select (
            model,
            ProductManager.instance.GetItem(made.Output)
                ?? throw new InvalidDataException(
                    $"spots: '{model.Spot}' makes '{made.Output}', but there is no such dish."
                )
        );

    static void Build(SceneObject row, CafeTable.Model model, ProductDTO dish)
    {
        var held =
            ProductLooks.OnceLearned(dish)?.GetSprite(OmniPlayer.Human)
            ?? throw new InvalidDataException($"The dish '{dish.Id}' has no picture.");
        var x = DishWidth / 2;
        Show("held", held);
        Show("recipe", DLCManager.instance.GetProductIco(dish.Id)?.ico_gift ?? Pictures.Plain);
        for (var level = 1; level <= Levels; level++)
            foreach (var (i, state) in states.Index())
            {
                var look = new Look(Level: level, Dish: Path.GetFileName(held.Name));
                var machine = row.AddChild($"{state} {level}");
                machine.Position = new(x, 9 - Height / 2);
                machine.Scale = new(Scale);
                var face = machine.AddChild("face");
                face.Position = FloorShapes.FarCorner(FloorPiece.TwoByTwo);
                face.Add(new Sprite(model.Picture, model.Rack ? look with { Stock = i } : look with { State = state }));
                x += FaceWidth;
            }

        void Show(string name, Picture picture)
        {
            var part = row.AddChild(name);
            part.X = x;
            // For a dish that is never carried, this is the picture of its machine, which has to be scaled down to fit.
            part.Scale = new(Math.Min(1, DishWidth / picture.Size.X));
            part.Add(new Sprite(picture));
            x += DishWidth;
        }
    }
}
