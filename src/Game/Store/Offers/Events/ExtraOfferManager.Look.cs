namespace Kettlorum.Game.Store;

/// <summary>
/// The pictures and texts of an extra offer that is newer than this version of the game. If one of them is missing, the
/// game uses its own.
/// </summary>
/// <param name="popup_banner">The picture in the popup, by its name in the package.</param>
/// <param name="btn_content">The picture on the bubble, by its name in the package.</param>
/// <param name="localization_file">The texts, see <see cref="LocalizationManager.LoadTextAssets"/>.</param>
public sealed record ExtraOfferBundleResources(
    string? popup_banner = null,
    string? btn_content = null,
    string localization_file = ""
);

/// <remarks>
/// This file loads the pictures and texts that a server can send with an extra offer. Each offer has a package for
/// them: for the offer "Beach", it's called "offer-beach", and the table in it "BundleBeachResources". The package is
/// downloaded only once after the game has started, and never during a day.
/// </remarks>
public sealed partial class ExtraOfferManager
{
    /// <summary>The package of the current offer, or null.</summary>
    ExtraBundlesManager.BundleDTO? bundle;

    /// <summary>The state of the package when it was last checked.</summary>
    DLCbaseDTO.Status bundle_status;

    bool called_download;

    /// <summary>
    /// The look of the current offer. Null until its package has been loaded. Pictures have the names that
    /// <see cref="Pictures"/> uses.
    /// </summary>
    public ExtraOfferBundleResources? bundle_resources { get; private set; }

    void ChangeBundle()
    {
        var name = active_offer is { } offer ? $"offer-{offer.id.ToLowerInvariant()}" : null;
        if (name == bundle?.bundle_name)
            return;
        var packages = ExtraBundlesManager.instance;
        bundle = name is null
            ? null
            : packages.GetBundle(name) ?? packages.CreateBundle(name, $"Bundle{active_offer!.id}Resources");
        bundle_status = DLCbaseDTO.Status.NotDownloaded;
        called_download = false;
        bundle_resources = null;
    }

    protected override void Step()
    {
        // Most offers have no package. In that case, the server has sent no hash, and there is nothing to download.
        if (ScreenGameLoader.IN_GAME || bundle is not { is_ready: true, hash.Length: > 0 })
            return;
        if (!called_download)
            bundle.DownloadData();
        called_download = true;
        if (bundle.status == bundle_status)
            return;
        bundle_status = bundle.status;
        if (bundle_status == DLCbaseDTO.Status.Downloaded)
            ExtraBundlesManager.instance.Load(bundle.bundle_name, () => ApplyLook(bundle), onLoadFailed: null);
    }

    void ApplyLook(ExtraBundlesManager.BundleDTO package)
    {
        try
        {
            var look = Content.Parse<ExtraOfferBundleResources>(package.bundle_res!, package.bundle_name);
            LocalizationManager.instance.LoadTextAssets(look.localization_file);
            bundle_resources = look with
            {
                popup_banner = Find(look.popup_banner),
                btn_content = Find(look.btn_content),
            };
        }
        catch (InvalidDataException exception)
        {
            Tracking.Log($"Can't read the look of the extra offer, so it keeps the usual one: {exception.Message}");
        }

        string? Find(string? drawing) =>
            drawing is not null
            && Package.IsName(drawing)
            && Content.Has($"art/packages/{package.bundle_name}/{drawing}.svg")
                ? $"packages/{package.bundle_name}/{drawing}"
                : null;
    }
}
