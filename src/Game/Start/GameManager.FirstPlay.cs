namespace Kettlorum.Game.Interface;

/// <remarks>
/// Decides what comes after the start-up. A player who has played before sees the map. A new player sees the comic, or
/// starts the first day immediately.
/// </remarks>
public sealed partial class GameManager
{
    /// <summary>The cook to use until the player has chosen one.</summary>
    const GenderId FirstCook = GenderId.Female;

    static readonly PerGame<bool> playsFirstTime = new(static () => false);

    /// <summary>The human player, as opposed to bots and recorded players.</summary>
    public OmniPlayer omniPlayer = OmniPlayer.Human;

    /// <summary>True if the cafe that is being loaded starts with its first day, not with its map.</summary>
    public static bool FLAG_PLAY_FT
    {
        get => playsFirstTime.Value;
        set => playsFirstTime.Value = value;
    }

    void OnComplete()
    {
        OnComplete2();
        AnnounceNewVersion();
    }

    public void OnComplete2()
    {
        if (AdminOptions.NEW_RECRUIT)
            GotoScene(NewRecruitDemo.Menu);
        else if (GenderManager.instance.HasGender)
            GotoScene("StageMap");
        else
        {
            // The first day is played with this cook, so anything that shows the cook before that, such as the mirror
            // in the wardrobe, should show her, too.
            GenderManager.instance.GenderId = FirstCook;
            GotoComic();
        }
    }

    /// <summary>The last version that has been announced to the player.</summary>
    internal readonly Saved<string> new_version_visto = new("new_version_visto", "");

    /// <summary>1 if the player has accepted the terms of service, otherwise 0.</summary>
    internal readonly Saved<int> accept_tos = new("accept_tos", 0);

    /// <summary>Announces each new version once.</summary>
    static void AnnounceNewVersion()
    {
        var newest = SaveManager.NumerizeVersion(Tracking.instance.GetRemoteValue("current_version"));
        var seen = SaveManager.NumerizeVersion(instance.new_version_visto.Value);
        if (newest >= 1 && seen < newest && SaveManager.NumerizeVersion(Device.Version) < newest)
            GenericNotificationManager.HasNewVersionAvailable = true;
    }

    void GotoComic()
    {
        if (GameConfig.CanSkipComic())
            PlayFirstTime();
        else
            GotoScene("Comic");
    }

    /// <summary>Starts the first day of the first cafe immediately.</summary>
    public void PlayFirstTime()
    {
        FLAG_PLAY_FT = true;
        LevelManager.instance.Stage = StageId.Usa;
        LevelManager.instance.GetStage()!.Day = 1;
        if (!GenderManager.instance.HasGender)
            GenderManager.instance.SaveChoice(FirstCook);
        SetFirstBuffs(StageId.Usa);
        GotoScene("StageLoader");
    }

    /// <summary>
    /// Sets the buffs that the cafe's map normally sets before a day starts. The player's first day starts without that
    /// map.
    /// </summary>
    void SetFirstBuffs(StageId stage)
    {
        GlobalBuffManager.instance.RemoveAll();
        SkillManager.instance.SetBuffs(stage, omniPlayer);
        SpotManager.instance.SetBuff(stage, "Warranty", omniPlayer);
        if (LevelManager.instance.GetStage(stage)?.GetLevel(-1)?.game_mode != GameModeId.Fast)
            return;
        GlobalBuffManager.instance.Add(BuffId.MachineCDRFastMode, omniPlayer);
        GlobalBuffManager.instance.Add(BuffId.MoveSpeedFastMode, omniPlayer);
    }
}
