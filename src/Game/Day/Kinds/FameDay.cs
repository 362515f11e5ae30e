namespace Kettlorum.Game;

/// <summary>A day of the fame road, beyond the cafe's own: it asks for money and a chain under rules. So far no cafe has one.</summary>
sealed class FameDay : DayKind
{
    /// <summary>Null in a cafe that has none.</summary>
    internal static RTFLevelManager.RTFStageDTO? Road => RTFLevelManager.instance.GetStage(StageId.None);

    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.RTF;
    internal override string Scene => "GameRTF";

    internal override LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => Road?.GetLevelGameplayConfig() ?? GuestsOfLevel(player);

    internal override RTFLevelData.RTFLevelDTO? Challenge => Road?.GetLevel(-1);

    /// <summary>The winner's looks and score stand beside the day.</summary>
    internal override void Keep(OmniPlayer human, StageId cafe)
    {
        if (!human.HasWon(Challenge)) return;
        var look = new GameplayStorageRTF();
        look.StoreGender(human.GetGender());
        look.StoreOutfitSelection(OutfitManager.instance.items);
        RTF_SaveSystem.instance.SaveLevel(cafe, new(Day, human.MoneyGame, OmniPlayer.Stars, look.Serialize()));
    }
}
