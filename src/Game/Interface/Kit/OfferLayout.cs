namespace Kettlorum.Game.Interface;

/// <summary>
/// The layout of every offer and gift. The items stand side by side on a board, in front of a wall that shows who makes
/// the offer. In a column below each item are its contents, what they're worth, and the price. Texts in the same row
/// have letters of the same size. An unobtrusive button at the bottom declines the offer.
/// </summary>
sealed class OfferLayout
{
    /// <summary>
    /// Measurements of the layout. Positions are counted downwards from the top of the panel's content.
    /// </summary>
    const float PanelFrame = 18;
    const float UnderRibbon = 56;
    const float Picture = 38;
    const float LineHeight = 23;
    const float PriceHeight = 62;

    /// <summary>
    /// In this order: the height that the panel adds above its content and below it, the highest position of its top
    /// edge (the player's money is shown above it), and the greatest width of a text that is placed below its picture
    /// instead of beside it.
    /// </summary>
    const float Above = 78;
    const float Below = 54;
    const float Highest = 228;
    const float LongestBelow = 116;

    /// <summary>Selects the wall behind the items from the pictures interface/store/wall-*.</summary>
    public string Wall { get; init; } = "shop";

    public required IReadOnlyList<OfferColumn> Goods { get; init; }

    /// <summary>The character who stands at the right end of the board, and the width reserved for them.</summary>
    public (float Width, Template Draw) Host { get; init; }

    /// <summary>A row below the board that belongs to none of the items, such as the days of a week.</summary>
    public (float Height, Template Draw) Row { get; init; }

    /// <summary>Fills the top left corner, for example with the time left or a number of stars.</summary>
    public Action<Box>? Signs { get; init; }

    /// <summary>
    /// The height of the pictures that show an item's contents, if there's only one item and its contents fit in one
    /// row. Clothes need more than the default.
    /// </summary>
    public float WareHeight { get; init; } = 52;

    /// <summary>
    /// The width of the layout. A single item gets the width that its contents need, while several items share a fixed
    /// width. The host's width is added to both.
    /// </summary>
    float Width =>
        Host.Width
        + Goods.Count switch
        {
            1 => WidthOf(Goods[0]),
            2 => 580,
            _ => 780,
        };

    /// <summary>Contents need more room if they have a text that is longer than a number.</summary>
    static float WidthOf(OfferColumn good) =>
        Math.Clamp(good.Wares.Count * (good.Wares.Any(static ware => ware.Text.Length > 6) ? 112 : 90), 500, 720);

    /// <summary>The height available for the items on the board.</summary>
    public float GoodsHeight { get; init; } = 150;

    float ColumnWidth => Width / Math.Max(Goods.Count, 1);

    internal Panel Open(SceneObject root, Words title, Action close, Words refusal)
    {
        var panel = root.Popup(Width + 64, at: new(0, -24)).Ribbon(title).Close(close).DeclineButton(refusal, close);
        panel.Piece("goods", Width, 0, Fill);
        panel.SendToBack();
        return panel;
    }

    void Fill(SceneObject home)
    {
        var top = home.AddChild("top");
        var wall = top.AddChild("wall");
        wall.Size = new(Width + 64 - 2 * PanelFrame, UnderRibbon + GoodsHeight);
        wall.Y = (UnderRibbon - GoodsHeight) / 2;
        wall.Add(new NineSprite($"interface/store/wall-{Wall}") { CornerScale = 1 });
        var light = top.AddChild("light");
        var board = top.AddChild("board");
        board.Size = new(Width + 64 - 2 * PanelFrame - 4, 40);
        board.Y = -GoodsHeight - 8;
        board.Add(new NineSprite("interface/store/board"));
        var columns = Goods
            .Select((_, i) => top.Place($"good {i + 1}", new((i + .5f) * ColumnWidth - Width / 2, 0)))
            .ToList();
        var isDark = Wall is "night" or "chalk" or "oven";
        foreach (var (good, column) in Goods.Zip(columns))
        {
            var room = Goods.Count == 1 ? GoodsHeight + 8 : GoodsHeight - 18;
            light
                .Picture("interface/store/spot", Math.Min(room, 170) * 1.4f, column.X, -GoodsHeight + room * .5f)
                .GetRequired<Sprite>()
                .Tint = isDark ? Palette.Butter.Fade(.8f) : Color.White;
            good.Draw(column.Place("picture", new(0, -GoodsHeight)), room);
        }
        if (Host.Draw is { } draw)
            top.AddChild("host", draw, new(Width / 2 - 46, -GoodsHeight));
        var y = GoodsHeight + 32;
        if (Row.Draw is { } row)
        {
            top.AddChild("row", row, new(0, -y - Row.Height / 2));
            y += Row.Height + 6;
        }
        y += Wares(columns, y);
        y += Lines(columns, y, static good => good.Note, 17);
        y += Lines(
            columns,
            y,
            static good => good.Worth.Length == 0 ? default : new Words("store_worth", ("[0]", $"{good.Worth}")),
            20
        );
        var prices = Goods.Any(static good => good.Price is not null || good.Instead is not null) ? PriceHeight : 0;
        Prices(columns, y + PriceHeight / 2 + 2);
        var height = y + prices + 4;
        home.Size = new(Width, height);
        top.Y = height / 2;
        home.Parent!.Y = Math.Min(-20, Highest - (Above + height + Below) / 2);
        Signs?.Invoke(top.Place("signs", new(PanelFrame - Width / 2 - 12, -8)).Box());
    }

