namespace Kettlorum.Game.Online;

/// <summary>
/// A day on the fame road, which begins after the cafe's own days. The player has to reach an amount of money and a
/// combo, and follow extra rules.
/// </summary>
sealed class FameDay : DayKind
{
    /// <summary>The fame road of the current cafe, or null if it has none.</summary>
    internal static RTFLevelManager.RTFStageDTO? Road => RTFLevelManager.instance.GetStage(StageId.None);

    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.RTF;
    internal override string Scene => "GameRTF";
    internal override Template Build => DayScene.Build;

    internal override GameLogicExtraTime MakeLogic() => new GameLogicRTF();

    internal override LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) =>
        Road?.GetLevelGameplayConfig() ?? GuestsOfLevel(player);

    /// <summary>The cafe's day that all days of the road are based on.</summary>
    internal override Index LastKnownDay => 39;

    internal override RTFLevelData.RTFLevelDTO? Challenge => Road?.GetLevel(-1);
    internal override float Seconds => Challenge?.time ?? base.Seconds;

    internal override bool HasAdverts => false;

    internal override PopupId ResultPopup(bool isWon) => isWon ? PopupId.DayCompletedRTF : PopupId.DayFailedRTF;

    /// <summary>Pays the winner, and saves their look and score, which the map shows beside the day.</summary>
    internal override DayResult? SaveResult(OmniPlayer winner)
    {
        FameResult.PayAndSave(winner);
        var look = new GameplayStorageRTF();
        look.StoreGender(winner.GetGender());
        look.StoreOutfitSelection(OutfitManager.instance.items);
        RTF_SaveSystem.instance.SaveLevel(Stage, new(Day, winner.MoneyGame, OmniPlayer.Stars, look.Serialize()));
        return null;
    }

    internal override void ReportResult(int day, int score, int stars) =>
        TrackingAnalManager.Instance.RegisterPostScore(score, day, stars, Stage, is_rtf: true);
}
