namespace Kettlorum.Game.Appearance;

/// <summary>
/// A paint roller that crosses the screen and leaves the cafe's new look behind it. Pressing anywhere skips the
/// animation.
/// </summary>
sealed class PaintRoller : Component
{
    const float Seconds = .9f;
    const float Margin = 160;

    RoomSprite[] room = [];
    int level;

    /// <summary>
    /// The X coordinate of the border between the two looks. The new look is visible to the left of it.
    /// </summary>
    internal float Seam => Object.X;

    /// <param name="room">The pictures whose look changes.</param>
    /// <param name="level">The decoration level of the new look.</param>
    /// <param name="paint">The colour on the roller.</param>
    internal static void StartRepainting(IEnumerable<RoomSprite> room, int level, string paint)
    {
        var edge = View.Size.X / 2 + Margin;
        var root = SceneObject.Build(
            "roller",
            static root => root.Add(new SortGroup { SortOrder = -1 }),
            at: new(-edge, 0)
        );
        var seam = root.AddChild("seam");
        seam.Size = new(60, View.Size.Y);
        seam.X = 26;
        seam.Add(new Sprite("interface/deco/seam", new() { Colours = paint }) { Stretch = true });
        root.AddChild("roller").Add(new Sprite("interface/deco/roller-big", new() { Colours = paint }));
        var roller = root.Add(new PaintRoller { room = [.. room], level = level });
        foreach (var picture in roller.room)
            picture.PrepareNewLook(roller, level);
        root.MoveXTo(edge, Seconds).WithEase(Ease.InOutSine).InRealTime().Then(roller.FinishRepainting);
    }

    protected override void Step()
    {
        if (Pointer.WasPressed)
            Tweens.Kill(Object, complete: true);
    }

    void FinishRepainting()
    {
        foreach (var picture in room)
            picture.ShowNewLook(level);
        Object.Destroy();
    }
}
