namespace Kettlorum.Game.Minigames;

public sealed partial class GachaManager
{
    public sealed partial class GachaGameEvent
    {
        /// <summary>
        /// A season of the machine, with the number of turns that guarantee its suit, and the player's turns so far.
        /// </summary>
        public sealed class GachaEventDTO
        {
            const int LongTarget = 50;

            readonly CapsuleTable.Season season;
            readonly Saved<int> current_progress;

            /// <summary>True once the player has won the suit, which ends the season for them.</summary>
            readonly Saved<bool> event_just_claim;

            internal GachaEventDTO(CapsuleTable.Season season)
            {
                this.season = season;
                current_progress = new($"current_progress_gacha{season.Id}", 0);
                event_just_claim = new($"GachaEventclaimed_%_{season.Id}", false);
            }

            public GachaEvent event_id => season.Id;
            public string title_localization_id => season.Title;

            public string Outfit_id => GenderManager.instance.IsBoy ? season.Boy : season.Girl;

            public int Target_Progress => GameConfig.GetTestAB_GachaGame() == "1" ? LongTarget : season.Turns;

            public int Current_Progress => Math.Min(current_progress.Value, Target_Progress);

            public void PlayGacha(int plays) => current_progress.Value += plays;

            public void ResetProgres() => current_progress.Value = 0;

            public void CompleteProgressEvent() => event_just_claim.Value = true;

            public int Get_ETA_E_Event() => TimerEventManager.instance.GetETA(season.Timer);

            public bool E_Event_Time_IsAviable() => TimerEventManager.instance.IsActive(season.Timer);

            public bool E_Event_IsAviable() => E_Event_Time_IsAviable() && !event_just_claim.Value && !IsSuitOwned;

            /// <summary>True if the player has the season's suit, whether from the machine or from a shop.</summary>
            bool IsSuitOwned => OutfitManager.instance.GetItemSelection(Outfit_id)?.IsCollected == true;
        }
    }
}
