namespace Kettlorum.Game;

public sealed partial class LevelManager
{
    /// <summary>One cafe, and how far the player is in it.</summary>
    public sealed partial class StageDTO(StageId stage_id)
    {
        public enum StageStatus { Open, Closed, Building, Opening, Refurbising, Refurbished }

        public StageId stage_id { get; } = stage_id;
        public CoffeMode CoffeMode { get; set; }

        /// <summary>Which of several sets of days; -1 until one is chosen.</summary>
        public int variant_version = -1;

        public int major_version, minor_version;

        public StageStatus GetStatus => stage_id == StageId.Usa ? StageStatus.Open : StageStatus.Closed;

        /// <summary>The day that is played, or would be. A new best day is kept as such.</summary>
        public int Day
        {
            get;
            set
            {
                field = value;
                DayBest = Math.Max(DayBest, value);
            }
        } = 1;

        public int DayBest { get; private set; } = 1;

        /// <summary>Stars won on a day, before its cafe was reworked or since.</summary>
        public int GetStarsAtLevel_Special(int level) => 0;

        public string GetCalibrationVersion() => $"{major_version}.{minor_version}";
    }
}
