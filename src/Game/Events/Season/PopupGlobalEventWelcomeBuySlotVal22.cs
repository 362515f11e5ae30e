namespace Kettlorum.Game.Events;

/// <summary>One level of the season pass, shown as a teapot: what it contains and what it costs.</summary>
public sealed class PopupGlobalEventWelcomeBuySlotVal22 : Component
{
    const float HopSeconds = .5f;
    const float HopHeight = 26;
    const float SeenSeconds = 1.2f;
    const float ButtonY = -204;
    const float TextSize = 17;

    /// <summary>The layout of one teapot, with its button, its steam and its text.</summary>
    /// <param name="X">Horizontal position of the teapot and its button.</param>
    /// <param name="Steam">Lower left corner of the cloud of steam.</param>
    /// <param name="Words">Position of the first line of text in the steam.</param>
    /// <param name="Room">Maximum width of the text.</param>
    /// <param name="Width">Width of the teapot.</param>
    sealed record Place(float X, Vector2 Steam, Vector2 Words, float Room, float Width);

    static readonly Place[] places =
    [
        new(-377, new(-518, -47), new(-451, 48), 190, 141),
        new(-59, new(-242, -23), new(-158, 114), 256, 169),
        new(319, new(112, 5), new(200, 227), 296, 203),
    ];

    SceneObject pot = null!;
    SceneObject btn_purchase = null!;
    SceneObject txt_activated = null!;
    SceneObject txt_out_of_stock = null!;

    public required int pass_level { get; init; }
    public required PopupGlobalEventWelcome popupWelcome { get; init; }
    public required PopupGlobalEventWelcomePurchasesVal22 popupPurchases { get; init; }

    /// <summary>The store's id for this level. It depends on the level that the player already has.</summary>
    string pid => SeasonPass.PidOf(pass_level, PopupGlobalEventWelcome.Season.PassLevel);

    Place PotLayout => places[pass_level - 1];

    protected override void Created()
    {
        var steam = Object.AddChild("steam");
        steam.Pivot = default;
        steam.Position = PotLayout.Steam;
        steam.Size = new(410, 290);
        steam.Add(new Sprite("interface/season/steam", new($"{pass_level}")));
        foreach (var (i, (art, text)) in Contents().Index())
        {
            const float Line = 46,
                Icon = 34;
            var y = PotLayout.Words.Y - i * Line;
            var icon = Object.AddChild("icon");
            icon.Position = new(PotLayout.Words.X - 28, y);
            icon.Size = new(Icon);
            icon.Add(art);
            Object.Read(text, TextSize, PotLayout.Words.X, y, align: 0).Wrap(PotLayout.Room);
        }
        pot = Pot(Object, pass_level, PotLayout.Width);
        pot.Position = new(PotLayout.X, 0);
        pot.Y = -128 + pot.Size.Y / 2;
        txt_activated = Object.AddChild("yours");
        txt_activated.Position = new(PotLayout.X, ButtonY);
        txt_activated.Add(
            new RowLayout
            {
                Spacing = 8,
                FitsWidth = true,
                FitsHeight = true,
            }
        );
        txt_activated.Picture(Pieces.Kit + "check", 46);
        txt_activated.Display("season_pass_owned", 26);
        txt_out_of_stock = Object.Display("season_pass_sold", 26, PotLayout.X, ButtonY).Object;
        btn_purchase = Object.AddChild("price");
        Init();
    }

    static SceneObject Pot(SceneObject parent, int level, float width)
    {
        var pot = parent.Picture("interface/season/pot", width);
        pot.GetRequired<Sprite>().Show("interface/season/pot", new(Level: level));
        return pot;
    }

    static Sprite PotIcon(int level) => new("interface/season/pot", new(Level: level));

    /// <summary>
    /// What this level contains in addition to the one before it. Leaves out anything that the player couldn't use.
    /// </summary>
    IEnumerable<(Sprite Art, Words Text)> Contents()
    {
        if (pass_level == 1)
        {
            yield return (new("interface/season/cover"), "season_pass_glass");
            yield break;
        }
        yield return (PotIcon(pass_level - 1), pass_level == 2 ? "season_pass_green" : "season_pass_lilac");
        if (pass_level == 2)
            yield return (new(SeasonLook.Token), "season_pass_double");
        else
        {
            if (SeasonPass.OpensCafe)
                yield return (
                    new(Pieces.ArtOf("pin")),
                    Of("season_pass_opens", GlobalEventConfig.LATEST_SEASON_FOR_BP_WARP)
                );
            if (SeasonPass.BringsSeason)
                yield return (
                    new(Pieces.ArtOf("calendar")),
                    Of("season_pass_season", GlobalEventConfig.LATEST_SEASON_FOR_BP_SEASON_WW)
                );
            if (SeasonPass.BringsWarrantyAndWifi)
                yield return (
                    new("interface/shop/warranty"),
                    Of("season_pass_wifi", GlobalEventConfig.LATEST_SEASON_FOR_BP_SEASON_WW)
                );
        }

        static Words Of(string text, StageId cafe) =>
            new(text, ("[0]", $"{LevelManager.instance.GetStage(cafe)?.GetNameLocalized()}"));
    }

    /// <summary>Shows the price. If the player already has this level, or it is sold out, shows that instead.</summary>
    internal void Init()
    {
        var isActivated = PopupGlobalEventWelcome.Season.PassLevel >= pass_level;
        var isOutOfStock = !isActivated && SeasonPass.IsSoldOut(pass_level);
        txt_activated.Active = isActivated;
        txt_out_of_stock.Active = isOutOfStock;
        btn_purchase.Destroy();
        btn_purchase = Object.AddChild("price");
        if (
            isActivated
            || isOutOfStock
            || !popupPurchases.iap_on
            || PurchaseManager.instance.FindSpecialItem(pid) is not { } item
        )
            return;
        btn_purchase
            .Box()
            .Button($"{item.PriceStamp}", OnClick, Tone.Green, height: 66, width: 190)
            .Named($"buy {pass_level}")
            .At(PotLayout.X, ButtonY);
    }

    void OnClick()
    {
        SoundManager.instance.PlayFx("ui-click");
        PurchaseManager.instance.BuyProductID(pid, "PopupGlobalEventWelcomeCard", OnPurchaseIAP);
    }

    /// <summary>Shows that the player now has this level, and then slides back to the prizes that it unlocks.</summary>
    void OnPurchaseIAP(bool success, string product_id)
    {
        if (IsDestroyed || !success)
            return;
        popupPurchases.RefreshCards();
        SoundManager.instance.PlayFx("unlock-chains");
        pot.JumpTo(pot.Position, HopHeight, HopSeconds, 2).InRealTime();
        AfterReal(SeenSeconds, () => popupWelcome.OnClick("back"));
    }
}
