namespace Kettlorum.Game;

public sealed partial class LevelManager
{
    /// <summary>One cafe. So far it only knows which edition of its days is played.</summary>
    public sealed partial class StageDTO
    {
        /// <summary>Which of several sets of days; -1 until one is chosen.</summary>
        public int variant_version = -1;

        public int major_version, minor_version;

        public string GetCalibrationVersion() => $"{major_version}.{minor_version}";
    }
}
