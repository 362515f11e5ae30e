/*
 * Runs downloads through the game's managers against a LocalNetwork whose packages, replies and
 * streams the tests control. Begin installs that network, builds the managers and registers one
 * cafe; a test then calls DownloadData, lets time pass with Play, and checks the status, the error
 * and what the package storage holds. Two tests go through the map instead, by tapping its
 * buttons, and a few call Package or FolderPackageStorage directly. LimitedStorage and SlowStream
 * simulate a full disk and a slow, broken or silent transfer.
 */
namespace Kettlorum.Tests.Accounts;

/// <summary>Downloads of cafes and extra offers, and everything that can go wrong on the way.</summary>
public class DownloadTests : Stage
{
    const string Table = "DLCUsaResources2";

    /// <summary>A package with a copy of the diner that has its own pictures.</summary>
    static readonly byte[] cafePackage = LocalNetwork.Pack([
        (Table + ".json", Content.Text("cafes/usa.json").Replace("\"theme/usa\"", "\"packages/corner\"")),
        .. Directory
            .GetFiles(Content.PathOf("art/theme/usa"), "*.svg")
            .Select(static file => ($"art/{Path.GetFileName(file)}", File.ReadAllText(file))),
    ]);

    readonly LocalNetwork network = new();
    DLCManager.DLCStageDTO cafe = new(StageId.Usa);

    /// <summary>
    /// Puts the package on the server and makes the cafe expect its hash, unless another hash is
    /// given to stand for a different version. The network is set before Managers.Build, and the
    /// cafe list before Init. A second call builds new managers but keeps the current package
    /// storage, so earlier downloads are still there.
    /// </summary>
    void Begin(byte[] package, string? hash = null)
    {
        ExternalServices.Current.Network = network;
        network.Packages["corner"] = package;
        Managers.Build();
        cafe = new(StageId.Usa, "corner", hash ?? Package.HashOf(package)) { old_bundle_names = ["old-corner"] };
        DLCManager.instance.list_dlc_stage = [cafe];
        DLCManager.instance.Init(static () => { });
        Frame();
    }

    [Fact]
    public void Cafe_download_pauses_without_a_network_then_finishes_and_the_cafe_opens()
    {
        // An older package, listed in old_bundle_names, that the finished download has to remove.
        ExternalServices.Current.Packages.Put("old-corner", "1", []);
        Begin(cafePackage);
        Assert.Equal(DLCbaseDTO.Status.NotDownloaded, cafe.status);
        // Small reads keep the download unfinished long enough to cut the network in the middle.
        network.OpenStream = static bytes => new SlowStream(bytes, chunks: 10);
        cafe.DownloadData();
        Play(.1f);
        network.IsReachable = false;
        // Lets the download come to rest before its progress is noted. Without this step, a read
        // still under way could change the number that is compared after the long wait.
        Play(.1f);
        var pausedProgress = cafe.download_progress;
        Play(15);
        Assert.InRange(cafe.download_progress, .1f, .9f);
        Assert.Equal((DLCbaseDTO.Status.Downloading, pausedProgress), (cafe.status, cafe.download_progress));
        network.IsReachable = true;
        Play(1);
        Assert.Equal(
            (DLCbaseDTO.Status.Downloaded, false),
            (cafe.status, ExternalServices.Current.Packages.Has("old-corner", "1"))
        );

        // Stays null if neither callback runs, so a missing answer fails the assertion just as a
        // failed load does.
        bool? isOpen = null;
        DLCManager.instance.Load(StageId.Usa, DLCManager.ResourceId.All, () => isOpen = true, () => isOpen = false);
        Play(1);
        Assert.True(isOpen);
        // The cafe's pictures are available only while it is loaded: the same path must be gone
        // after Unload.
        Assert.True(DLCManager.instance.dlc_res!.HasAssets() && Content.Has("art/packages/corner/floor.svg"));
        DLCManager.instance.Unload();
        Assert.False(Content.Has("art/packages/corner/floor.svg"));

        // The stored copy has a different hash from the one now expected, yet the cafe must still
        // count as downloaded.
        Begin(cafePackage, hash: "of the next version");
        Assert.Equal(DLCbaseDTO.Status.Downloaded, cafe.status);
    }

    /// <summary>
    /// The callback registers two more downloads while the manager is still reporting the first.
    /// None of the three may be lost or reported twice, and they must finish in the order of
    /// registration.
    /// </summary>
    [Fact]
    public void Downloads_started_in_a_success_callback_complete_once_each()
    {
        Begin(cafePackage);
        var completed = new List<string>();
        var downloads = DownloadManager.instance;
        downloads.onDownloadSucceed += (id, _) =>
        {
            completed.Add(id);
            if (id == "one")
                StartDownload("two");
            if (id == "one")
                StartDownload("three");
        };
        StartDownload("one");
        Play(2);
        Assert.Equal(["one", "two", "three"], completed);

        void StartDownload(string id)
        {
            network.Packages[id] = cafePackage;
            // The three downloads share the same bytes and hash, so only the id tells them apart.
            downloads.RegisterDownload(id, [], id, Package.HashOf(cafePackage));
        }
    }

