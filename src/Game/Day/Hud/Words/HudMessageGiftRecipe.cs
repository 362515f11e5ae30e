namespace Kettlorum.Game.Day;

/// <summary>
/// Presents the gift of the day: a dish or a machine, its name, and the steps of the recipe. The day doesn't start
/// until the player has closed the window.
/// </summary>
public sealed partial class HudMessageGiftRecipe : Component
{
    const string NoProduct = "None";
    const string NoSpot = "MacNone";
    const float MaxPictureHeight = 325;
    const float StepHeight = 150;
    const float FadeSeconds = .3f;

    /// <summary>The gap between two steps of the recipe.</summary>
    internal const float StepGap = 14;

    /// <summary>
    /// Smaller pictures are enlarged to this height. They are drawn in the size that they have in the cafe,
    /// which is too small here.
    /// </summary>
    const float MinPictureHeight = 230;

    /// <summary>Smaller pictures of steps are enlarged to this height.</summary>
    const float MinStepHeight = 100;

    /// <summary>The arrow between two steps.</summary>
    public required Picture sprite_arrow;

    /// <summary>The equals sign before the finished dish.</summary>
    public required Picture sprite_equals;

    /// <summary>The template of a step, or null for a plain picture.</summary>
    public Template? fab_recipe_img;

    public required BitmapPlacer rt_title;

    /// <summary>The rays behind the gift.</summary>
    public required SceneObject rt_flash;

    /// <summary>More rays behind the gift, which turn the other way.</summary>
    public required SceneObject rt_flash2;

    public required Sprite img_item;
    public required SceneObject glow;
    public required IReadOnlyList<Sprite> glows;

    /// <summary>The row with the steps.</summary>
    public required SceneObject rt_box_recipe;

    public required Group cg;
    public required Group cg_name;
    public required SceneObject btn_exit;
    public required Label txt_name;

    /// <summary>Particles that start when the gift appears, or null for none.</summary>
    public SceneObject? particle_reveal;

    /// <summary>The pictures of the steps, with the arrows and the equals sign between them, in order.</summary>
    readonly List<Sprite> repice_icons = [];

    /// <summary>The id of the dish that the steps lead to.</summary>
    public string last_product { get; private set; } = NoProduct;

    protected override void Created()
    {
        GetGiftLevel(out _, out var gift_spot);
        rt_title.place_name = gift_spot == NoSpot ? "new-recipe" : "you-have-a-gift";
    }

    protected override void Started()
    {
        GetGiftLevel(out var gift_product, out var gift_spot);
        Present(gift_product, gift_spot);
        Animate();
    }

    /// <summary>Gets the gift of the day. If there is none, the values are "None" and "MacNone".</summary>
    public static void GetGiftLevel(out string gift_product, out string gift_spot) =>
        (gift_spot, gift_product) = DayGift.OfToday;

    /// <summary>Shows a gift. If there is no recipe for it, only its picture and its name are shown.</summary>
    public void Present(string g_product, string g_spot)
    {
        var chart = ProductChartManager.instance;
        var branch =
            g_product != NoProduct ? chart.GetBranchByProduct(g_product)
            : g_spot != NoSpot ? chart.GetBranchByMachine(g_spot)
            : null;
        last_product = branch?.LastProduct ?? g_product;
        if (ProductManager.instance.GetItem(last_product) is { } learned)
            SocialManager.instance.LastLernedRecipeLoc = learned.name_identifier;
        if (branch is not null)
            UseLessonRecipe(branch);
        txt_name.Text = NameOf(g_product, g_spot);
        PresentGiftIco(
            g_spot == NoSpot
                ? DLCManager.instance.GetProductIco(last_product)?.ico_gift
                : DLCManager.instance.GetSpotIco(g_spot)?.ico_gift
        );
        if (branch is not null)
            ShowSteps(branch);
    }

    static string NameOf(string product, string spot)
    {
        var identifier =
            spot != NoSpot
                ? SpotManager.instance.GetItem(spot)?.name_identifier
                : ProductManager.instance.GetItem(product)?.name_identifier;
        return string.IsNullOrEmpty(identifier) ? "" : LocalizationManager.instance.GetText(identifier);
    }

    /// <summary>
    /// If a lesson teaches another way to make the dish, changes the recipe to that way for the whole day.
    /// </summary>
    static void UseLessonRecipe(ProductChartManager.ProductBranch branch)
    {
        if (GetRecipesTuto().GetValueOrDefault(branch.LastProduct) is { } lessonRecipe)
        {
            branch.products = [.. lessonRecipe.products];
            branch.machines = [.. lessonRecipe.machines];
        }
    }

