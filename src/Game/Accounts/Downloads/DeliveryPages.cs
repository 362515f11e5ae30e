/*
 * Registers four pages that show the stage map with downloads in different states. Each page opens
 * a prepared save through OpenMap; then AddDownloads fills the download lists and hands back the
 * local network, whose packages and reachability decide how a download ends. Network, storage and
 * managers are shared through static members, so a change must come before the tap it's meant to
 * affect.
 */
namespace Kettlorum.Game.Accounts;

/// <summary>
/// Screenshots for the developers' picture book: running and failed downloads on the map, for cafes and the food truck.
/// </summary>
sealed class DeliveryPages : Pages
{
    /// <summary>
    /// Usa must stay first, because OpenMap skips the first entry when it writes the unlock values.
    /// </summary>
    static readonly StageId[] cafes =
    [
        StageId.Usa,
        StageId.Brazil,
        StageId.Vegan,
        StageId.Mexico,
        StageId.Peru,
        StageId.ARG,
    ];

    /// <summary>
    /// The cafes and the truck are registered with the checksum of these bytes, so other contents
    /// fail verification.
    /// </summary>
    static readonly byte[] package = LocalNetwork.Pack(("nothing.json", ""));

    public DeliveryPages()
    {
        Page(
            "delivery",
            () => OpenMap(40),
            seconds: StartSeconds,
            static game =>
            {
                var network = AddDownloads(game);
                StartDownload(game, StageId.Usa); // The server doesn't have this package.
                // These three bytes don't match the registered checksum, which gives
                // AssetBundleLoadingError.
                network.Packages[$"{StageId.Brazil}"] = [1, 2, 3];
                StartDownload(game, StageId.Brazil);
                // Vegan's package is valid, so it passes verification and fails only when it's
                // stored.
                ExternalServices.Current.Packages = new FullStorage();
                network.Packages[$"{StageId.Vegan}"] = package;
                StartDownload(game, StageId.Vegan);
                network.IsReachable = false;
                StartDownload(game, StageId.Mexico);
                network.IsReachable = true;
                // A worker reads at most 64 KiB per frame, so 8 MiB needs at least 128 frames.
                network.Packages[$"{StageId.Peru}"] = new byte[8 << 20];
                StartDownload(game, StageId.Peru);
                network.IsReachable = false; // Interrupts the download halfway.
            }
        );
        Page("delivery-truck", () => OpenMap(41), seconds: StartSeconds, static game => AddDownloads(game));
        Page(
            "delivery-truck-comes",
            () => OpenMap(41),
            seconds: StartSeconds,
            static game =>
            {
                AddDownloads(game).Packages["truck"] = new byte[8 << 20];
                game.Tap("open-truck");
                game.Play(1);
            }
        );
        Page(
            "delivery-truck-stuck",
            () => OpenMap(41),
            seconds: StartSeconds,
            static game =>
            {
                // Unlike on the previous page, the network gets no package for the truck.
                AddDownloads(game);
                game.Tap("open-truck");
                game.Play(2);
            }
        );
    }

    static void OpenMap(int day) =>
        StageMapPages.Open(saved =>
        {
            saved.Set("0_dayUsa", day);
            saved.Set("0_ftr_unlock_seen", 1);
            BillboardManager.MarkRead(saved);
            foreach (var cafe in cafes.Skip(1))
                saved.Set($"0_last_unlock{cafe}", -2);
        });

    /// <summary>Registers the cafes and the truck as downloads that haven't been started, and opens the map.</summary>
    static LocalNetwork AddDownloads(TestGame game)
    {
        var manager = DLCManager.instance;
        manager.list_dlc_stage =
        [
            .. cafes.Select(static cafe => new DLCManager.DLCStageDTO(cafe, $"{cafe}", Package.HashOf(package))),
        ];
        manager.modules =
        [
            new DLCManagerFoodtruck { dlc_foodtruck = new(StageId.FTR, "truck", Package.HashOf(package)) },
        ];
        manager.Init(static () => { });
        GameManager.instance.GotoScene("StageMap");
        game.Play(6);
        return (LocalNetwork)ExternalServices.Current.Network;
    }

    static void StartDownload(TestGame game, StageId cafe)
    {
        game.Tap($"{cafe}/signs/sign/fetch");
        // Gives the queue time to act on this request before the caller changes the network for
        // the next cafe.
        game.Play(.8f);
    }

    sealed class FullStorage : MemoryPackageStorage
    {
        /// <summary>
        /// DownloadWorker catches this exception and reports InsufficientStorage.
        /// </summary>
        public override void Put(string name, string hash, byte[] bytes) =>
            throw new IOException("No space left on device");
    }
}