    /// <summary>The player is on the map, and the diner's files must first be downloaded from our server.</summary>
    [Fact]
    public void Failed_cafe_download_can_be_retried_on_the_map()
    {
        using var game = new TestGame(TestGame.SavedInDiner(20));
        game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map");
        ExternalServices.Current.Network = network;
        network.Packages["corner"] = cafePackage;
        cafe = new(StageId.Usa, "corner", Package.HashOf(cafePackage));
        DLCManager.instance.list_dlc_stage = [cafe];
        DLCManager.instance.Init(static () => { });
        // The game is already on the map when the cafe list is replaced, so the scene is entered
        // again to show the new cafe.
        GameManager.instance.GotoScene("StageMap");
        game.Play(6);
        network.ResponseMode = SimulatedResponse.Refuses;
        game.Tap("fetch");
        game.PlayUntil(() => game.Sees("van is stuck"));
        network.ResponseMode = SimulatedResponse.Answers;
        // The same button that started the failed download starts the next attempt.
        game.Tap("fetch");
        game.PlayUntil(() => game.CanTap("enter"));
        game.Tap("enter");
        game.PlayUntil(static () => TestGame.IsIn("LevelMap"), what: "in the diner");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Failed_truck_download_can_be_retried_on_the_map()
    {
        var saved = TestGame.SavedInDiner(41);
        saved.Set("0_ftr_unlock_seen", 1);
        using var game = new TestGame(saved);
        game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map");
        // Built now but not yet put on the server, so the first two attempts find no package
        // called "truck".
        var package = LocalNetwork.Pack(("DLCFTRResources2.json", Content.Text("foodtruck/floor.json")));
        ExternalServices.Current.Network = network;
        DLCManager.instance.modules =
        [
            new DLCManagerFoodtruck { dlc_foodtruck = new(StageId.FTR, "truck", Package.HashOf(package)) },
        ];
        DLCManager.instance.Init(static () => { });
        GameManager.instance.GotoScene("StageMap");
        game.Play(6);
        game.Tap("open-truck");
        game.PlayUntil(() => game.CanTap("ok"));
        game.Play(2);
        game.Tap("ok");
        var sign = Scenes.Find<DownloadCafeMod>()!.Object;
        // Waits until the sign is partly grown, so that the next tap interrupts its animation.
        game.PlayUntil(() => sign.Scale.X is > 0 and < 1);
        game.Tap("open-truck"); // The player presses again before the retry sign has fully appeared.
        game.PlayUntil(() => game.CanTap("ok"));
        game.Play(2);
        game.Tap("ok");
        game.Play(1);
        Assert.True(game.Sees("Send for it"));
        // The interrupted animation must not leave the sign at a size between zero and one.
        Assert.Equal(Vector2.One, sign.Scale);
        // From here on the server has the package, and the third attempt can succeed.
        network.Packages["truck"] = package;
        game.Tap("open-truck");
        game.PlayUntil(
            static () => DLCManager.instance.GetFoodtruckDLC()!.status == DLCbaseDTO.Status.Downloaded,
            what: "a truck on the quay"
        );
        game.Play(2);
        Assert.False(game.Sees("Send for it"));
        game.Tap("open-truck");
        game.PlayUntil(static () => TestGame.IsIn("LevelMapFoodtruck"));
        Assert.Empty(game.Errors);
    }

    /// <summary>What goes wrong, the error code, and the text that the player sees.</summary>
    public static TheoryData<string, string, string> Failures =>
        new()
        {
            { "no network", "NetworkError", "error_dwn_no_internet" },
            { "not there", "BundleUnavailable", "error_dwn_bundle_unavailable" },
            { "breaks off", "NetworkError", "error_dwn_no_internet" },
            { "falls silent", "NetworkError", "error_dwn_no_internet" },
            { "damaged", "AssetBundleLoadingError", "error_dwn_fail" },
            { "full disk", "InsufficientStorage", "error_dwn_storage" },
        };

    /// <summary>
    /// Runs once for each row of Failures. The first half causes the failure and checks the status,
    /// code and text; the second half undoes every cause and downloads again with the same cafe
    /// object, which must not be held back by its earlier error.
    /// </summary>
    [Theory, MemberData(nameof(Failures))]
    public void Failed_download_is_reported_leaves_nothing_behind_and_can_be_retried(
        string failure,
        string code,
        string text
    )
    {
        var storage = new LimitedStorage { IsFull = failure == "full disk" };
        ExternalServices.Current.Packages = storage;
        Begin(cafePackage);
        network.IsReachable = failure != "no network";
        if (failure == "not there")
            network.Packages.Clear();
        // Replaces the ninth byte from the end with 7 and keeps the length. In a package of 100
        // bytes, indexes 0 to 90 stay, 91 becomes 7, and 92 to 99 stay. The size therefore gives
        // no hint of the damage.
        if (failure == "damaged")
            network.Packages["corner"] = [.. cafePackage[..^9], 7, .. cafePackage[^8..]];
        // Five reads succeed and the sixth throws, so part of the package has already arrived.
        if (failure == "breaks off")
            network.OpenStream = static bytes => new SlowStream(bytes, 10) { BreaksAt = 5 };
        // The sixth read never returns. The download has to give up by itself within the Play(12)
        // below.
        if (failure == "falls silent")
            network.OpenStream = static bytes => new SlowStream(bytes, 10) { StallsAt = 5 };
        cafe.DownloadData();
        Play(12);
        Assert.Equal((DLCbaseDTO.Status.NotDownloaded, code, text), (cafe.status, cafe.error_code, cafe.error_desc));
        // No partial or damaged package may be stored under the expected hash, where it could
        // later pass for a finished download.
        Assert.False(storage.Has("corner", cafe.hash));

        network.IsReachable = true;
        network.OpenStream = static bytes => new MemoryStream(bytes);
        network.Packages["corner"] = cafePackage;
        storage.IsFull = false;
        cafe.DownloadData();
        Play(1);
        Assert.Equal(DLCbaseDTO.Status.Downloaded, cafe.status);
    }

    /// <summary>
    /// The paths climb out of the folder with either kind of slash, start at a root or a drive, or
    /// name a program or a hidden file. The archive also holds a table, so a missing table can't be
    /// the reason for the null result.
    /// </summary>
    [Theory]
    [
        InlineData("../evil.json"),
        InlineData("/etc/evil.json"),
        InlineData("art\\..\\evil.svg"),
        InlineData("C:/evil.json"),
        InlineData("evil.dll"),
        InlineData("art/.hidden.svg")
    ]
    public void Package_with_a_program_or_a_path_outside_its_folder_is_rejected(string path) =>
        Assert.Null(Package.Read("corner", LocalNetwork.Pack((Table + ".json", "{}"), (path, "evil"))));

    [Fact]
    public void Package_without_its_table_is_not_kept()
    {
        // Begin takes the hash from this very package, so the download arrives undamaged and only
        // its contents can be the reason for rejecting it.
        Begin(LocalNetwork.Pack(("art/floor.svg", "<svg/>")));
        cafe.DownloadData();
        Play(1);
        Assert.Equal(
            (DLCbaseDTO.Status.NotDownloaded, false),
            (cafe.status, ExternalServices.Current.Packages.Has("corner", cafe.hash))
        );
    }

    [Fact]
    public void Package_damaged_on_the_disk_can_be_downloaded_again()
    {
        // Three meaningless bytes are stored under the correct hash, so looking up the name and
        // hash finds a package, and only reading it reveals the damage.
        ExternalServices.Current.Packages.Put("corner", Package.HashOf(cafePackage), [1, 2, 3]);
        Begin(cafePackage);
        Assert.False(TryLoad());
        // After the failed load the cafe must not count as downloaded, or the player could neither
        // open it nor fetch it again.
        Assert.Equal(DLCbaseDTO.Status.NotDownloaded, cafe.status);
        cafe.DownloadData();
        Play(1);
        Assert.True(TryLoad());

        bool TryLoad()
        {
            bool? isOpen = null;
            DLCManager.instance.Load(StageId.Usa, DLCManager.ResourceId.All, () => isOpen = true, () => isOpen = false);
            Play(1);
            // Throws if neither callback has run by now, so a load that never answers can't pass
            // for a failed one.
            return isOpen!.Value;
        }
    }

    [Fact]
    public void Package_delivered_by_the_store_needs_no_download_from_our_server()
    {
        Begin(cafePackage);
        var store = new LocalNetwork { Packages = { ["corner"] = cafePackage } };
        ExternalServices.Current.StorePackages = store;
        // Our server no longer has the package, so a successful download proves that it came from
        // the store.
        network.Packages.Clear();
        cafe.DownloadData();
        Play(1);
        Assert.Equal(DLCbaseDTO.Status.Downloaded, cafe.status);
    }

    /// <summary>
    /// Our server's list of packages says which version is current. Nothing is downloaded until that list has been
    /// read.
    /// </summary>
    [Fact]
    public void Offer_is_replaced_when_the_server_has_a_newer_version()
    {
        const string OldHash = "0123";
        Begin(cafePackage);
        // The old version is both in the storage and remembered in the preferences, as after an
        // earlier download.
        ExternalServices.Current.Packages.Put("summer", OldHash, []);
        Preferences.Player.Set("_hash_summer", OldHash);
        network.Packages["summer"] = LocalNetwork.Pack(("BundleSummerResources.json", """{"title":"Summer"}"""));
        network.ResponseMode = SimulatedResponse.Refuses;
        var bundles = ExtraBundlesManager.instance;
        bundles.Init();
        var summer = bundles.CreateBundle("summer", "BundleSummerResources")!;
        Play(1);
        Assert.False(summer.is_ready);
        network.ResponseMode = SimulatedResponse.Answers;
        // Nothing asks for the list again here: the manager has to repeat the refused request by
        // itself during this time.
        Play(300);
        // The server's package has a different hash from the stored "0123", so the offer is ready
        // but has to be downloaded.
        Assert.Equal((true, DLCbaseDTO.Status.NotDownloaded), (summer.is_ready, summer.status));

        summer.DownloadData();
        Play(1);
        var isLoaded = false;
        // No time passes before the assertion, so Load must call back immediately for a downloaded
        // offer.
        bundles.Load("summer", () => isLoaded = true, onLoadFailed: null);
        Assert.Equal(
            (true, """{"title":"Summer"}""", false),
            (isLoaded, summer.bundle_res, ExternalServices.Current.Packages.Has("summer", OldHash))
        );
        // An id that is already registered gets no second bundle, even with another resource name.
        Assert.Null(bundles.CreateBundle("summer", "again"));
    }

    [Fact]
    public void Package_on_the_disk_is_read_whole_or_not_at_all()
    {
        var folder = Directory.CreateTempSubdirectory("kettlorum-").FullName;
        try
        {
            var storage = new FolderPackageStorage(folder);
            var hash = Package.HashOf(cafePackage);
            // A second version of the same package, which Clear must delete because only the
            // current hash is kept.
            storage.Put("corner", "older", [1]);
            storage.Put("corner", hash, cafePackage);
            storage.Clear("corner", keep: hash);
            // A new storage object has nothing in memory, so the package must come from the
            // folder.
            Assert.True(new FolderPackageStorage(folder).Read("corner", hash)!.TryGetTable(Table, out _));
            var file = Assert.Single(Directory.GetFiles(folder));
            // Cuts off only the last byte, and the file must then be refused as a whole.
            File.WriteAllBytes(file, cafePackage[..^1]);
            Assert.Null(storage.Read("corner", hash));
            Assert.Throws<ArgumentException>(() => storage.Put("../corner", hash, cafePackage));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>A store for downloaded packages that can run out of space.</summary>
    sealed class LimitedStorage : MemoryPackageStorage
    {
        internal bool IsFull { get; set; }

        /// <summary>
        /// Throws before the base class stores anything, so a full disk leaves no entry behind.
        /// </summary>
        public override void Put(string name, string hash, byte[] bytes)
        {
            if (IsFull)
                throw new IOException("No space left on device");
            base.Put(name, hash, bytes);
        }
    }

    /// <summary>A slow download that can break off or stall.</summary>
    sealed class SlowStream(byte[] bytes, int chunks) : MemoryStream(bytes)
    {
        /// <summary>
        /// Counts the calls to ReadAsync, including the one that fails or stalls.
        /// </summary>
        int reads;

        /// <summary>
        /// With the default value the limit is never reached, so a plain SlowStream is only slow.
        /// </summary>
        internal int BreaksAt { get; init; } = int.MaxValue;
        internal int StallsAt { get; init; } = int.MaxValue;

        public override async ValueTask<int> ReadAsync(
            Memory<byte> buffer,
            CancellationToken cancellationToken = default
        )
        {
            reads++;
            if (reads > BreaksAt)
                throw new IOException("Connection reset by peer");
            // This task is never completed and the token is not watched, so even cancelling
            // doesn't end the read. The caller must stop waiting.
            if (reads > StallsAt)
                await new TaskCompletionSource().Task;
            // Returns a limited piece per read: 1000 bytes in 10 chunks give at most 101 bytes
            // each, and the tenth read gets the last 91. The added 1 matters for streams shorter
            // than the number of chunks, where the division gives 0 and an empty read would look
            // like the end.
            return Read(buffer.Span[..Math.Min(buffer.Length, (int)Length / chunks + 1)]);
        }
    }
}
