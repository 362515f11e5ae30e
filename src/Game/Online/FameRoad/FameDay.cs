namespace Kettlorum.Game.Online;

/// <summary>A day of the fame road, beyond the cafe's own: it asks for money and a chain under rules.</summary>
sealed class FameDay : DayKind
{
    /// <summary>Null in a cafe that has none.</summary>
    internal static RTFLevelManager.RTFStageDTO? Road => RTFLevelManager.instance.GetStage(StageId.None);

    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.RTF;
    internal override string Scene => "GameRTF";
    internal override Template Build => DayScene.Build;

    internal override GameLogicExtraTime MakeLogic() => new GameLogicRTF();

    internal override LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) =>
        Road?.GetLevelGameplayConfig() ?? GuestsOfLevel(player);

    /// <summary>All its days are built on one of the cafe's.</summary>
    internal override Index LastKnownDay => 39;

    internal override RTFLevelData.RTFLevelDTO? Challenge => Road?.GetLevel(-1);
    internal override float Seconds => Challenge?.time ?? base.Seconds;

    internal override bool HasAdverts => false;

    internal override PopupId ResultPopup(bool isWon) => isWon ? PopupId.DayCompletedRTF : PopupId.DayFailedRTF;

    /// <summary>The winner's looks and score stand beside the day.</summary>
    internal override void Keep(OmniPlayer human, StageId cafe)
    {
        if (!human.HasWon(Challenge))
            return;
        FameResult.Keep(human);
        var look = new GameplayStorageRTF();
        look.StoreGender(human.GetGender());
        look.StoreOutfitSelection(OutfitManager.instance.items);
        RTF_SaveSystem.instance.SaveLevel(cafe, new(Day, human.MoneyGame, OmniPlayer.Stars, look.Serialize()));
    }

    internal override void TellResult(int day, int score, int stars) =>
        TrackingAnalManager.Instance.RegisterPostScore(score, day, stars, Stage, is_rtf: true);
}
