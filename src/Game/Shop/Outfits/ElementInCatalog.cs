namespace Kettlorum.Game;

/// <summary>One thing in the wardrobe, on somebody whom it suits, and what it helps with.</summary>
public sealed class ElementInCatalog(OutfitLevelDTO item, Action wear) : Component
{
    internal const float Width = 138, Height = 168;

    static readonly Vector2 windowSize = new(118, 96);

    NineSprite face = null!;
    Button btn_select = null!;

    internal OutfitLevelDTO Item => item;

    protected override void Created()
    {
        face = Object.Nine("row", Width, Height);
        btn_select = Object.Add<Button>();
        btn_select.Clicked += wear;
        btn_select.Clicked += Pieces.Click;
        btn_select.StateChanged += face.Object.Answer;

        var window = face.Object.Child("window");
        (window.Y, window.Size) = (28, windowSize);
        window.Add<ClipGroup>();
        window.Child("show", root => OutfitPicture.Build(root, item));
        var name = face.Object.Read(item.name, 17, y: -36);
        (name.MostWidth, name.Shrinks) = (Width - 16, true);
        if (item.rarity != OutfitManager.RarityId.White) face.Object.Picture(RarityMark.Of(item.rarity), 24, 52, 66);
        if (item.IsRented) face.Object.Picture("clock", 26, -52, 66);
        if (item.is_new) face.Object.Picture("star", 28, -52, 66);
        face.Object.Box().Row(row => row.SkillsOf(item), spacing: 3, height: 26).At(0, -60);
    }

    internal void Select(bool isWorn)
    {
        face.Show(Pieces.Kit + (isWorn ? "row-active" : "row"));
        btn_select.Interactable = !isWorn;
    }
}
