namespace Kettlorum.Game;

/// <summary>How long what is on now stays, in seconds.</summary>
public static partial class GameConfig
{
    static GlobalEventManager.EventDTO? CurrentSeason(GlobalEventManager.GlobalEventId id) =>
        GlobalEventManager.instance.GetEvent() is { } season && season.event_id == id ? season : null;

    static int SecondsLeft(GlobalEventManager.EventDTO season) => (int)Math.Max(0, (season.EventEnds() - Clock.Now).TotalSeconds);

    /// <summary>A day from the first look, unless the season ends before.</summary>
    public static int GetHeritageOfferETA() =>
        CurrentSeason(GlobalEventManager.GlobalEventId.Heritance2022) is { } season
            ? Math.Min(LeftSinceFirstLook(MallerManager.instance.HeritageMapSeen, HERITAGE_OFFER_CD), SecondsLeft(season))
            : 0;

    /// <summary>Two days from the first look.</summary>
    public static int GetVellmarOfferETA() => LeftSinceFirstLook(MallerManager.instance.VellmarMapSeen, VELLMAR_OFFER_CD);

    public static int GetGlobalEventETA() => CurrentSeason(GlobalEventManager.GlobalEventId.VAL2024) is { } season ? SecondsLeft(season) : 0;

    public static bool CanShowGachaEvent() => CurrentSeason(GlobalEventManager.GlobalEventId.VAL2024)?.IsAvailable() == true && GetGlobalEventETA() > 0;
    public static bool CanShowExclusiveGachaEvent() => GachaManager.instance.gacha_event.GetActiveEvents().Count > 0;
    public static bool ExclusiveGachaEventTime() => GachaManager.instance.gacha_event.E_Event_Time_IsAviable();

    public static bool Can_Show_Xmass19() => Cafe(StageId.Xmas).GetStatus != LevelManager.StageDTO.StageStatus.Closed;

    static int LeftSinceFirstLook(Moment firstLook, int seconds)
    {
        if (firstLook.Start == Moment.LongAgo)
        {
            firstLook.Begin();
            SaveManager.instance.Save(saveCloud: false, "first look");
        }
        return firstLook.Left(seconds);
    }
}
