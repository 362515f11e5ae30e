namespace Kettlorum.Game.World;

/// <summary>A number on something that the cook will go to.</summary>
public sealed class QueueCounter : Component
{
    const float AboveSteps = 20;

    public required Label txt;

    /// <summary>The number, and footprints below it where nothing but the floor was tapped.</summary>
    public required SceneObject badge;
    public required SceneObject steps;

    public static void Build(SceneObject root)
    {
        var steps = root.Child("steps");
        steps.Add(new Sprite("mark/walk") { Layer = "ObjectIsoBot" });
        var badge = root.Child("badge");
        // Before the guests' bubbles.
        badge.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 40 });
        badge.Picture("interface/kit/badge", 26);
        root.Add(
            new QueueCounter
            {
                txt = badge.Display("", 17),
                badge = badge,
                steps = steps,
            }
        );
    }

    /// <param name="isFloor">There is nothing to use, he only goes there.</param>
    public void Show(int number, Vector2 at, bool isFloor)
    {
        txt.Words = $"{number}";
        steps.Active = isFloor;
        badge.Y = isFloor ? AboveSteps : 0;
        Object.Position = at;
        Object.Active = true;
        Tweens.Kill(Object);
        Object.Scale = new(.5f);
        Object.ScaleTo(1, .15f).By(Ease.OutBack);
    }
}
