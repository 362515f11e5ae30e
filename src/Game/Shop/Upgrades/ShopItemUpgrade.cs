namespace Kettlorum.Game.Shop;

/// <summary>A machine on the list, as it stands in the cafe: a press on it tells more.</summary>
public sealed class ShopItemUpgrade : Component
{
    internal const float Width = 294;
    internal const float Height = 130;

    /// <summary>Where words begin, seen from the middle.</summary>
    const float Left = -40;

    ShopUpgrades shop = null!;
    NineSprite face = null!;
    Button btn_view = null!;
    SceneObject exclamation_obj = null!;

    /// <summary>The machine's id.</summary>
    public string Id { get; private set; } = "";

    /// <param name="shop">The page that lists it.</param>
    /// <param name="id">The machine.</param>
    /// <param name="name">Its text id.</param>
    /// <param name="level">What the player has.</param>
    /// <param name="level_max">How many levels there are, counting that of having none.</param>
    /// <param name="is_recomended">The best thing to buy today.</param>
    /// <param name="is_exclamation">Asks to be looked at.</param>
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
        btn_view.StateChanged += face.Object.Answer;

        ShopUpgrades.Show(
            ShopUpgrades.Stand(face.Object, new(-92, -16)),
            shop.GetSpotThumbLevel(id, level),
            .7f,
            most: new(48, 76)
        );
        face.Object.Read(new(name), 19, Left, 41, align: 0).Fit(Width / 2 - Left - 14);
        var isMaxed = level >= level_max - 1;
        new Box(face.Object)
            .Stars(level, level_max - 1, 30)
            .At(Left + (level_max - 1) * 15, 4)
            .Picture(Pieces.Kit + "check", 32)
            .Keep(out SceneObject ico_check)
            .At(Left + 16, -34)
            .Picture("regulars", 34)
            .Keep(out SceneObject ico_VipPass)
            .At(Left + 16, -34)
            .Picture("heart", 34)
            .Keep(out SceneObject Advise_obj)
            .At(-126, 44);
        exclamation_obj = face.Object.Nine("badge", 28, 28, 126, 44).Object;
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
