namespace Kettlorum.Game.Machines;

/// <summary>
/// Creates the resources of a cafe from its table: the map, the models of its spots, and the icons of spots and dishes.
/// </summary>
public static class CafeResources
{
    const int HighestLevel = 3;

    /// <summary>Returns the resources of a cafe, or null if there's no table for it in content/cafes.</summary>
    public static DLCStageResources2? Of(StageId stage) => CafeTable.Of(stage) is { } cafe ? Of(cafe) : null;

    internal static DLCStageResources2 Of(CafeTable cafe)
    {
        var stage = cafe.Stage;
        // The food truck has its own map of days, and no duels.
        var isCafe = CafeList.All.Contains(stage);
        var stock = new DLCStageResources2
        {
            map_tile = new CafeMap(cafe).Build,
            map_tile_vs = isCafe ? new DuelMap(cafe).Build : null,
            background = isCafe ? Pictures.Get($"interface/map/level-{stage}".ToLowerInvariant()) : null,
            spot_spawner = new()
            {
                spots2 =
                [
                    .. cafe.Models.Select(model => new SpotSpawner.SpotSpawnerDTO2(
                        model.Spot,
                        Levels(level => root => Build(root, cafe, model, level))
                    )),
                ],
                extra_spots2 =
                [
                    .. from place in cafe.Places
                    where place.Router
                    select new SpotSpawner.ExtraSpotSpawnerDTO2(
                        place.Spot,
                        [
                            .. Levels(level => root => AttractionModel.BuildRouter(root, cafe.Art("router"), level))
                                .Select(Alone),
                        ]
                    ),
                    .. from extras in (cafe.Extras ?? []).GroupBy(static model => model.Spot)
                    let atAnyLevel = new SpotSpawner.Resources([
                        .. extras.Select(model => (Template)(root => Build(root, cafe, model, HighestLevel))),
                    ])
                    select new SpotSpawner.ExtraSpotSpawnerDTO2(
                        extras.Key,
                        [.. Enumerable.Repeat(atAnyLevel, HighestLevel + 1)]
                    ),
                ],
            },
            shop_thumbs = new() { sprites = [.. cafe.Models.Select(model => Thumbs(cafe, model))] },
            product_ico_spawner = new() { arr_product_ico = [.. ProductManager.instance.GetItems(stage).Select(Icon)] },
            spot_ico_spawner = new() { arr_spot_ico = [.. cafe.Models.Select(model => Icon(cafe, model))] },
        };
        stock.Init();
        return stock;
    }

    static void Build(SceneObject root, CafeTable cafe, CafeTable.Model model, int level)
    {
        if (model.Play is { } play)
            AttractionModel.BuildArcade(root, cafe.Art(model.Picture), model, play);
        else if (model.Seat)
            AttractionModel.BuildSeat(root, cafe.Art(model.Picture), cafe.Art(model.Picture + "-front"), level);
        else
            MachineModel.Build(root, model, level);
    }

    /// <summary>
    /// Returns one template for each level. The first is null, because at level 0, nothing has been built yet.
    /// </summary>
    static Template?[] Levels(Func<int, Template> build) => [null, .. Enumerable.Range(1, HighestLevel).Select(build)];

    static SpotSpawner.Resources Alone(Template? template) => template is null ? new() : new(template);

    static ProductIcoSpawner.ProductIcoDTO Icon(ProductDTO product) =>
        new(ProductId.None, product.Id, PictureOf(product));

    /// <summary>Returns the picture of a dish as it's served.</summary>
    internal static Picture PictureOf(ProductDTO product) =>
        SceneObject
            .BuildDetached(
                product.Id,
                product.levels[^1].fab_data
                    ?? throw new InvalidDataException(
                        $"The dish '{product.Id}' has no model at its highest level, so it can't have an icon."
                    )
            )
            .GetRequired<Sprite>()
            .Picture;

    /// <summary>
    /// Returns the pictures of a spot for the shop, one for each level. At level 0, the spot already looks as it will
    /// at level 1.
    /// </summary>
    static SpriteDictLevels.SpriteDictLevelsDTO Thumbs(CafeTable cafe, CafeTable.Model model) =>
        new(
            model.Spot,
            [
                .. Enumerable
                    .Range(0, HighestLevel + 1)
                    .Select(level => Pictures.Get(cafe.Art(model.Picture), new(Level: Math.Max(1, level)))),
            ]
        );

    static SpotIcoSpawner.SpotIcoDTO Icon(CafeTable cafe, CafeTable.Model model)
    {
        var picture = Pictures.Get(cafe.Art(model.Picture), new(Level: 1));
        return new(SpotId.MacNone, model.Spot, picture, picture);
    }
}
