namespace Kettlorum.Game.World;

/// <summary>
/// A number that is shown where the cook will go. It tells the player in which order the cook does the errands.
/// </summary>
public sealed class QueueCounter : Component
{
    const float AboveSteps = 20;

    public required Label txt;

    /// <summary>The object that contains the number and its background.</summary>
    public required SceneObject badge;

    /// <summary>
    /// Footprints below the number. They're visible if the cook only walks to that point, without using an object.
    /// </summary>
    public required SceneObject steps;

    public static void Build(SceneObject root)
    {
        var steps = root.AddChild("steps");
        steps.Add(new Sprite("mark/walk") { Layer = "ObjectIsoBot" });
        var badge = root.AddChild("badge");
        // The number is drawn in front of the guests' order bubbles.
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

    /// <param name="isFloor">If true, the cook only walks to that point, without using an object.</param>
    public void Show(int number, Vector2 at, bool isFloor)
    {
        txt.Words = $"{number}";
        steps.Active = isFloor;
        badge.Y = isFloor ? AboveSteps : 0;
        Object.Position = at;
        Object.Active = true;
        Tweens.Kill(Object);
        Object.Scale = new(.5f);
        Object.ScaleTo(1, .15f).WithEase(Ease.OutBack);
    }
}
