namespace Kettlorum.Game.Stages;

/// <remarks>
/// This file resets the cafe to its first day. Its machines, dishes and fame road are reset too, but not its decoration
/// and achievements.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>
        /// Resets the cafe, because a new season of it has started. If there's a prize for the old season, give it to
        /// the player in the same frame, so that the reset and the prize are saved together.
        /// </summary>
        public void ResetNewSeason()
        {
            current_season.Value = last_season;
            StoreOldSeasonProgress();
            ResetProgress();
            ResetMachines();
            ResetProducts();
            ResetRTF();
            SaveManager.instance.Save(saveCloud: false, "new season");
        }

        /// <summary>
        /// Adds the cafe's score to a total that survives the reset. Otherwise, the local save would seem to have less
        /// progress than the cloud save, and would be replaced by it.
        /// </summary>
        void StoreOldSeasonProgress() => SaveManager.instance.old_season_progress.Value += GetCurrentScore();

        void ResetProgress()
        {
            ResetProgress2();
            ResetHardLevels();
        }

        public void ResetMachines()
        {
            foreach (var spot in SpotManager.instance.GetItems(stage_id))
                if (!SpotDTO.IsBeauty(spot.Id))
                    spot.Reset(stage_id);
        }

        public void ResetProducts()
        {
            foreach (var dish in ProductManager.instance.GetItems(stage_id))
                dish.Reset(stage_id);
        }

        void ResetRTF() => RTFLevelManager.instance.GetStage(stage_id)?.ResetProgress();
    }
}
