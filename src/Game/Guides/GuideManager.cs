namespace Kettlorum.Game;

/// <summary>Shows the player how things are done, each once. So far it has nothing to show.</summary>
public sealed partial class GuideManager : OnePerGame<GuideManager>
{
    public enum GuideId
    {
        ShopUpgrade, ShopSkill, MapRecollect, MapBuy, MapUpgrade, ShopClose, LevelNext, LevelPlay, LevelNewSeason, LevelBack, ShopEvent,
        MemoryGame, MemoryGameClose, CupboardRecipes, BmBrief, BmShop, BmUnlock, BmBrief_P1, BmBrief_P2, BmBrief_P3, Share, RTFBrief,
        RTFLevelMap, HeritageMap, Saltmere, Vouchers, Gacha, Decos_P1, Decos_P2, RTFLevelMap_Short, Decos_Reminder, Saltmere_Short,
        Saltmere_UnlockButton, GachaShop_Help, PokerGame, GardenGame, NewShopPack, MiniGameGeneric, FoodtruckGame,
    }

    /// <summary>A guide has the player's attention.</summary>
    public bool is_show => false;

    /// <summary>Whether the player has seen it. A guide that there is not counts as seen, so that nobody waits for it.</summary>
    public bool IsVisto(GuideId id) => true;

    /// <summary>Whether it may start now.</summary>
    public bool CanGuide(GuideId id) => false;

    /// <summary>Null while none is shown.</summary>
    public GuideId? CurrentGuide() => null;

    /// <summary>Its turn comes when the screen is ready: see <see cref="ShowGuideNow"/>.</summary>
    public void ShowGuide(GuideId id) { }

    public void ShowGuideNow() { }

    /// <summary>The same, after some seconds.</summary>
    public void ShowGuideDelayed(float delay) { }

    /// <summary>The player has done what it showed.</summary>
    public void HideGuide(GuideId id) { }
}
