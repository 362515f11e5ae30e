namespace Kettlorum.Game.Shop;

public sealed partial class CupboardRecipeItem
{
    const float Height = 96;
    const float ActionsWidth = 390;

    readonly List<CupboardIngredientItem> ingredientItems = [];

    SceneObject details_stock = null!;
    SceneObject chachin_start = null!;
    SceneObject btn_free_upgrade = null!;
    SceneObject btn_free_upgrade_free = null!;
    SceneObject ready_btn_collect = null!;
    Particles details_stock_particles = null!;
    Group free_cont = null!;
    Group busy_cont = null!;
    Group ready_cont = null!;
    Bar busy_time_left_fill = null!;
    Label details_stock_txt = null!;
    Label free_upgrade_price_txt = null!;
    Label free_quant_to_cook_txt = null!;
    Label busy_cook_progress_txt = null!;
    Label busy_time_left_txt = null!;
    Label busy_speed_price_txt = null!;
    Label ready_cook_stock_txt = null!;

    internal static CupboardRecipeItem Build(SceneObject list, CupboardRecipes panel, ProductDTO product)
    {
        var row = list.AddChild(product.Id);
        row.Size = new(list.Size.X, Height);
        var item = row.Add(new CupboardRecipeItem());
        item.Init(panel, product);
        return item;
    }

    void Init(CupboardRecipes panel, ProductDTO product)
    {
        parent_window = panel;
        this.product = product;
        Object.Nine("row", Object.Size.X, Height);
        ShowDetails(-Object.Size.X / 2);
        var actions = Object.AddChild("actions");
        actions.X = (Object.Size.X - ActionsWidth) / 2 - 12;
        free_cont = Actions("free", ShowFree);
        busy_cont = Actions("busy", ShowBusy);
        ready_cont = Actions("ready", ShowReady);
        RefreshStock(isPunched: false);
        RefreshStatus();

        Group Actions(string name, Action<SceneObject> fill)
        {
            var place = actions.AddChild(name);
            fill(place);
            return place.Add<Group>();
        }
    }

    /// <summary>Builds the left half: the dish, how many portions there are, and the spices that it needs.</summary>
    void ShowDetails(float left)
    {
        chachin_start = Object.AddChild("dish");
        chachin_start.Position = new(left + 56, 0);
        chachin_start.Size = new(76);
        if (DLCManager.instance.GetProductIco(product.Id) is { } icon)
            chachin_start.Add(new Sprite(icon.ico_gift));
        Object.Read(new(product.name_identifier), 21, left + 108, 20, align: 0).Fit(270);
        for (var i = 0; i < Recipe.ingredients.Count; i++)
            ingredientItems.Add(
                CupboardIngredientItem.BuildSmall(Object, Recipe.ingredients[i].ing_dto, new(left + 126 + i * 76, -18))
            );

        details_stock = Object.AddChild("stock");
        details_stock.X = left + 424;
        details_stock.Size = new(84, 44);
        details_stock.Add<Group>();
        details_stock.Nine("currency", 84, 44);
        details_stock.Picture("star", 38, -34, 1);
        details_stock_txt = details_stock.Display("", 21, 12, 2);
        details_stock_particles = details_stock.Add(
            new Particles
            {
                Faces = [Pictures.Get("interface/icons/star")],
                Size = new(12, 22),
                Life = new(.4f, .8f),
                Speed = new(60, 160),
                Colours = [Color.White, Color.White.Fade(0)],
            }
        );
    }

    void ShowFree(SceneObject place)
    {
        place.Nine("well", 176, 52, -98);
        place
            .Box()
            .Text("", 26)
            .Named("quantity")
            .Get(out free_quant_to_cook_txt)
            .At(-98, 2)
            .Round("less", () => OnClick("free-subQ"), Tone.Lilac, 52)
            .Named("free-subQ")
            .At(-166, 0)
            .Round("more", () => OnClick("free-addQ"), Tone.Lilac, 52)
            .Named("free-addQ")
            .At(-30, 0)
            .Button(
                $"0",
                () => OnClick("free-upgrade"),
                icon: CurrencyIcons.Of(Recipe.CookPrice.currency_id),
                width: 170
            )
            .Named("free-upgrade")
            .At(106, 0)
            .Get(out free_upgrade_price_txt)
            .Get(out btn_free_upgrade)
            .Button("cupboard_free", () => OnClick("free-upgrade"), Tone.Green, width: 170)
            .Named("free-upgrade-free")
            .At(106, 0)
            .Get(out btn_free_upgrade_free);
    }

    void ShowBusy(SceneObject place)
    {
        place.Picture("clock", 40, -176, 14);
        place
            .Box()
            .Bar(1, BarKind.Mint, 168, 28)
            .Get(out busy_time_left_fill)
            .At(-66, 14)
            .Button($"0", () => OnClick("busy-speedup"), icon: "gem", width: 150)
            .Named("busy-speedup")
            .At(116, 0)
            .Get(out busy_speed_price_txt);
        busy_time_left_txt = place.Read("", 19, -150, -18, align: 0);
        busy_cook_progress_txt = place.Read("", 19, 16, -18, align: 1);
    }

    void ShowReady(SceneObject place)
    {
        place.Picture(Pieces.Kit + "check", 44, -120);
        ready_cook_stock_txt = place.Read("", 28, -66, 1);
        place
            .Box()
            .Button("cupboard_collect", () => OnClick("ready-collect"), Tone.Green, width: 200)
            .Named("ready-collect")
            .At(91, 0)
            .Get(out ready_btn_collect);
    }
}
