namespace Kettlorum.Game.Online;

/// <summary>An item on the wall of the duel shop: a photo on its nail, or a jar on its shelf.</summary>
/// <param name="isPhoto">If true, the item is a photo, otherwise a jar.</param>
/// <param name="tilt">
/// A running number that sets the angle of a photo, so that neighbouring photos are tilted differently.
/// </param>
public sealed class ShopItemBattlemode(bool isPhoto, int tilt) : Component
{
    const float Width = 132;
    const float Height = 188;
    const float SwingDegrees = 3;
    const float SwingSeconds = .25f;

    static readonly float[] tilts = [-2, 1.5f, -1, 2, -1.5f];
    static readonly Color[] walls =
    [
        Color.Hex("#CDEBFB"),
        Color.Hex("#DDF0E4"),
        Color.Hex("#FFD9E6"),
        Color.Hex("#FFF0B8"),
    ];

    ShopBattlemode shop = null!;
    BMPurchaseManager.ItemDTO item = null!;

    /// <summary>The photo, which swings around its nail, or the jar.</summary>
    SceneObject card = null!;

    Label txt_price = null!;
    SceneObject price = null!;
    SceneObject obj_acquired = null!;
    SceneObject img_locked = null!;
    Button button = null!;
    Vector2 chachin_pos;
    Vector2 fly_pos;

    /// <summary>True if the player can't buy the item, because they already own it or it isn't on sale yet.</summary>
    public bool is_locked { get; private set; }

    public bool is_adquired { get; private set; }

    public void SetData(ShopBattlemode shop, BMPurchaseManager.ItemDTO o)
    {
        this.shop = shop;
        item = o;
        if (isPhoto)
            BuildPhoto();
        else
            BuildJar();
        button.Clicked += () => OnClick("purchase");
        Refresh();
    }

    void BuildPhoto()
    {
        card = Object.AddChild("sheet");
        card.Rotation = tilts[tilt % tilts.Length];
        var photo = card.AddChild("photo");
        photo.Y = -Height / 2 - 2;
        photo.Size = new(Width, Height);
        photo.Add(new NineSprite("interface/duel/photo"));
        photo.AddChild(
            "window",
            window =>
            {
                window.Y = 22;
                window.Size = new(108, 116);
                window.Add<ClipGroup>();
                window.Add(new Fill(walls[tilt % walls.Length]));
                // Leaves room for the skills above the cook's head.
                window.Place("floor", new(0, -14)).AddChild("show", Show);
            }
        );
        if (item.Outfit is { } outfit)
            photo.Place("skills", new(0, 66)).Box().Row(row => row.SkillsOf(outfit), spacing: 2, height: 26);
        if (item.Dance is not null)
            photo.Picture("music", 28, 38, 62);
        BuildPrice(photo, new(0, -62));
        button = photo.Add(new Button { IgnoresEarlyClicks = true });
        button.StateChanged += state => Swing(state == ControlState.PointedAt);
        Object.Picture("interface/duel/hook", 32, y: -4);
    }

    void Show(SceneObject root)
    {
        if (item.Outfit is { } outfit)
            OutfitPicture.Build(root, outfit, 90);
        else if (item.Dance is { } dance)
            DancePicture.Build(root, dance);
    }

    void BuildJar()
    {
        card = Object.AddChild("jar");
        card.Size = new(172, 116);
        card.Picture(item.icon_id, 62, -48, 6);
        card.Read(
                item.species.Count == 0
                    ? "duel_one_ticket"
                    : new Words("duel_spices", ("[0]", $"{item.species.Sum()}")),
                17,
                34,
                26
            )
            .Fit(102);
        card.Box().Ledge(172).At(0, -40);
        BuildPrice(card, new(34, -6));
        button = card.Add(new Button { IgnoresEarlyClicks = true });
        button.StateChanged += card.ScaleForState;
    }

    void BuildPrice(SceneObject parent, Vector2 at)
    {
        price = parent.AddChild("price");
        price.Position = at;
        price.Picture(CurrencyIcons.Of(item.price.currency_id), 30, -30);
        txt_price = price.Display($"{item.price.value:N0}", 21, -10, align: 0);
        obj_acquired = parent.Picture(Pieces.Kit + "check", 38, at.X, at.Y);
        img_locked = parent.Picture(Pieces.Kit + "lock", 52, y: 22);
    }

    void Swing(bool isPointedAt)
    {
        var restAngle = tilts[tilt % tilts.Length];
        Tweens.Kill(card);
        card.RotateTo(isPointedAt ? restAngle - Math.Sign(restAngle) * SwingDegrees : restAngle, SwingSeconds)
            .WithEase(Ease.OutBack)
            .InRealTime();
    }

    public void Refresh()
    {
        is_adquired = item.IsOwned;
        is_locked = is_adquired || item.IsLocked;
        obj_acquired.Active = is_adquired;
        img_locked.Active = is_locked && !is_adquired;
        price.Active = !is_locked;
        button.Interactable = !is_adquired;
    }

    public void OnClick(string id)
    {
        if (id == "purchase")
            Describe();
        SoundManager.instance.PlayFx("ui-click");
    }

    /// <summary>Shows a description before the player pays.</summary>
    void Describe()
    {
        if (item.Outfit is null && item.Dance is null)
        {
            fly_pos = card.WorldPosition;
            PopupManager.instance.ShowPopup<PopupItemDescription>(
                PopupId.ItemDescription,
                popup =>
                    popup.SetData(
                        item.pid,
                        Pictures.Get(Pieces.ArtOf(item.icon_id)),
                        item.loc_title,
                        item.dynamic_title,
                        item.loc_dyna_title,
                        item.loc_description,
                        is_locked,
                        item.price,
                        Confirm,
                        item.species.Sum()
                    )
            );
            return;
        }
        PopupManager.instance.ShowPopup(
            PopupId.OutfitDescription,
            popup =>
            {
                if (popup?.Get<PopupOutfitDescription>() is not { } details)
                    return;
                details.SetData(item.pid, is_locked, item.price, () => Confirm(txt_price.Object.WorldPosition));
                if (item.outfits is [var piece, ..])
                    details.SetOutfit(piece.cat_id, piece.outfit_id);
                else if (item.Dance is { } dance)
                    details.SetDance(dance);
            }
        );
    }

    void Confirm(Vector2 price_pos)
    {
        chachin_pos = price_pos;
        shop.Purchase(item, chachin_pos, fly_pos);
    }
}
