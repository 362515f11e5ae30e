namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds the player's best results: the most money and the most stars won on each day. In the list of money, day 1 has
/// index 0. In the list of stars, it has index 1.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>How many times the player has won and lost a certain day since the game was launched.</summary>
        public sealed class TempDataLevel
        {
            public int WinPlays;
            public int LosePlays;
        }

        /// <summary>How many stars the player gets for reaching each decoration level.</summary>
        static readonly int[] beautyStars = [0, 2, 3, 5];

        readonly Dictionary<int, TempDataLevel> temp_levelData = [];

        readonly Saved<List<int>> scores = new($"scores{row.Stage}", []);
        readonly Saved<List<int>> stars = new($"stars{row.Stage}", []);
        readonly Saved<List<int>> last_stars = new($"laststars{row.Stage}", []);
        readonly Saved<List<int>> bonuses_complete = new($"bonuses_complete{row.Stage}", []);

        readonly List<int> levels_shared = [];

        public int GetScoreAtLevel(int level) => scores.Value.ElementAtOrDefault(level - 1);

        /// <summary>
        /// Saves the money that the player has earned on a day, if it's more than ever before. Returns false if it
        /// isn't.
        /// </summary>
        public bool SetScoreAtLevel(int level, int score) => KeepBest(scores, level - 1, score);

        public int GetStarsAtLevel(int level) => stars.Value.ElementAtOrDefault(level);

        public void SetStarsAtLevel(int level, int star)
        {
            KeepBest(stars, level, star);
            AwardManager.instance.SetTrackCurrent(
                allstars_award_id,
                GetCurrentStars(include_rtf: false, include_beauty: true),
                track: true
            );
            LocalEventManager.instance.GetEvent()?.SetCurrentProgress();
        }

        static bool KeepBest(Saved<List<int>> best, int index, int value)
        {
            if (value <= best.Value.ElementAtOrDefault(index))
                return false;
            best.Change(list =>
            {
                while (list.Count <= index)
                    list.Add(0);
                list[index] = value;
            });
            return true;
        }

        /// <summary>
        /// Returns the player's stars on a day. If they had won more stars on it before the cafe was redesigned,
        /// returns that number.
        /// </summary>
        public int GetStarsAtLevel_Special(int level) =>
            current_reset.Value == 1
                ? Math.Max(last_stars.Value.ElementAtOrDefault(level), GetStarsAtLevel(level))
                : GetStarsAtLevel(level);

        /// <summary>Adds up the player's best earnings of all days.</summary>
        public int GetCurrentScore() => scores.Value.Sum();

        public int GetCurrentStars(bool include_rtf, bool include_beauty) =>
            StarsOfDays
            + (include_beauty ? GetCurrentBeautyStars() : 0)
            + (include_rtf ? RTFLevelManager.instance.GetStage(stage_id)?.GetCurrentStars() ?? 0 : 0);

        /// <summary>
        /// The stars won on the cafe's own days, without the fame road. If there are none, this returns 0 without
        /// reading the file with the days.
        /// </summary>
        int StarsOfDays => stars.Value.Count <= 1 ? 0 : stars.Value.Skip(1).Take(Days).Sum();

        public int GetTotalStars(bool include_rtf, bool include_beauty) =>
            3 * Days
            + (include_beauty ? GetTotalBeautyStars() : 0)
            + (include_rtf ? RTFLevelManager.instance.GetStage(stage_id)?.GetTotalStars() ?? 0 : 0);

        int Days => Math.Max(0, LastDay);

        /// <summary>Returns the stars for reaching this decoration level.</summary>
        public static int GetBeautyStars(int level) => beautyStars.ElementAtOrDefault(level);

        public int GetCurrentBeautyStars() =>
            beauty_level < beautyStars.Length ? beautyStars.Take(beauty_level + 1).Sum() : 0;

        public static int GetTotalBeautyStars() => beautyStars.Sum();

        /// <summary>Returns true if the coffee game can still be played before this day.</summary>
        public bool HasBonus(int level) => GetLevel(level)?.IsBonus == true && !IsBonusComplete(level);

        /// <summary>Returns true if the coffee game before this day was played.</summary>
        public bool IsBonusComplete(int level) => bonuses_complete.Value.Contains(level);

        public void SetBonusComplete(int level) => bonuses_complete.Change(played => played.Add(level));

        /// <summary>Returns true if the player has shared this day with friends since the game was loaded.</summary>
        public bool IsLevelShared(int level) => levels_shared.Contains(level);

        public void SetLevelShared(int level) => levels_shared.Add(level);

        /// <summary>Updates the achievements with progress that the player made before achievements existed.</summary>
        public void CompensateChivos()
        {
            if (DayBest <= 1)
                return;
            AwardManager.instance.SetTrackCurrent(beat_award_id, DayBest, track: true);
            AwardManager.instance.SetTrackCurrent(
                allstars_award_id,
                GetCurrentStars(include_rtf: false, include_beauty: true),
                track: true
            );
        }

        /// <summary>Counts a win on a day. -1 stands for the current day.</summary>
        public void SetLevelWin(int level) => PlaysOf(level).WinPlays++;

        public void SetLevelLose(int level) => PlaysOf(level).LosePlays++;

        public int GetLevelWins(int level) => temp_levelData.GetValueOrDefault(level)?.WinPlays ?? 0;

        public int GetLevelLosses(int level) => temp_levelData.GetValueOrDefault(level)?.LosePlays ?? 0;

        TempDataLevel PlaysOf(int level)
        {
            if (level == -1)
                level = day;
            if (!temp_levelData.TryGetValue(level, out var plays))
            {
                plays = new();
                temp_levelData.Add(level, plays);
            }
            return plays;
        }
    }
}
