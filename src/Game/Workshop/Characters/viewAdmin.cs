namespace Kettlorum.Game.Workshop;

/// <summary>Shows the suit that was selected in the catalogue, on characters that play all animations.</summary>
public sealed class viewAdmin : OnePerScene<viewAdmin>
{
    public List<AddressableSuitsManager.ReferenceDTO> sm = AddressableSuitsManager.instance.suits_references;

    /// <summary>The template of the rows. The suit is set when they're built.</summary>
    public Template? _setAdmin;

    public SceneObject? current;

    public void btn_select_admin(string id)
    {
        current?.Destroy();
        current = null;
        if (!sm.Exists(suit => suit.key == id))
            Log.Info("nohay");
        else
            AddressableSuitsManager.instance.GetSuit(id, Show);
    }

    void Show(AddressableSuit? suit)
    {
        if (suit is null || _setAdmin is null)
            return;
        current?.Destroy();
        current = Object.AddChild(
            "suit",
            root =>
            {
                _setAdmin(root);
                var set = root.GetRequired<SetAdminPrefabs>();
                set.prefabAdminFront = suit.fab_front;
                set.prefabAdminBack = suit.fab_back;
            }
        );
    }
}

/// <summary>A suit in the catalogue. Pressing it shows the suit.</summary>
public sealed class btn_admin(OutfitLevelDTO item)
    : CatalogCell(item.name, item.rarity, root => OutfitPicture.Build(root, item, WindowHeight))
{
    public string id = item.name;

    private protected override void OnClick() => Instancer();

    public void Instancer()
    {
        ui_tween.instance.OpenShop(0);
        viewAdmin.instance.btn_select_admin(id);
    }
}

/// <summary>Shows and hides the catalogue.</summary>
public sealed class ui_tween : OnePerScene<ui_tween>
{
    const float ClosedX = 600;

    public SceneObject? panel_select;
    public Group? cg;
    public SceneObject? thumbs_girl;
    public SceneObject? thumbs_boy;

    /// <summary>
    /// True if the next call of <see cref="_outfitThumbs"/> shows the suits for girls, false if it shows those for
    /// boys.
    /// </summary>
    public bool change;

    /// <param name="fade">The opacity to fade to. At 0, the catalogue doesn't accept input.</param>
    public void OpenShop(float fade)
    {
        if (cg is not { } catalogue)
            return;
        catalogue.Object.Active = true;
        catalogue.Interactable = catalogue.BlocksPointer = fade > 0;
        Tweens.Kill(catalogue);
        catalogue.FadeTo(fade, 1);
    }

    public void OpenSelect() => panel_select?.MoveXTo(0, .5f);

    public void CloseSelectCountry() => panel_select?.MoveXTo(ClosedX, .5f);

    public void _outfitThumbs()
    {
        thumbs_girl?.Active = change;
        thumbs_boy?.Active = !change;
        change = !change;
    }
}
