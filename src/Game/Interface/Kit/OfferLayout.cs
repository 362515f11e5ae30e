namespace Kettlorum.Game.Interface;

/// <summary>
/// The layout of every offer and gift. The items stand side by side on a board, in front of a wall that shows who makes
/// the offer. In a column below each item are its contents, what they're worth, and the price. Texts in the same row
/// have letters of the same size. An unobtrusive button at the bottom declines the offer.
/// </summary>
sealed class OfferLayout
{
    const float PanelFrame = 18;
    const float UnderRibbon = 56;
    const float PictureHeight = 38;
    const float LineHeight = 23;
    const float PriceHeight = 62;

    /// <summary>
    /// In this order: the height that the panel adds above its content and below it, the highest position of its top
    /// edge (the player's money is shown above it), and the greatest width of a text that is placed below its picture
    /// instead of beside it.
    /// </summary>
    const float HeightAbove = 78;
    const float HeightBelow = 54;
    const float MaxTop = 228;
    const float MaxWidthBelow = 116;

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
    static float WidthOf(OfferColumn item) =>
        Math.Clamp(item.Wares.Count * (item.Wares.Any(static content => content.Text.Length > 6) ? 112 : 90), 500, 720);

    /// <summary>The height available for the items on the board.</summary>
    public float GoodsHeight { get; init; } = 150;

    float ColumnWidth => Width / Math.Max(Goods.Count, 1);

    internal Panel Open(SceneObject root, Words title, Action close, Words declineText)
    {
        var panel = root.Popup(Width + 64, at: new(0, -24))
            .Ribbon(title)
            .Close(close)
            .DeclineButton(declineText, close);
        panel.Piece("goods", Width, 0, Fill);
        panel.SendToBack();
        return panel;
    }

    void Fill(SceneObject container)
    {
        var top = container.AddChild("top");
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
        foreach (var (item, column) in Goods.Zip(columns))
        {
            var itemHeight = Goods.Count == 1 ? GoodsHeight + 8 : GoodsHeight - 18;
            light
                .Picture(
                    "interface/store/spot",
                    Math.Min(itemHeight, 170) * 1.4f,
                    column.X,
                    -GoodsHeight + itemHeight * .5f
                )
                .GetRequired<Sprite>()
                .Tint = isDark ? Palette.Butter.Fade(.8f) : Color.White;
            item.Draw(column.Place("picture", new(0, -GoodsHeight)), itemHeight);
        }
        if (Host.Draw is { } draw)
            top.AddChild("host", draw, new(Width / 2 - 46, -GoodsHeight));
        // Measured downwards from the top of the panel's content.
        var y = GoodsHeight + 32;
        if (Row.Draw is { } row)
        {
            top.AddChild("row", row, new(0, -y - Row.Height / 2));
            y += Row.Height + 6;
        }
        y += DrawContents(columns, y);
        y += DrawTexts(columns, y, static item => item.Note, 17);
        y += DrawTexts(
            columns,
            y,
            static item => item.Worth.Length == 0 ? default : new Words("store_worth", ("[0]", $"{item.Worth}")),
            20
        );
        var prices = Goods.Any(static item => item.Price is not null || item.Instead is not null) ? PriceHeight : 0;
        DrawPrices(columns, y + PriceHeight / 2 + 2);
        var height = y + prices + 4;
        container.Size = new(Width, height);
        top.Y = height / 2;
        container.Parent!.Y = Math.Min(-20, MaxTop - (HeightAbove + height + HeightBelow) / 2);
        Signs?.Invoke(top.Place("signs", new(PanelFrame - Width / 2 - 12, -8)).Box());
    }

