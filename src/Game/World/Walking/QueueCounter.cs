namespace Kettlorum.Game;

/// <summary>A number on something that the cook will go to.</summary>
public sealed class QueueCounter : Component
{
    public required Label txt;

    public static void Build(SceneObject root)
    {
        // Before the guests' bubbles.
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 40 });
        root.Picture("interface/kit/badge", 26);
        root.Add(new QueueCounter { txt = root.Display("", 17) });
    }

    public void Show(int number, Vector2 at)
    {
        txt.Text = $"{number}";
        Object.Position = at;
        Object.Active = true;
        Tweens.Kill(Object);
        Object.Scale = new(.5f);
        Object.ScaleTo(1, .15f).By(Ease.OutBack);
    }
}
