namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows a dish in a cook's hand and the same dish on a tray. It can be dragged to where it looks right, and the tool
/// shows the viewBox that the SVG file needs for that.
/// </summary>
sealed class PivotBench : Component
{
    const float Zoom = 4;

    static readonly Vector2 sizes = new(.5f, 1.5f);

    readonly string[] dishes =
    [
        .. Directory
            .EnumerateFiles(Content.PathOf("art/food"), "*.svg")
            .Select(static file => $"food/{Path.GetFileNameWithoutExtension(file)}")
            .Order(StringComparer.Ordinal),
    ];

    ChangePivotTool tool = null!;
    Label info = null!;
    Toggle changeToggle = null!;
    Slider size = null!;
    int dish;

    internal static void Build(SceneObject root) => root.Add<PivotBench>();

    protected override void Created()
    {
        dish = Math.Max(0, Array.IndexOf(dishes, "food/coffee"));
        var cook = Object.AddChild("cook");
        cook.Position = new(-300, -190);
        cook.Scale = new(Zoom);
        var body = cook.Add(new Puppet("boy"));
        body.Hold("carry-one", 0);
        var tray = Object.AddChild("tray");
        tray.Position = new(60, -120);
        WorkshopBackground.AddStand(tray, 200);
        tool = Object.Add(
            new ChangePivotTool
            {
                spriteRenderObject = AddDish("in the hand", body.PointOf("hand-near") + Puppet.DishPlace * Zoom),
                SecondSpriteRenderObject = AddDish("on the tray", tray.Position),
            }
        );
        BuildControls();
        SelectDish(0);
    }

    /// <summary>Adds a dish that can be dragged while its pivot is being changed.</summary>
    SceneObject AddDish(string name, Vector2 at)
    {
        var dishObject = Object.AddChild(name);
        dishObject.Position = at;
        dishObject.Scale = new(Puppet.DishSize * Zoom);
        dishObject.Add(new Sprite(dishes[dish]));
        var touchable = dishObject.Add(new Touchable { Cursor = Cursor.Hand });
        var dragStart = default(Vector2);
        var from = default(Vector2);
        touchable.DragBegan += () =>
        {
            dragStart = Pointer.PressedAt;
            from = tool.OffsetPos;
        };
        touchable.Dragged += () =>
        {
            if (!ConditionalHideAttribute.Allows(tool, nameof(tool.OffsetPos)))
                return;
            tool.OffsetPos = from + Pointer.Position - dragStart;
            tool.UpdatePos();
        };
        return dishObject;
    }

    void BuildControls()
    {
        SceneObject previous = null!;
        Panel
            .Build(Object.AddChild("knobs"), 400, 0, new(350, -30))
            .Row(row =>
                row.Round("play", () => SelectDish(-1), size: 48)
                    .Named("before")
                    .Get(out previous)
                    .Text($"", 19)
                    .Get(out info)
                    .Round("play", () => SelectDish(1), size: 48)
                    .Named("next")
            )
            .Checkbox(
                $"Change it",
                false,
                isOn =>
                {
                    if (isOn)
                        tool.GetInfo();
                    else
                        tool.ResetData();
                    tool.isChanging = isOn;
                }
            )
            .Get(out changeToggle)
            .Slider(
                .5f,
                fraction =>
                {
                    tool.ScaleProduct = new(float.Lerp(sizes.X, sizes.Y, fraction) * Puppet.DishSize * Zoom);
                    tool.UpdateScale();
                },
                width: 300
            )
            .Get(out size)
            .Button(
                $"Take its pivot",
                () =>
                {
                    tool.SetConfig();
                    ShowPivot();
                    changeToggle.IsChecked = false;
                },
                height: 54
            )
            .Named("take");
        previous.Scale = new(-1, 1);
    }

    void SelectDish(int step)
    {
        changeToggle.IsChecked = false;
        dish = (dish + step + dishes.Length) % dishes.Length;
        foreach (var dishObject in (SceneObject[])[tool.spriteRenderObject, tool.SecondSpriteRenderObject])
        {
            var face = dishObject.GetRequired<Sprite>();
            face.Show(dishes[dish], default);
            dishObject.Size = face.Picture.Size;
        }
        tool.GetInfo(); // Discards the pivot of the previous dish.
        ShowPivot();
    }

    void ShowPivot()
    {
        var picture = tool.spriteRenderObject.GetRequired<Sprite>().Picture;
        var pivot = tool.newPivot == default ? picture.Origin : tool.newPivot;
        var size = picture.Size;
        info.Words = $"{dishes[dish]}\nviewBox {-pivot.X * size.X:0} {(pivot.Y - 1) * size.Y:0} {size.X:0} {size.Y:0}";
    }

    protected override void Step() =>
        size.Interactable = ConditionalHideAttribute.Allows(tool, nameof(tool.ScaleProduct));
}