    /// <summary>
    /// Draws the contents of the items. Each consists of a picture with its text on a plate below. All plates are as
    /// wide as the widest text needs.
    /// </summary>
    float DrawContents(IReadOnlyList<SceneObject> columns, float y)
    {
        const float Gap = 8;
        var textSize = Goods.Count == 1 ? 20 : 18;
        List<(SceneObject Column, SceneObject Place, Label Label, OfferContent Content)> contents = [];
        foreach (var (item, column) in Goods.Zip(columns))
        foreach (var content in item.Wares)
        {
            var place = column.AddChild("ware");
            contents.Add((column, place, place.Read($"{content.Text}", textSize), content));
        }
        if (contents.Count == 0)
            return 0;
        var widest = contents.Max(static content => content.Label.PreferredSize.X) + 18;
        if (Goods.Count == 1 && WareHeight <= 52 && widest > MaxWidthBelow)
            return DrawLongContents(
                [.. contents.Select(static content => (content.Place, content.Label, content.Content))],
                y
            );
        var maxCount = Goods.Max(static item => item.Wares.Count);
        var maxPerRow = Math.Clamp((int)((ColumnWidth - 4 + Gap) / (Math.Clamp(widest, 60, 98) + Gap)), 1, maxCount);
        var rows = (maxCount + maxPerRow - 1) / maxPerRow;
        var perRow = (maxCount + rows - 1) / rows;
        var width = Math.Min(Math.Max(widest + (Goods.Count == 1 ? 8 : 0), 60), (ColumnWidth - 4 + Gap) / perRow - Gap);
        var isTall = rows == 1 && Goods.Count == 1;
        var pictureHeight = isTall ? WareHeight : PictureHeight;
        var lines = Labels.EqualizeLetterSizes([.. contents.Select(static content => content.Label)], width - 10);
        var plateHeight = 6 + 20 * lines;
        var height = pictureHeight + plateHeight + 8;
        foreach (var column in columns)
        {
            var columnContents = contents.FindAll(content => content.Column == column);
            for (var i = 0; i < columnContents.Count; i++)
            {
                var row = i / perRow;
                var inRow = Math.Min(perRow, columnContents.Count - i / perRow * perRow);
                var (_, place, label, content) = columnContents[i];
                place.Position = new((i % perRow - (inRow - 1) / 2f) * (width + Gap), -y - row * height);
                content.Draw(place.Place("picture", new(0, -pictureHeight / 2)), pictureHeight);
                var plate = place.Nine("row", width, plateHeight, 0, -pictureHeight - plateHeight / 2 + 1, .42f).Object;
                plate.SiblingIndex = 0;
                label.Object.Y = -pictureHeight - plateHeight / 2 + 2;
            }
        }
        return rows * height + 2;
    }

    /// <summary>
    /// Draws contents with long texts, such as names. The text is beside the picture instead of below it.
    /// </summary>
    float DrawLongContents(List<(SceneObject Place, Label Label, OfferContent Content)> contents, float y)
    {
        var perRow = contents.Count == 4 ? 2 : 3;
        const float Gap = 8,
            Icon = 30;
        var width = (ColumnWidth - Gap * (perRow - 1)) / perRow;
        foreach (var (_, label, _) in contents)
            label.LetterSize = 18;
        var height =
            16 + 20 * Labels.EqualizeLetterSizes([.. contents.Select(static content => content.Label)], width - 58);
        foreach (var (i, (place, label, content)) in contents.Index())
        {
            var inRow = Math.Min(perRow, contents.Count - i / perRow * perRow);
            place.Position = new((i % perRow - (inRow - 1) / 2f) * (width + Gap), -y - (i / perRow + .5f) * height);
            place.Nine("row", width, height - 5, corners: .5f).Object.SiblingIndex = 0;
            content.Draw(place.Place("picture", new(26 - width / 2, 1)), Icon);
            label.Object.Position = new(50 - width / 2, 1);
            label.Align = new(0, .5f);
        }
        return (contents.Count + perRow - 1) / perRow * height + 4;
    }

    /// <summary>Draws a text for each item, all with the same letter size.</summary>
    float DrawTexts(IReadOnlyList<SceneObject> columns, float y, Func<OfferColumn, Words> text, float textSize)
    {
        List<Label> labels = [];
        foreach (var (item, column) in Goods.Zip(columns))
            if (text(item) is var words && words.ToString().Length > 0)
                labels.Add(column.Read(words, textSize));
        if (labels.Count == 0)
            return 0;
        var lines = Labels.EqualizeLetterSizes(labels, ColumnWidth - 16);
        foreach (var label in labels)
            label.Object.Y = -y - lines * LineHeight / 2;
        return lines * LineHeight + 4;
    }

    void DrawPrices(IReadOnlyList<SceneObject> columns, float y)
    {
        foreach (var (item, column) in Goods.Zip(columns))
        {
            var place = column.Place("price", new(0, -y)).Box();
            if (item.Instead is not null)
                item.Instead(place);
            else if (item.Price is { } price)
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
