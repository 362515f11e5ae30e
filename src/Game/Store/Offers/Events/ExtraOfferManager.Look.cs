namespace Kettlorum.Game.Store;

/// <summary>What a parcel looks like that was made after the game. All of it may be missing: then it looks like the game's own.</summary>
/// <param name="popup_banner">The drawing in its window, by its name in the package.</param>
/// <param name="btn_content">The one on its bubble.</param>
/// <param name="localization_file">Its texts, see <see cref="LocalizationManager.LoadTextAssets"/>.</param>
public sealed record ExtraOfferBundleResources(
    string? popup_banner = null,
    string? btn_content = null,
    string localization_file = ""
);

/// <remarks>
/// A parcel from a server can bring drawings and texts along, in a package of its own: the one for "Beach" is called "offer-beach", and its table
/// "BundleBeachResources". It is fetched while nobody is at work, once in an evening.
/// </remarks>
public sealed partial class ExtraOfferManager
{
    /// <summary>The contents of the parcel that is on sale. Null for none.</summary>
    ExtraBundlesManager.BundleDTO? bundle;

    /// <summary>How far it had come when it was last looked at.</summary>
    DLCbaseDTO.Status bundle_status;

    bool called_download;

    /// <summary>Null until they are here. Drawings are named as <see cref="Pictures"/> knows them.</summary>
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
        // Most parcels have no package: then our host knows no version of it.
        if (ScreenGameLoader.IN_GAME || bundle is not { is_ready: true, hash.Length: > 0 })
            return;
        if (!called_download)
            bundle.DownloadData();
        called_download = true;
        if (bundle.status == bundle_status)
            return;
        bundle_status = bundle.status;
        if (bundle_status == DLCbaseDTO.Status.Downloaded)
            ExtraBundlesManager.instance.Load(bundle.bundle_name, () => Dress(bundle), onLoadFailed: null);
    }

    void Dress(ExtraBundlesManager.BundleDTO package)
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
        catch (InvalidDataException fault)
        {
            Tracking.Log($"Bad Extra Offer look: {fault.Message}");
        }

        string? Find(string? drawing) =>
            drawing is not null
            && Package.IsName(drawing)
            && Content.Has($"art/packages/{package.bundle_name}/{drawing}.svg")
                ? $"packages/{package.bundle_name}/{drawing}"
                : null;
    }
}
