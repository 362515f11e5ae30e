namespace Kettlorum.Game.Shop;

/// <summary>Something that the player owns, on a card to be pressed. The one that his cook shows is yellow.</summary>
/// <param name="name">Its text id.</param>
/// <param name="rarity">White for what everybody has.</param>
/// <param name="show">What is seen of it.</param>
public abstract class CatalogCell(string name, OutfitManager.RarityId rarity, Template show) : Component
{
    internal const float Width = 138;
    internal const float Height = 168;

    private protected const float WindowHeight = 96;

    static readonly Vector2 windowSize = new(118, WindowHeight);

    NineSprite face = null!;
    Button btn_select = null!;
    SceneObject? mark;

    private protected SceneObject Face => face.Object;
    private protected Label Name { get; private set; } = null!; // From Created on.

    protected override void Created()
    {
        face = Object.Nine("row", Width, Height);
        btn_select = Object.Add<Button>();
        btn_select.Clicked += OnClick;
        btn_select.Clicked += Pieces.Click;
        btn_select.StateChanged += Face.Answer;

        var window = Face.Child("window");
        window.Y = 28;
        window.Size = windowSize;
        window.Add<ClipGroup>();
        window.Child("show", show);
        Name = Face.Read(new(name), 17, y: -36).Fit(Width - 16);
        if (rarity != OutfitManager.RarityId.White)
            Face.Picture(RarityMark.Of(rarity), 24, 52, 66);
    }

    /// <summary>The player wants it.</summary>
    private protected abstract void OnClick();

    /// <summary>What one has to know about it, in the corner.</summary>
    private protected void Mark(string? icon)
    {
        mark?.Destroy();
        mark = icon is null ? null : Face.Picture(icon, 28, -52, 66);
    }

    internal void Select(bool isChosen)
    {
        face.Show(Pieces.Kit + (isChosen ? "row-active" : "row"));
        btn_select.Interactable = !isChosen;
    }
}