    /// <summary>
    /// Draws the contents of the items. Each consists of a picture with its text on a plate below. All plates are as
    /// wide as the widest text needs.
    /// </summary>
    float Wares(IReadOnlyList<SceneObject> columns, float y)
    {
        const float Gap = 8;
        var letters = Goods.Count == 1 ? 20 : 18;
        List<(SceneObject Column, SceneObject Place, Label Label, OfferContent Ware)> all = [];
        foreach (var (good, column) in Goods.Zip(columns))
        foreach (var ware in good.Wares)
        {
            var place = column.AddChild("ware");
            all.Add((column, place, place.Read($"{ware.Text}", letters), ware));
        }
        if (all.Count == 0)
            return 0;
        var widest = all.Max(static one => one.Label.PreferredSize.X) + 18;
        if (Goods.Count == 1 && WareHeight <= 52 && widest > LongestBelow)
            return Told([.. all.Select(static one => (one.Place, one.Label, one.Ware))], y);
        var most = Goods.Max(static good => good.Wares.Count);
        var fit = Math.Clamp((int)((ColumnWidth - 4 + Gap) / (Math.Clamp(widest, 60, 98) + Gap)), 1, most);
        var rows = (most + fit - 1) / fit;
        var across = (most + rows - 1) / rows;
        var width = Math.Min(Math.Max(widest + (Goods.Count == 1 ? 8 : 0), 60), (ColumnWidth - 4 + Gap) / across - Gap);
        var isTall = rows == 1 && Goods.Count == 1;
        var picture = isTall ? WareHeight : Picture;
        var lines = Labels.EqualizeLetterSizes([.. all.Select(static one => one.Label)], width - 10);
        var plateHeight = 6 + 20 * lines;
        var height = picture + plateHeight + 8;
        foreach (var column in columns)
        {
            var own = all.FindAll(one => one.Column == column);
            for (var i = 0; i < own.Count; i++)
            {
                var row = i / across;
                var inRow = Math.Min(across, own.Count - i / across * across);
                var (_, place, label, ware) = own[i];
                place.Position = new((i % across - (inRow - 1) / 2f) * (width + Gap), -y - row * height);
                ware.Draw(place.Place("picture", new(0, -picture / 2)), picture);
                var plate = place.Nine("row", width, plateHeight, 0, -picture - plateHeight / 2 + 1, .42f).Object;
                plate.SiblingIndex = 0;
                label.Object.Y = -picture - plateHeight / 2 + 2;
            }
        }
        return rows * height + 2;
    }

    /// <summary>
    /// Draws contents with long texts, such as names. The text is beside the picture instead of below it.
    /// </summary>
    float Told(List<(SceneObject Place, Label Label, OfferContent Ware)> all, float y)
    {
        var across = all.Count == 4 ? 2 : 3;
        const float Gap = 8,
            Icon = 30;
        var width = (ColumnWidth - Gap * (across - 1)) / across;
        foreach (var (_, label, _) in all)
            label.LetterSize = 18;
        var height = 16 + 20 * Labels.EqualizeLetterSizes([.. all.Select(static one => one.Label)], width - 58);
        foreach (var (i, (place, label, ware)) in all.Index())
        {
            var inRow = Math.Min(across, all.Count - i / across * across);
            place.Position = new((i % across - (inRow - 1) / 2f) * (width + Gap), -y - (i / across + .5f) * height);
            place.Nine("row", width, height - 5, corners: .5f).Object.SiblingIndex = 0;
            ware.Draw(place.Place("picture", new(26 - width / 2, 1)), Icon);
            label.Object.Position = new(50 - width / 2, 1);
            label.Align = new(0, .5f);
        }
        return (all.Count + across - 1) / across * height + 4;
    }

    /// <summary>Draws a text for each item, all with the same letter size.</summary>
    float Lines(IReadOnlyList<SceneObject> columns, float y, Func<OfferColumn, Words> text, float letters)
    {
        List<Label> labels = [];
        foreach (var (good, column) in Goods.Zip(columns))
            if (text(good) is var words && words.ToString().Length > 0)
                labels.Add(column.Read(words, letters));
        if (labels.Count == 0)
            return 0;
        var lines = Labels.EqualizeLetterSizes(labels, ColumnWidth - 16);
        foreach (var label in labels)
            label.Object.Y = -y - lines * LineHeight / 2;
        return lines * LineHeight + 4;
    }

    void Prices(IReadOnlyList<SceneObject> columns, float y)
    {
        foreach (var (good, column) in Goods.Zip(columns))
        {
            var place = column.Place("price", new(0, -y)).Box();
            if (good.Instead is not null)
                good.Instead(place);
            else if (good.Price is { } price)
            {
                place
                    .Button(price.Text, price.Buy, Tone.Green, price.Icon, PriceHeight, Goods.Count == 1 ? 240 : 190)
                    .Named(price.Name)
                    .Get(out Label label)
                    .Get(out Button button);
                button.Interactable = !price.IsLocked;
                price.Shown?.Invoke(label);
            }
        }
    }
}