    /// <summary>The recipes that the lessons of this cafe teach, by dish.</summary>
    public static Dictionary<string, ProductChartManager.ProductBranch> GetRecipesTuto()
    {
        var recipes = new Dictionary<string, ProductChartManager.ProductBranch>();
        foreach (var lesson in TutorialManager.Current?.FindTutooGroup(LevelManager.instance.stage)?.tutoos ?? [])
            if (SceneObject.BuildDetached("lesson", lesson.fab_tuto_level).Get<TutoLevelRecipe>() is { } recipe)
                recipes[recipe.RecipeId] = new()
                {
                    machines = [.. recipe.steps.Select(static step => step.SpotId)],
                    products = [recipe.RecipeId],
                };
        return recipes;
    }

    void ShowSteps(ProductChartManager.ProductBranch branch)
    {
        for (var i = 0; i < branch.machines.Count; i++)
        {
            if (SpotManager.instance.GetItem(branch.machines[i]) is { hideInRecetario: true })
                continue;
            var ico = DLCManager.instance.GetSpotIco(branch.machines[i]);
            CreateIco(ico?.ico_gift, ico?.ico_recipe);
            CreateSign(i == branch.machines.Count - 1 ? sprite_equals : sprite_arrow);
        }
        CreateIco(DLCManager.instance.GetProductIco(last_product)?.ico_gift, null);
        StayClearOfExit();
    }

    /// <summary>
    /// Keeps the steps clear of the close button. Some dishes have seven steps, so a long row moves to the left and, if
    /// that isn't enough, shrinks.
    /// </summary>
    void StayClearOfExit()
    {
        const float Edge = 32,
            Gap = 24;
        var exit = Edge + btn_exit.Size.X + Gap;
        var width = repice_icons.Sum(static step => step.Object.Size.X + StepGap) - StepGap;
        var scale = Math.Min(1, (View.Size.X - exit - Edge) / width);
        rt_box_recipe.Scale = new(scale);
        rt_box_recipe.X = Math.Min(0, View.Size.X / 2 - exit - width * scale / 2);
    }

    public void PresentGiftIco(Picture? ico_gift)
    {
        if (ico_gift is null)
            return;
        foreach (var image in (ReadOnlySpan<Sprite>)[img_item, .. glows])
        {
            image.Object.Active = true;
            image.Picture = ico_gift;
            var size = EnlargedSize(ico_gift, MinPictureHeight);
            image.Object.Size = size with { Y = Math.Min(size.Y, MaxPictureHeight) };
        }
    }

    public Sprite CreateIco(Picture? ico_gift, Picture? ico_recipe)
    {
        var picture = ico_recipe ?? ico_gift;
        // Pictures that are wider than they are tall are made a little smaller. Otherwise they would push their
        // neighbours away.
        var size = picture is null ? default : EnlargedSize(picture, MinStepHeight);
        var width = picture is null ? 0 : size.X * Math.Min(StepHeight / size.Y, size.X > size.Y ? .85f : 1);
        return Step(picture, new(width, StepHeight));
    }

    static Vector2 EnlargedSize(Picture picture, float minHeight) =>
        picture.Size * Math.Max(1, minHeight / picture.Size.Y);

    public Sprite CreateSign(Picture sprite) => Step(sprite, sprite.Size);

    Sprite Step(Picture? picture, Vector2 size)
    {
        var step = rt_box_recipe.AddChild(
            $"step{repice_icons.Count}",
            fab_recipe_img ?? (static step => step.Add(new Sprite(Pictures.Plain)))
        );
        step.Size = size;
        step.Scale = default;
        var image = step.GetRequired<Sprite>();
        image.IsOn = picture is not null;
        image.Picture = picture ?? image.Picture;
        repice_icons.Add(image);
        return image;
    }

    public void OnClick(string id)
    {
        if (id == "close")
            Hide();
    }

    public void Hide()
    {
        if (!cg.Interactable)
            return;
        cg.Interactable = false;
        SoundManager.instance.PlayFx("ui-click");
        Fade(cg, 0).Then(OnHide);
    }

    public void OnHide()
    {
        GenericLogic.instance.OnHideGift();
        Object.Destroy();
    }

    static Tween Fade(Group group, float opacity) => group.FadeTo(opacity, FadeSeconds).WithEase(Ease.Linear);
}
