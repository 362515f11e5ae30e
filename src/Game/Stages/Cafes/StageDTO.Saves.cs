namespace Kettlorum.Game.Stages;

/// <remarks>When the game is loaded. What is remembered of a cafe stands under names that end with it: "dayUsa".</remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>No cafe will ever have more.</summary>
        const int MostDays = 9999;

        /// <summary>The map has led the player to it when it was new.</summary>
        internal readonly Saved<int> map_visto = new($"checked_{row.Stage}", 0);

        readonly Saved<int> last_page = new($"lastpage_{row.Stage}", 0);

        /// <summary>The lessons seen here, with a comma before each.</summary>
        readonly Saved<string> tutos_vistos = new($"_Tuto_vistos_data_{row.Stage}", "");

        /// <summary>The page of its map that was shown last.</summary>
        public int Last_Page
        {
            get => last_page.Value;
            set => last_page.Value = value;
        }

        internal void OnLoadData()
        {
            // A damaged save may have put the player where no road leads on, or where days can no longer be counted.
            day = Math.Clamp(DayBest, 1, MostDays);
            if (day != DayBest)
                dayBest.Value = day;
            levels_shared.Clear();
            if (GetCurrentScore() == 0)
                BeginInThisSeason();
            last_status = GetStatus;
        }

        /// <summary>Who has won nothing yet has no old season to finish.</summary>
        void BeginInThisSeason()
        {
            current_season.Value = last_season;
            WatchVistoNewSeason();
            WatchTutoNewSeason();
        }

        /// <summary>Reads what needs the machines, once they are known.</summary>
        public void LoadDataAfterSpots()
        {
            if (RecollectManager.instance.GetRecollect(recollect_id) is { } chest)
                chest.enabled = last_status == StageStatus.Open;
            beauty_level = 0;
            UpdateBeauty();
            UpdateStatus();
        }

        /// <summary>A part of a lesson's name finds it, too: no name may stand in another.</summary>
        public bool CheckTutoVisto(string id) => tutos_vistos.Value.Contains(id, StringComparison.Ordinal);

        public void SetTutoVisto(string id)
        {
            if (!CheckTutoVisto(id))
                tutos_vistos.Value += $",{id}";
        }

        public void ResetTutosVistos() => tutos_vistos.Value = "";
    }
}
