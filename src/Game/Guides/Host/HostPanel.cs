namespace Kettlorum.Game.Guides;

/// <summary>
/// The host in a frame, with his speech bubble beside him. Used by the lessons of a day and by those outside it.
/// </summary>
/// <param name="Bubble">The speech bubble. It fades out and in again when the text changes.</param>
sealed record HostPanel(AdminFace Face, Label Text, Group Bubble)
{
    const float FrameWidth = 140;
    const float BubbleWidth = 430;
    const float TextSize = 21;

    internal static HostPanel Build(SceneObject panel)
    {
        panel.Size = new(FrameWidth + BubbleWidth, 160);
        var frame = panel.Picture(Pieces.Kit + "host", FrameWidth, -BubbleWidth / 2);
        panel
            .Box()
            .Speech("", BubbleWidth, TextSize)
            .At(FrameWidth / 2 + 4, 16)
            .Get(out SceneObject bubble)
            .Get(out Label text);
        return new(Portrait(frame), text, bubble.Add<Group>());
    }

    /// <summary>
    /// Puts the host into the frame. Its bottom edge cuts him off, but his cap may stick out at the top.
    /// </summary>
    static AdminFace Portrait(SceneObject frame)
    {
        const float Width = 106,
            Height = 190;
        var window = frame.AddChild("window");
        window.Size = new(Width, Height);
        window.Pivot = new(.5f, 0);
        window.Y = -FrameWidth * .47f;
        window.Add<ClipGroup>();
        var host = window.AddChild("host");
        host.Scale = new(1.35f);
        host.Y = -38;
        host.Add(new Puppet("grandpa") { HasShadow = false });
        var motions = host.Add(new Animator(AdminFace.Motions) { OnRealTime = true });
        return host.Add(new AdminFace { anim = motions });
    }
}
