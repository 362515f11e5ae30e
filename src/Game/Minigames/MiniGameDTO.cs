namespace Kettlorum.Game.Minigames;

public sealed partial class MiniGameManager
{
    /// <summary>A token game: its price, when it's open, and the player's progress.</summary>
    public sealed class MiniGameDTO : AddressableResource<MinigameResources, MiniGame>
    {
        readonly MiniGameTable.Game row;
        readonly MiniGameTable table;
        readonly Saved<int> current_version_minigames;
        readonly Saved<int> total_plays;
        readonly Saved<bool> EndMinigame;

        internal MiniGameDTO(MiniGameTable.Game row, MiniGameTable table)
            : base(row.Id, MinigameResources.Of(row))
        {
            this.row = row;
            this.table = table;
            include_in_build = row.IncludeInBuild && MinigameResources.Has(row.Id);
            current_version_minigames = new($"%current_version_minigames%{row.Id}", -1);
            total_plays = new($"%total_plays_minigames%{row.Id}", 0);
            EndMinigame = new($"&&isMinigameEnd_{row.Id}&&", false);
        }

        public CurrencySTO price_open => row.Price;
        public CurrencyId currency_miniGame => row.Price.currency_id;

        /// <summary>The effect that's shown where tokens are spent.</summary>
        public EffectId waste_miniGame => row.Burst;
        public TimerEvent timer_id => row.Season;
        public GuideManager.GuideId GuideId => row.Guide;

        /// <summary>The variant of the stall's pictures that belongs to this game.</summary>
        internal string Look => row.Look;

        /// <summary>The ID of the text with the game's name.</summary>
        internal string Title => row.Title;
        internal string Tune => row.Tune;

        public int version_minigame => row.Version + (row.BeginsAnew ? table.SeasonOf(id, Clock.UtcNow) : 0);

        public int TotalPlays => total_plays.Value;
        public bool IsEnd => EndMinigame.Value;

        /// <summary>
        /// True while the game is at the stall. This only depends on the date, so it's the same for all players.
        /// </summary>
        public bool IsActive => include_in_build && GetETA() > 0;

        /// <summary>
        /// The version that the player saw last, or a negative number if they have never seen the game.
        /// </summary>
        internal int KnownVersion => current_version_minigames.Value;

        /// <summary>The save IDs of all values that are reset for a new version.</summary>
        internal IEnumerable<string> SaveIds =>
            [total_plays.Id, EndMinigame.Id, GuideManager.instance.SaveId(GuideId), $"&&saveData_minigame_{id}&&"];

        internal bool IsOutdated => current_version_minigames.Value != version_minigame;

        internal void NewVersionMiniGame()
        {
            // A player who has never seen the game has no lesson to repeat.
            if (current_version_minigames.Value >= 0)
                GuideManager.instance.ResetGuide(GuideId);
            total_plays.Value = 0;
            EndMinigame.Value = false;
            current_version_minigames.Value = version_minigame;
            if (row.EmptiesPurse)
                ResetCurrencie();
        }

        void ResetCurrencie()
        {
            if (BalanceManager.instance.GetCurrency(currency_miniGame) is > 0 and var left)
                BalanceManager.instance.SubstractCurrency(currency_miniGame, left);
        }

        internal void EndPlay() => total_plays.Value++;

        internal void EndGame() => EndMinigame.Value = true;

        public int GetETA() => table.SecondsLeft(id, Clock.UtcNow);
    }
}
