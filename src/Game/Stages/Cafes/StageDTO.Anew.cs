namespace Kettlorum.Game.Stages;

/// <remarks>A cafe that begins anew: its days, machines, dishes and its road of fame. Decoration and achievements stay.</remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>To be called in the cafe itself. Whoever pays for the old season does it in the same frame.</summary>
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

        /// <summary>What was earned still counts when the game is compared with its copy in the cloud.</summary>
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
