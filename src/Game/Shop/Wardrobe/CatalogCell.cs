namespace Kettlorum.Game.Shop;

/// <summary>
/// A card with a piece of clothing or a dance. The card is yellow while the cook is wearing or performing it.
/// </summary>
/// <param name="name">The text id of its name.</param>
/// <param name="rarity">How rare it is. White means that everyone has it.</param>
/// <param name="show">Builds the picture on the card.</param>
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
    private protected Label Name { get; private set; } = null!; // Set in Created.

    protected override void Created()
    {
        face = Object.Nine("row", Width, Height);
        btn_select = Object.Add<Button>();
        btn_select.Clicked += OnClick;
        btn_select.Clicked += Pieces.Click;
        btn_select.StateChanged += Face.ScaleForState;

        var window = Face.AddChild("window");
        window.Y = 28;
        window.Size = windowSize;
        window.Add<ClipGroup>();
        window.AddChild("show", show);
        Name = Face.Read(new(name), 17, y: -36).Fit(Width - 16);
        if (rarity != OutfitManager.RarityId.White)
            Face.Picture(RarityMark.Of(rarity), 24, 52, 66);
    }

    private protected abstract void OnClick();

    /// <summary>Shows an icon in the corner, such as a clock on borrowed clothes. Null removes it.</summary>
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
