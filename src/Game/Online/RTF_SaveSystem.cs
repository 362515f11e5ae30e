namespace Kettlorum.Game.Online;

/// <summary>
/// The records of the fame road, as stored on the server: the highest earnings on each day of a cafe's road.
/// </summary>
public sealed class RTF_SaveSystem : ServerClient<RTF_SaveSystem>
{
    readonly Saved<string> cloud_user_id = new("cloud_user_id", "");
    readonly Saved<string> cloud_user_name = new("cloud_user_name", "");

    Action<bool>? onLoadLevels;
    Dictionary<int, RTFLevelMetadataDTO> levels = [];

    /// <summary>The last won day that couldn't be reported to the server.</summary>
    (StageId Stage, RTFLevelMetadataDTO Level)? level_to_save;

    /// <summary>Raised when the player has set the record for a day. The argument is the day.</summary>
    public static event Action<int>? onHighscoreRecorded;

    /// <summary>The cafe that <see cref="LoadedLevels"/> belongs to, or null if nothing is loaded.</summary>
    public StageId? LoadedStage { get; private set; }

    /// <summary>The records of one cafe, by day.</summary>
    public IReadOnlyDictionary<int, RTFLevelMetadataDTO> LoadedLevels => levels;

    public void LoadLevels(StageId stage_id, Action<bool> callback)
    {
        if (LoadedStage == stage_id && levels.Count > 0)
        {
            callback(true);
            return;
        }
        onLoadLevels = callback;
        SetLevelsDirty();
        SendRequest(
            Access.Open,
            "loadLevelsRTF",
            new() { ["stage_id"] = $"{stage_id}" },
            static answer =>
                Reply
                    .ListOf(answer, static level => new RTFLevelMetadataDTO(level))
                    .ToDictionary(static level => level!.level, static level => level!),
            loaded =>
            {
                LoadedStage = stage_id;
                levels = loaded;
                InvokeCallback(true);
            },
            _ => InvokeCallback(false)
        );

        void InvokeCallback(bool success) => Next(ref onLoadLevels)?.Invoke(success);
    }

    /// <summary>Returns the record for a day, or null if none is known.</summary>
    public RTFLevelMetadataDTO? GetDBLevel(StageId stage_id, int index) =>
        LoadedStage == stage_id ? levels.GetValueOrDefault(index) : null;

    public void SetLevelsDirty()
    {
        LoadedStage = null;
        levels = [];
    }

    /// <summary>
    /// Reports a won day to the server. If this fails, the day is kept for <see cref="RetrySaveLevel"/>, which handles
    /// only the last such day.
    /// </summary>
    public void SaveLevel(StageId stage_id, RTFLevelMetadataDTO level)
    {
        var day = new Parameters()
            .AddString("stage_id", $"{stage_id}")
            .AddInt("level", level.level)
            .AddInt("score", level.score)
            .AddString("datax", level.datax)
            .AddInt("stars", level.stars);
        Reports.instance.Send(
            "saveLevelRTF",
            day,
            Confirmed,
            isRecord =>
            {
                if (isRecord)
                    OnScoreOverwrite(stage_id, level);
            },
            reason =>
            {
                if (reason == OperationStatus.ECode.InternalError)
                    level_to_save = (stage_id, level);
            }
        );
    }

    public void RetrySaveLevel()
    {
        if (level_to_save is not var (stage, level))
            return;
        level_to_save = null;
        SaveLevel(stage, level);
    }

    void OnScoreOverwrite(StageId stageId, RTFLevelMetadataDTO levelDTO)
    {
        levelDTO.uid = TempAuthUser.uid;
        levelDTO.name = TempAuthUser.name;
        if (LoadedStage == stageId)
            levels[levelDTO.level] = levelDTO;
        if (LevelManager.instance.stage == stageId)
            onHighscoreRecorded.Raise(levelDTO.level);
    }

    /// <summary>The highest earnings on a day, and who holds that record.</summary>
    public sealed class RTFLevelMetadataDTO
    {
        GameplayStorage? gameplayStorage;
        bool isRead;

        public int level;
        public int score;
        public int stars;
        public string uid = "";
        public string name = "";

        /// <summary>A serialised <see cref="GameplayStorageRTF"/>.</summary>
        public string datax = "";

        public RTFLevelMetadataDTO(int level, int score, int stars, string datax)
        {
            this.level = level;
            this.score = score;
            this.stars = stars;
            this.datax = datax;
        }

        internal RTFLevelMetadataDTO(Reply record)
            : this(record.Int("level"), record.Int("score"), record.Int("stars"), record.Text("datax"))
        {
            uid = record.Text("uid");
            name = record.Text("name");
        }

        internal bool IsMine => uid == TempAuthUser.uid;

        /// <summary>The name of the record's holder, as shown to the player.</summary>
        internal Words Holder => IsMine ? new Words("rtf_you") : Words.PlayerName(name);

        /// <summary>Returns the holder's look, or null if it can't be read.</summary>
        public GameplayStorage? GetGameplayStorage()
        {
            if (!isRead)
            {
                gameplayStorage = GameplayStorage.Deserialize(datax);
                isRead = true;
            }
            return gameplayStorage;
        }
    }

    /// <summary>
    /// The account with which the player was last signed in, so that they find their own records even when signed out.
    /// </summary>
    public static class TempAuthUser
    {
        public static bool logged_in_once => instance.cloud_user_id.Value.Length > 0;
        public static string uid => logged_in_once ? instance.cloud_user_id.Value : "%local_data%";
        public static string name => logged_in_once ? instance.cloud_user_name.Value : "You";

        public static void SetUser(string uid, string name)
        {
            instance.cloud_user_id.Value = uid;
            instance.cloud_user_name.Value = name;
        }
    }
}
