namespace Kettlorum.Game.Interface;

/// <summary>A row with a dot for each page. The dot of the open page is longer.</summary>
public sealed class PageDots : Component
{
    readonly Sprite[] dots;

    internal PageDots(SceneObject parent, int pages)
    {
        parent.Add(new RowLayout { Spacing = 6 });
        dots = new Sprite[pages];
        for (var i = 0; i < pages; i++)
            dots[i] = parent.Picture(Pieces.Kit + "dot").GetRequired<Sprite>();
    }

    /// <summary>The index of the open page, from 0.</summary>
    public int Page
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < dots.Length; i++)
            {
                dots[i].Show(Pieces.Kit + (i == value ? "dot-on" : "dot"));
                dots[i].Object.Size = dots[i].Picture.Size;
            }
        }
    }
}
