namespace Kettlorum.Game.Stages;

/// <remarks>
/// This file loads the cafe's progress. The keys of its values in the save end with the cafe's name, such as "dayUsa".
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>
        /// The highest day number that is accepted from a save. No cafe will ever have this many days.
        /// </summary>
        const int MostDays = 9999;

        /// <summary>0 until the map has presented this cafe to the player as new, then 1.</summary>
        internal readonly Saved<int> map_visto = new($"checked_{row.Stage}", 0);

        readonly Saved<int> last_page = new($"lastpage_{row.Stage}", 0);

        /// <summary>The names of the lessons that the player has seen in this cafe, each preceded by a comma.</summary>
        readonly Saved<string> tutos_vistos = new($"_Tuto_vistos_data_{row.Stage}", "");

        /// <summary>The page of the cafe's level map that was shown last.</summary>
        public int Last_Page
        {
            get => last_page.Value;
            set => last_page.Value = value;
        }

        internal void OnLoadData()
        {
            // A damaged save may contain a day below 1, or one so high that calculations with it would overflow.
            day = Math.Clamp(DayBest, 1, MostDays);
            if (day != DayBest)
                dayBest.Value = day;
            levels_shared.Clear();
            if (GetCurrentScore() == 0)
                BeginInThisSeason();
            last_status = GetStatus;
        }

        /// <summary>
        /// Moves players who haven't won anything yet to the current season, because they have no progress in an older
        /// one.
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
        /// Returns true if the player has seen this lesson in this cafe. All names are saved in a single string, which
        /// is searched for the name of this lesson, so no lesson's name may be part of another's.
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
