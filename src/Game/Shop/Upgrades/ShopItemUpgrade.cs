namespace Kettlorum.Game.Shop;

/// <summary>
/// A card in the list, with a machine as it looks in the cafe. When the player presses the card, the page shows the
/// machine's next level.
/// </summary>
public sealed class ShopItemUpgrade : Component
{
    internal const float Width = 294;
    internal const float Height = 130;

    /// <summary>The left edge of the texts, relative to the centre of the card.</summary>
    const float Left = -40;

    ShopUpgrades shop = null!;
    NineSprite face = null!;
    Button btn_view = null!;
    SceneObject exclamation_obj = null!;

    public string Id { get; private set; } = "";

    /// <param name="shop">The page that lists the machine.</param>
    /// <param name="name">The text id of the machine's name.</param>
    /// <param name="level">The level that the player has.</param>
    /// <param name="level_max">
    /// The number of levels, including level 0, which means that the player doesn't have the machine.
    /// </param>
    /// <param name="is_recomended">If true, a heart marks the machine as the best thing to buy today.</param>
    /// <param name="is_exclamation">If true, an exclamation mark asks the player to look at the machine.</param>
    public void SetData(
        ShopUpgrades shop,
        string id,
        string name,
        int level,
        int level_max,
        bool is_recomended,
        bool is_exclamation
    )
    {
        this.shop = shop;
        Id = id;
        face = Object.Nine("row", Width, Height);
        btn_view = Object.Add<Button>();
        btn_view.Clicked += () => OnClick("view");
        btn_view.StateChanged += face.Object.ScaleForState;

        ShopUpgrades.Show(
            ShopUpgrades.Stand(face.Object, new(-92, -16)),
            shop.GetSpotThumbLevel(id, level),
            .7f,
            maxSize: new(48, 76)
        );
        face.Object.Read(new(name), 19, Left, 41, align: 0).Fit(Width / 2 - Left - 14);
        var isMaxed = level >= level_max - 1;
        new Box(face.Object)
            .Stars(level, level_max - 1, 30)
            .At(Left + (level_max - 1) * 15, 4)
            .Picture(Pieces.Kit + "check", 32)
            .Get(out SceneObject ico_check)
            .At(Left + 16, -34)
            .Picture("regulars", 34)
            .Get(out SceneObject ico_VipPass)
            .At(Left + 16, -34)
            .Picture("heart", 34)
            .Get(out SceneObject Advise_obj)
            .At(-126, 44);
        exclamation_obj = face.Object.Nine("badge", width: 28, height: 28, x: 126, y: 44).Object;
        exclamation_obj.Display($"!", 18);
        var isLent = isMaxed && GameConfigVipPass.HasVipPass() && GameConfigVipPass.HasModifierLevelMachine(id);
        ico_check.Active = isMaxed && !isLent;
        ico_VipPass.Active = isLent;
        Advise_obj.Active = is_recomended;
        Update_Exclamation(is_exclamation);
    }

    internal void ShowPrice(SpotPrice price)
    {
        var line = face.Object.Line(10);
        line.Pivot = new(0, .5f);
        line.Position = new(Left, -34);
        line.Add(new SpotPriceRow(line, 20)).Show(price);
    }

    public void Select(bool playSound)
    {
        face.Show(Pieces.Kit + "row-active");
        btn_view.Interactable = false;
        if (playSound)
            SoundManager.instance.PlayFx("ui-next-tab");
    }

    public void Unselect()
    {
        face.Show(Pieces.Kit + "row");
        btn_view.Interactable = true;
    }

    public void OnClick(string id)
    {
        if (id == "view")
            shop.Select(this);
    }

    public void Update_Exclamation(bool state) => exclamation_obj.Active = state;
}
