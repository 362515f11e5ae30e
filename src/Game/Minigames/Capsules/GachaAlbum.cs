namespace Kettlorum.Game.Minigames;

/// <summary>
/// The album of all keychains, with the rarest last. Those that the player doesn't have are shown as silhouettes. The
/// keychain that was selected last becomes the player's favourite, if they have it.
/// </summary>
public sealed class GachaAlbum : Component, ISwitchScreenControl
{
    const int Columns = 8;
    const float CellWidth = 88;
    const float CellHeight = 108;

    public required Action goBack;

    readonly List<(GachaLevelDTO Item, SceneObject Cell)> items = [];

    SceneObject cont_keychain = null!;
    Label counter = null!;
    Label name = null!;
    Label desc_txt = null!;

    /// <summary>The name of the keychain in the large preview.</summary>
    string lastPreview = "";

    static GachaDTO Album => GachaManager.instance.Album;

    protected override void Created()
    {
        Panel
            .Build(Object, 1040, 0, new(0, -42))
            .Ribbon("capsule_album")
            .Close(goBack)
            .Named("back")
            .Text("", 20)
            .Get(out desc_txt)
            .Row(
                row =>
                    row.Piece(
                            "preview",
                            210,
                            3 * CellHeight + 24,
                            preview =>
                            {
                                preview.Nine("row", 210, 3 * CellHeight + 24);
                                counter = preview.Display("", 28, y: -134);
                                name = preview.Display("", 22, y: 140).Fit(190);
                                cont_keychain = preview.AddChild("keychain", static _ => { }, new(0, -12));
                            }
                        )
                        .Grid(Columns, CellWidth, CellHeight, Fill, spacing: 4),
                height: 3 * CellHeight + 24
            );
    }

    void Fill(Box grid)
    {
        foreach (var item in Album.collection.OrderBy(static item => item.rarity))
        {
            if (item.is_hidden || item.is_deprecated && !item.IsCollected)
                continue;
            grid.Piece(
                item.name,
                CellWidth,
                CellHeight,
                cell =>
                {
                    cell.Nine("well", CellWidth, CellHeight);
                    cell.Add<Button>().Clicked += () => OnGachaClick(item);
                    items.Add((item, cell));
                }
            );
        }
    }

    /// <summary>Called when the player opens the album page.</summary>
    public void OnFocus()
    {
        Refresh();
        ShowPreview(Album.GetSelection() ?? items[0].Item);
        if (Album.IsCollectionComplete())
            Album.TryGetCompletionReward(Refresh);
    }

    /// <summary>Called when the player goes back to the machine.</summary>
    public void OnLoseFocus()
    {
        if (lastPreview != "")
            GachaManager.instance.Preview(GachaManager.GachaId.Keychain, lastPreview, _equip_if_collected: true);
        GachaManager.instance.FlushPreview();
    }

    void Refresh()
    {
        foreach (var (item, cell) in items)
        {
            cell.Find("keychain")?.Destroy();
            var picture = cell.AddChild("keychain", root => KeychainPicture.Build(root, item, .78f));
            if (!item.IsCollected)
                Shade(picture);
        }
        counter.Words = $"{items.Count(static entry => entry.Item.IsCollected)} / {items.Count}";
        desc_txt.Words = !Album.isCollectedReward
            ? new("capsule_album_goal", ("[0]", $"{GachaDTO.CoinsForAll:N0}"), ("[1]", $"{GachaDTO.GemsForAll:N0}"))
            : new(Album.IsCollectionComplete() ? "capsule_album_complete" : "capsule_album_more");
    }

    static void Shade(SceneObject picture)
    {
        foreach (var part in picture.All<Sprite>())
            part.Overlay = Palette.FadedPlum;
    }

    void OnGachaClick(GachaLevelDTO item)
    {
        if (item.name == lastPreview)
            return;
        SoundManager.instance.PlayFx("ui-bounce-1");
        ShowPreview(item);
    }

    void ShowPreview(GachaLevelDTO item)
    {
        lastPreview = item.name;
        cont_keychain.Find("keychain")?.Destroy();
        var picture = cont_keychain.AddChild("keychain", root => KeychainPicture.Build(root, item, 1.8f));
        if (!item.IsCollected)
            Shade(picture);
        name.Words = new(item.name);
        picture.PunchScale(new(.2f), .5f, vibrato: 4);
    }
}
