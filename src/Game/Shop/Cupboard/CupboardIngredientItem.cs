namespace Kettlorum.Game.Shop;

/// <summary>
/// A spice, and how much of it the player has. In the cupboard, they can tap it to read its name and a description.
/// </summary>
public sealed class CupboardIngredientItem : Component
{
    internal const float CellWidth = 96;
    internal const float CellHeight = 78;
    const float TooltipWidth = 290;

    /// <summary>
    /// How long the tooltip stays before it fades out. To get seconds, divide this by <see cref="tooltip_fade_speed"/>:
    /// 3.5 seconds are enough to read a line.
    /// </summary>
    public float tooltip_hold_time = 7;

    /// <summary>How fast the tooltip disappears. A speed of 2 means that it fades out in half a second.</summary>
    public float tooltip_fade_speed = 2;

    IngredientManager.IngredientDTO ingredient = null!;
    Sprite ing_thumb = null!;
    Label ing_stock = null!;

    /// <summary>The tooltip. Null until the player first taps the spice.</summary>
    Group? ing_title_bg;

    Routine? fadeCor;
    int prevStock = -1;

    public bool hasTooltip => ing_title_bg is not null;

    /// <summary>Builds the small version, for the list of spices that a dish needs.</summary>
    internal static CupboardIngredientItem BuildSmall(
        SceneObject parent,
        IngredientManager.IngredientDTO spice,
        Vector2 at
    )
    {
        var place = parent.AddChild(spice.id);
        place.Position = at;
        return place.Add(new CupboardIngredientItem()).Init(spice, 36, 23, 19);
    }

    /// <summary>Builds the version for the list of all spices.</summary>
    internal static CupboardIngredientItem BuildCell(SceneObject parent, IngredientManager.IngredientDTO spice)
    {
        var cell = parent.AddChild(spice.id);
        cell.Size = new(CellWidth, CellHeight);
        var face = cell.AddChild("face");
        face.Nine("row", CellWidth, CellHeight);
        var item = face.Add(new CupboardIngredientItem()).Init(spice, 48, 8, 23);
        item.ing_thumb.Object.X = -20;
        var button = cell.Add<Button>();
        button.Clicked += item.OnClick;
        button.StateChanged += face.ScaleForState;
        return item;
    }

    CupboardIngredientItem Init(IngredientManager.IngredientDTO spice, float iconSize, float textX, float textSize)
    {
        ingredient = spice;
        ing_thumb = Object.Picture($"{Pieces.Icons}spice/{spice.id}", iconSize).GetRequired<Sprite>();
        ing_stock = Object.Read("", textSize, textX, 1, align: 0);
        prevStock = spice.Stock;
        UpdateStock();
        return this;
    }

    /// <summary>Updates the quantity. If it has changed, the spice jumps.</summary>
    public void UpdateStock()
    {
        ing_stock.Text = Numbers.Format(ingredient.Stock);
        ing_thumb.Grey = ingredient.Stock > 0 ? 0 : 1;
        ing_stock.Tint = ingredient.Stock > 0 ? Palette.Espresso : Palette.FadedPlum;
        if (ingredient.Stock != prevStock)
            UIAnimationUtils.SafePunch(Object, new(.25f), .3f);
        prevStock = ingredient.Stock;
    }

    public void OnClick()
    {
        // Two tooltips would cover each other.
        foreach (var spice in Scenes.FindAll<CupboardIngredientItem>())
            spice.HideTooltip();
        ing_title_bg ??= BuildTooltip();
        fadeCor = StartRoutine(FadeAway(ing_title_bg));
        SoundManager.instance.PlayFx("ui-click");
    }

    void HideTooltip()
    {
        fadeCor?.Stop();
        ing_title_bg?.Opacity = 0;
    }

    IEnumerator<object?> FadeAway(Group label)
    {
        for (var a = tooltip_hold_time + 1; a > 0; a -= Time.Delta * tooltip_fade_speed)
        {
            label.Opacity = Math.Min(1, a);
            yield return null;
        }
        label.Opacity = 0;
    }

    /// <summary>Builds the tooltip. It extends towards the middle of the page, so that all of it is visible.</summary>
    Group BuildTooltip()
    {
        var isRight = Object.WorldPosition.X > 0;
        var cloud = Object.AddChild("tooltip");
        cloud.Size = new(TooltipWidth, 0);
        cloud.Pivot = new(isRight ? .86f : .14f, 0);
        cloud.Y = CellHeight / 2 - 12;
        cloud.Add(new SortGroup { SortOrder = 100 });
        var face = cloud.Nine("tooltip", 0, 0).Object;
        face.Add(Anchored.ToAllEdges());
        if (isRight)
            face.Scale = new(-1, 1);
        cloud.Add(
            new ColumnLayout
            {
                Spacing = 4,
                Padding = new(Left: 16, Right: 16, Top: 16, Bottom: 32),
                FitsHeight = true,
            }
        );
        cloud.Display(new(ingredient.name_loc), 22).Tint = Palette.Butter;
        cloud.Display(new(ingredient.desc_loc), 17).Wrap(TooltipWidth - 32);
        return cloud.Add(new Group { BlocksPointer = false });
    }
}
