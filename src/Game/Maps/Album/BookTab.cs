namespace Kettlorum.Game.Maps;

/// <summary>A coloured tab that sticks out of the album. The selected tab sticks out further.</summary>
public abstract class BookTabBase(BookCategory category) : Component
{
    public BookCategory category { get; } = category;
    public required BookWindow window;

    protected Sprite background_thumb = null!;

    protected string select_bg_sprite = "interface/book/tab-active";
    protected string unSelect_bg_sprite = "interface/book/tab";

    public virtual void Init() => UnSelect();

    public virtual void OnClick()
    {
        if (window.CanClickTabs())
            window.OnTabClick(category, force: false);
    }

    public virtual void Select() => background_thumb.Show(select_bg_sprite, background_thumb.Look);

    public virtual void UnSelect() => background_thumb.Show(unSelect_bg_sprite, background_thumb.Look);

    public virtual bool CanShow() => true;
}

public sealed class BookTab(BookCategory category, string icon, Words text, string colour) : BookTabBase(category)
{
    const float Rise = 10;

    SceneObject line = null!;

    protected override void Created()
    {
        background_thumb = Object.Add(new Sprite(unSelect_bg_sprite, new() { Colours = $"cloth:{colour}" }));
        Object.AddChild(
            "press",
            area =>
            {
                area.Size = new(116, 62);
                area.Y = 32;
                area.Add<Button>().Clicked += OnClick;
            }
        );
        line = Object.Line(4);
        line.Y = 28;
        line.Picture(icon, 28);
        line.Display(text, 16).Fit(76);
    }

    public override void Select()
    {
        base.Select();
        SoundManager.instance.PlayFx("ui-next-tab");
        line.MoveTo(new(0, 28 + Rise), .15f).WithEase(Ease.OutBack).InRealTime();
    }

    public override void UnSelect()
    {
        base.UnSelect();
        line.Y = 28;
    }
}
