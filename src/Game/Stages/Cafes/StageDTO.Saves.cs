namespace Kettlorum.Game.Stages;

/// <remarks>Loading a cafe's progress. Its entries in the save end with the cafe's name, such as "dayUsa".</remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>More days than any cafe will ever have.</summary>
        const int MostDays = 9999;

        /// <summary>Not 0 once the map has shown the player that the cafe is new.</summary>
        internal readonly Saved<int> map_visto = new($"checked_{row.Stage}", 0);

        readonly Saved<int> last_page = new($"lastpage_{row.Stage}", 0);

        /// <summary>The lessons that the player has seen in this cafe, each with a comma in front.</summary>
        readonly Saved<string> tutos_vistos = new($"_Tuto_vistos_data_{row.Stage}", "");

        /// <summary>The page of the cafe's level map that was shown last.</summary>
        public int Last_Page
        {
            get => last_page.Value;
            set => last_page.Value = value;
        }

        internal void OnLoadData()
        {
            // A damaged save may contain a day before the first, or a number that is too high to count with.
            day = Math.Clamp(DayBest, 1, MostDays);
            if (day != DayBest)
                dayBest.Value = day;
            levels_shared.Clear();
            if (GetCurrentScore() == 0)
                BeginInThisSeason();
            last_status = GetStatus;
        }

        /// <summary>
        /// Moves players who haven't won anything yet to the current season, because they have no old one to finish.
        /// </summary>
        void BeginInThisSeason()
        {
            current_season.Value = last_season;
            WatchVistoNewSeason();
            WatchTutoNewSeason();
        }

        /// <summary>Called once the machines have been loaded. Updates everything that depends on them.</summary>
        public void LoadDataAfterSpots()
        {
            if (RecollectManager.instance.GetRecollect(recollect_id) is { } chest)
                chest.enabled = last_status == StageStatus.Open;
            beauty_level = 0;
            UpdateBeauty();
            UpdateStatus();
        }

        /// <summary>
        /// Returns true if the player has seen the lesson in this cafe. Part of a name is found, too, so no lesson's
        /// name may contain another's.
        /// </summary>
        public bool CheckTutoVisto(string id) => tutos_vistos.Value.Contains(id, StringComparison.Ordinal);

        public void SetTutoVisto(string id)
        {
            if (!CheckTutoVisto(id))
                tutos_vistos.Value += $",{id}";
        }

        public void ResetTutosVistos() => tutos_vistos.Value = "";
    }
}
