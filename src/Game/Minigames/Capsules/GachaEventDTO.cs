namespace Kettlorum.Game;

public sealed partial class GachaManager
{
    public sealed partial class GachaGameEvent
    {
        /// <summary>One season of the machine: how many turns bring its suit, and how many there were.</summary>
        public sealed class GachaEventDTO
        {
            const int LongTarget = 50;

            readonly CapsuleTable.Season season;
            int current_progress;

            /// <summary>The suit is won. The season is over for this player.</summary>
            bool event_just_claim;

            internal GachaEventDTO(CapsuleTable.Season season) => this.season = season;

            public GachaEvent event_id => season.Id;
            public string title_localization_id => season.Title;

            string current_Progress_SaveId => $"current_progress_gacha{event_id}";
            string save_event_claim_id => $"GachaEventclaimed_%_{event_id}";

            public string Outfit_id => GenderManager.instance.IsBoy ? season.Boy : season.Girl;

            public int Target_Progress => GameConfig.GetTestAB_GachaGame() == "1" ? LongTarget : season.Turns;

            public int Current_Progress => Math.Min(current_progress, Target_Progress);

            internal void OnLoadingData()
            {
                SaveManager.instance.RegisterData(current_Progress_SaveId, 0);
                SaveManager.instance.RegisterData(save_event_claim_id, false);
            }

            internal void OnLoadData()
            {
                current_progress = SaveManager.instance.GetDataInt(current_Progress_SaveId);
                event_just_claim = SaveManager.instance.GetDataBool(save_event_claim_id);
            }

            public void PlayGacha(int plays) => Keep(current_progress + plays, event_just_claim);
            public void ResetProgres() => Keep(0, event_just_claim);
            public void CompleteProgressEvent() => Keep(current_progress, isWon: true);

            void Keep(int progress, bool isWon)
            {
                (current_progress, event_just_claim) = (progress, isWon);
                SaveManager.instance.SetData(current_Progress_SaveId, progress);
                SaveManager.instance.SetData(save_event_claim_id, isWon);
            }

            public int Get_ETA_E_Event() => TimerEventManager.instance.GetETA(season.Timer);
            public bool E_Event_Time_IsAviable() => TimerEventManager.instance.IsActive(season.Timer);
            public bool E_Event_IsAviable() => E_Event_Time_IsAviable() && !event_just_claim;
        }
    }
}
