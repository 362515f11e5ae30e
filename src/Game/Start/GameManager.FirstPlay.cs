namespace Kettlorum.Game.Interface;

/// <remarks>Where the start-up leads: who has played before sees the map, who is new is told a story, or thrown into the first day.</remarks>
public sealed partial class GameManager
{
    /// <summary>Who cooks as long as the player has not chosen.</summary>
    const GenderId FirstCook = GenderId.Female;

    static readonly PerGame<bool> playsFirstTime = new(static () => false);

    /// <summary>The human player's own place in every level.</summary>
    public OmniPlayer omniPlayer = OmniPlayer.Human;

    /// <summary>The cafe that loads now is followed by its first day, not by its map.</summary>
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
            // She cooks the first day, so she is in the mirror before it, too.
            GenderManager.instance.GenderId = FirstCook;
            GotoComic();
        }
    }

    /// <summary>The last that was announced.</summary>
    internal readonly Saved<string> new_version_visto = new("new_version_visto", "");

    /// <summary>The player has accepted the terms.</summary>
    internal readonly Saved<int> accept_tos = new("accept_tos", 0);

    /// <summary>Each version is announced once.</summary>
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

    /// <summary>Straight into the first day of the first cafe.</summary>
    public void PlayFirstTime()
    {
        FLAG_PLAY_FT = true;
        LevelManager.instance.Stage = StageId.Usa;
        LevelManager.instance.GetStage()!.Day = 1;
        if (!GenderManager.instance.HasGender)
            GenderManager.instance.Keep(FirstCook);
        SetFirstBuffs(StageId.Usa);
        GotoScene("StageLoader");
        TrackingAnalManager.Instance.SetCurrentStage(nameof(StageId.Usa));
    }

    /// <summary>What the cafe's map would have done on the way to the day.</summary>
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
