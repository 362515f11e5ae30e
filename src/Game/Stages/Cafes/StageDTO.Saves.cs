namespace Kettlorum.Game;

/// <remarks>What is remembered of a cafe, under names that end with it: "dayUsa".</remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        string day_save_id => field ??= $"day{stage_id}";
        string scores_save_id => field ??= $"scores{stage_id}";
        string stars_save_id => field ??= $"stars{stage_id}";
        string last_stars_save_id => field ??= $"laststars{stage_id}";
        string bonuses_complete_save_id => field ??= $"bonuses_complete{stage_id}";
        string last_unlock_save_id => field ??= $"last_unlock{stage_id}";
        string last_refurbish_save_id => field ??= $"last_refurbish{stage_id}";
        string current_season_save_id => field ??= $"current_season_{stage_id}";
        string current_reset_save_id => field ??= $"current_reset_{stage_id}";
        string visto_season_save_id => field ??= $"visto_season_{stage_id}";
        string tuto_season_save_id => field ??= $"tuto_season_{stage_id}";
        string adquire_season_save_id => field ??= $"adqsea_{stage_id}";
        string last_page_save_id => field ??= $"lastpage_{stage_id}";
        string hard_levels_save_id => field ??= $"hard_levels_{stage_id}";
        string fix_hard_levels_handicap_save_id => field ??= $"_fix_hlha{stage_id}";
        string tutos_vistos_save_id => field ??= $"_Tuto_vistos_data_{stage_id}";

        int last_page;

        /// <summary>The lessons seen here, with a comma before each.</summary>
        string tutos_vistos = "";

        /// <summary>The page of its map that was shown last.</summary>
        public int Last_Page
        {
            get => last_page;
            set => SaveManager.instance.SetData(last_page_save_id, last_page = value);
        }

        public void RegisterData()
        {
            var saves = SaveManager.instance;
            saves.RegisterData(day_save_id, 1);
            foreach (var list in new[] { scores_save_id, stars_save_id, last_stars_save_id, bonuses_complete_save_id }) saves.RegisterData(list, Enumerable.Empty<int>());
            saves.RegisterData(last_unlock_save_id, first_unlock);
            saves.RegisterData(last_refurbish_save_id, Never);
            foreach (var counter in new[] { current_season_save_id, current_reset_save_id, visto_season_save_id, tuto_season_save_id }) saves.RegisterData(counter, 0);
            saves.RegisterData(adquire_season_save_id, false);
            saves.RegisterData(last_page_save_id, 0);
            saves.RegisterData(hard_levels_save_id, JsonHelper.Write(new HardLevel()));
            saves.RegisterData(fix_hard_levels_handicap_save_id, 0);
            saves.RegisterData(tutos_vistos_save_id, "");
        }

        public void LoadData()
        {
            var saves = SaveManager.instance;
            day = saves.GetDataInt(day_save_id);
            // No road leads on from before the first day, where a damaged save may have put the player.
            if (day < 1) saves.SetData(day_save_id, day = 1);
            (scores, stars, last_stars) = (saves.GetDataListInt(scores_save_id), saves.GetDataListInt(stars_save_id), saves.GetDataListInt(last_stars_save_id));
            (bonuses_complete, levels_shared) = (saves.GetDataListInt(bonuses_complete_save_id), []);
            (last_unlock, last_refurbish) = (saves.GetDataInt(last_unlock_save_id), saves.GetDataInt(last_refurbish_save_id));
            (current_season, current_reset) = (saves.GetDataInt(current_season_save_id), saves.GetDataInt(current_reset_save_id));
            (visto_season, tuto_season) = (saves.GetDataInt(visto_season_save_id), saves.GetDataInt(tuto_season_save_id));
            last_page = saves.GetDataInt(last_page_save_id);
            hardLevels = JsonHelper.Read<HardLevel>(saves.GetDataString(hard_levels_save_id)) ?? new();
            fix_hard_levels_handicap = saves.GetDataInt(fix_hard_levels_handicap_save_id);
            tutos_vistos = saves.GetDataString(tutos_vistos_save_id);
            if (GetCurrentScore() == 0) BeginInThisSeason();
            last_status = GetStatus;
        }

        /// <summary>Who has won nothing yet has no old season to finish.</summary>
        void BeginInThisSeason()
        {
            SaveManager.instance.SetData(current_season_save_id, current_season = last_season);
            WatchVistoNewSeason();
            WatchTutoNewSeason();
        }

        /// <summary>Once the machines are known.</summary>
        public void LoadDataAfterSpots()
        {
            if (RecollectManager.instance.GetRecollect(recollect_id) is { } chest) chest.enabled = last_status == StageStatus.Open;
            beauty_level = 0;
            UpdateBeauty();
            UpdateStatus();
        }

        /// <summary>A part of a lesson's name finds it, too: no name may stand in another.</summary>
        public bool CheckTutoVisto(string id) => tutos_vistos.Contains(id, StringComparison.Ordinal);

        public void SetTutoVisto(string id)
        {
            if (!CheckTutoVisto(id)) SetTutosVistos($"{tutos_vistos},{id}");
        }

        public void ResetTutosVistos() => SetTutosVistos("");

        void SetTutosVistos(string ids) => SaveManager.instance.SetData(tutos_vistos_save_id, tutos_vistos = ids);
    }
}
