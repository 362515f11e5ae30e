namespace Kettlorum.Game.Online;

/// <summary>
/// Duels, as stored on the server: rivals and results (in this file), and the seasons in which each cafe ranks its
/// cooks (VS_SaveSystem.Seasons.cs).
/// </summary>
public sealed partial class VS_SaveSystem()
    : SeasonClient<VS_SaveSystem, VS_SaveSystem.PrizeDTO, VS_SaveSystem.RankingDTO>(new OwedPrize("bm_prize_owed"))
{
    /// <summary>
    /// The version of the duels' rules. Days that were recorded with another version aren't replayed.
    /// </summary>
    public const int MULTIPLAYER_VERSION = 55;

    internal const int PlayedByTheGame = 1;
    internal const int RecordedDay = 2;

    static readonly PerGame<int> forced = new(static () => 0);

    static readonly PerGame<(bool BySurrender, bool ByFault)> end = new(static () => (false, false));

    Action<MatchDTO?, string>? onMatchmaking;
    CurrencySTO duel_fee_no_ticket = new(CurrencyId.Ingredients, 20);
    CurrencySTO duel_fee_yes_ticket = new(CurrencyId.Tickets, 1);

    /// <summary>
    /// The kind of rival to find: 1 for a bot, 2 for a day recorded on this computer, if there is one, and 0 to let
    /// the server decide. Only the developer tools in the workshop change this.
    /// </summary>
    public static int FORCE_TYPE
    {
        get => forced.Value;
        set => forced.Value = value;
    }

    /// <summary>True if the player gave up the last duel.</summary>
    public static bool MatchEndedBySurrender
    {
        get => end.Value.BySurrender;
        set => end.Value = end.Value with { BySurrender = value };
    }

    /// <summary>True if the last duel ended early because the rival had left.</summary>
    public static bool MatchEndedByFault
    {
        get => end.Value.ByFault;
        set => end.Value = end.Value with { ByFault = value };
    }

    /// <summary>True if this device is powerful enough for duels.</summary>
    public bool CanBM => SystemUtils.GetAndroidVersion() > 20;

    /// <summary>True if the player pays the fee with a ticket, which also makes the prize larger.</summary>
    public bool IsUsingTickets { get; set; }

    public CurrencySTO DuelFee
    {
        get
        {
            if (IsUsingTickets)
                return duel_fee_yes_ticket;
            if (NumberUtils.Parse(Tracking.instance.GetRemoteValue("price_play_bm"), out int price))
                duel_fee_no_ticket = duel_fee_no_ticket with { value = price };
            return duel_fee_no_ticket;
        }
    }

    public CurrencySTO DuelPrize_Static => new(CurrencyId.Nails, IsUsingTickets ? 50 : 20);

    protected override void Started() => SaveManager.instance.onResetedData += OnResetData;

    protected override void InstanceDestroyed()
    {
        if (SaveManager.Exists)
            SaveManager.instance.onResetedData -= OnResetData;
    }

    public void OnResetData(bool success, OperationStatus status) => IsUsingTickets &= !success;

    /// <summary>Asks the server for a rival.</summary>
    /// <param name="level">The day to play: the one before the latest day that the player has reached.</param>
    /// <param name="recipes">The number of dishes that the player has learned in this cafe.</param>
    /// <param name="callback">Gets null if no rival was found.</param>
    public void Matchmaking(string stage_id, int level, int recipes, int stars, Action<MatchDTO?, string> callback)
    {
        onMatchmaking = callback;
        MatchEndedBySurrender = false;
        MatchEndedByFault = false;
        OmniPlayerVS.FAULTS = 0;
        SendRequest(
            Access.SignedIn,
            "matchmakingBM2",
            new()
            {
                ["stage_id"] = stage_id,
                ["level"] = level,
                ["recipes"] = recipes,
                ["stars"] = stars,
                ["version"] = MULTIPLAYER_VERSION,
                ["platform"] = TrackingAnalManager.PLATFORM,
                ["type"] = FORCE_TYPE,
            },
            MatchDTO.Read,
            InvokeCallback,
            _ => InvokeCallback(null)
        );

        void InvokeCallback(MatchDTO? match) => Next(ref onMatchmaking)?.Invoke(match, "");
    }

    /// <summary>Saves the day that the player has just played, so that others can play against it.</summary>
    public void SaveMatch(MatchDTO match) =>
        SendRequest(
            Access.SignedIn,
            "saveMatchBM2",
            new()
            {
                ["stage_id"] = match.stage_id,
                ["level"] = match.level,
                ["recipes"] = match.recipes,
                ["stars"] = match.stars,
                ["score"] = match.score,
                ["time"] = match.time,
                ["version"] = MULTIPLAYER_VERSION,
                ["combo_money"] = match.combo_money,
                ["combo_max"] = match.combo_max,
                ["datax"] = match.datax,
                ["platform"] = TrackingAnalManager.PLATFORM,
            },
            Confirmed
        );

    /// <summary>Reports a recorded day that the player has complained about.</summary>
    public void ReportMatch(MatchDTO match) =>
        SendRequest(
            Access.SignedIn,
            "reportMatchBM",
            new() { ["match_id"] = match.match_id, ["stage_id"] = match.stage_id },
            Confirmed
        );

    /// <summary>Returns the ID of the text that explains an error code to the player.</summary>
    public static string GetErrorCaption(string error_code) =>
        error_code switch
        {
            "GooglePlayCancelled" => "login_caption",
            "FailedPrecondition" => "new_version_caption",
            nameof(OperationStatus.ECode.Unauthenticated)
            or nameof(OperationStatus.ECode.ModNotFound)
            or nameof(OperationStatus.ECode.AutoNotFound)
            or nameof(OperationStatus.ECode.DependenciesNotResolved)
            or nameof(OperationStatus.ECode.NullCredential)
            or nameof(OperationStatus.ECode.InternalError) => "bm_error_session",
            nameof(OperationStatus.ECode.GameCenterManual) => "bm_error_ban",
            _ => "bm_error_network",
        };

    /// <summary>Returns true if the error means that the player needs a newer version of the game.</summary>
    public static bool GetUpdateApp(string error_code) => error_code == "FailedPrecondition";

    public static void ShowError(string error_code, Action? then = null) =>
        PopupMessage.ShowError(new(GetErrorCaption(error_code)), updateApp: GetUpdateApp(error_code), then: then);

    /// <summary>A rival: a recorded day or a bot.</summary>
    public sealed class MatchDTO
    {
        /// <summary>The ID of the recorded day. Empty for a bot.</summary>
        public string match_id = "";

        public string name = "";
        public string stage_id = "";
        public int level = -1;
        public int recipes = -1;
        public int stars = -1;
        public int score = -1;

        /// <summary>Seconds that the day lasts.</summary>
        public float time = -1;

        public float combo_money;
        public float combo_max;

        /// <summary>A serialised <see cref="GameplayStorage"/>.</summary>
        public string datax = "";

        public bool IsBot { get; private init; }

        /// <summary>True if the rival is the player's own best day.</summary>
        internal bool IsOwnDay { get; private init; }

        /// <summary>Text ID of the rival's name when it's the player's own best day.</summary>
        internal const string OwnDay = "duel_own_day";

        /// <summary>The bot's difficulty. 0 is the weakest.</summary>
        public int BotDifficulty { get; private init; }

        /// <summary>The neighbour whom the bot plays. If it's null, the bot's name, look and habits are invented.</summary>
        public Neighbours.Cook? Neighbour { get; private init; }

        MatchDTO() { }

        /// <summary>Creates a reference to a recorded day, which is all that is needed to report it.</summary>
        public MatchDTO(string match_id, string stage_id)
        {
            this.match_id = match_id;
            this.stage_id = stage_id;
            level = 0;
            recipes = 0;
            stars = 0;
            score = 0;
            time = 0;
        }

        /// <summary>Creates a record of the day that the player has just played.</summary>
        public MatchDTO(
            string stage_id,
            int level,
            int recipes,
            int stars,
            int score,
            float time,
            int combo_money,
            int combo_max,
            string datax
        )
        {
            this.stage_id = stage_id;
            this.level = level;
            this.recipes = recipes;
            this.stars = stars;
            this.score = score;
            this.time = time;
            this.combo_money = combo_money;
            this.combo_max = combo_max;
            this.datax = datax;
            IsBot = datax == "";
        }

        public static MatchDTO Bot(int difficulty, Neighbours.Cook? neighbour = null) =>
            new()
            {
                IsBot = true,
                BotDifficulty = difficulty,
                Neighbour = neighbour,
                level = 0,
                recipes = 0,
                stars = 0,
                score = 0,
                time = 0,
            };

        /// <summary>
        /// Reads the server's answer: a recorded day, a bot that plays a neighbour, only the bot's difficulty, or
        /// nothing for the weakest bot.
        /// </summary>
        internal static MatchDTO Read(object? answer)
        {
            if (answer is null or long)
                return Bot(unchecked((int)(answer as long? ?? 0)));
            var match = Reply.Of(answer);
            return new()
            {
                match_id = match.Text("match_id"),
                name = match.Text("name"),
                stage_id = match.Text("stage_id"),
                level = match.Int("level", -1),
                recipes = match.Int("recipes", -1),
                stars = match.Int("stars", -1),
                score = match.Int("score", -1),
                time = match.Float("time", -1),
                combo_money = match.Int("combo_money"),
                combo_max = match.Int("combo_max"),
                datax = match.Text("datax"),
                IsBot = match.Text("datax") == "",
                IsOwnDay = match.Flag("is_own_day"),
                BotDifficulty = match.Int("difficulty"),
                Neighbour = Neighbours.Find(match.Int("neighbour")),
            };
        }
    }
}
