namespace Kettlorum.Game.Day;

/// <summary>The look of an oversized dish, which glows. The area that can be tapped doesn't grow with it.</summary>
public sealed class GlowingDish : Component
{
    const int FrontSortOrder = 1000;
    const float Size = 96;

    static readonly Controller controller = new Controller("glowing dish").State(
        "glow",
        new Clip(1.2f, loops: true).Of("glow").At(0, scale: .94f).At(.6f, scale: 1.06f).At(1.2f, scale: .94f)
    );

    readonly Sprite dish = new(Pictures.Plain);

    internal static void Build(SceneObject root)
    {
        root.Add(new SortGroup { SortOrder = FrontSortOrder });
        root.AddChild("glow").Picture("interface/season/glow", 150);
        var glowing = new GlowingDish();
        var dishObject = root.AddChild("dish");
        dishObject.Size = new(Size);
        dishObject.Add(glowing.dish);
        root.Add(new Animator(controller));
        root.Add(glowing);
    }

    internal void Show(Picture picture) => dish.Picture = picture;
}
