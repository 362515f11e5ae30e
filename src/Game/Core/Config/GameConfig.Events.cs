namespace Kettlorum.Game;

/// <summary>How long what is on now stays, in seconds.</summary>
public static partial class GameConfig
{
    /// <summary>The map of the long table is open. Null when it is not.</summary>
    static GlobalEventManager.EventDTO? Heritage => GlobalEventManager.instance.Find(GlobalEventManager.GlobalEventId.Heritance2022) is { } feast && feast.IsAvailable() ? feast : null;

    /// <summary>A day from this year's first look at the table, unless the feast ends before.</summary>
    public static int GetHeritageOfferETA() =>
        Heritage is { } feast
            ? Math.Min(LeftSinceFirstLook(MallerManager.instance.HeritageMapSeen, HERITAGE_OFFER_CD, forgottenAfter: HalfYear), feast.SecondsLeft)
            : 0;

    /// <summary>Two days from the first look.</summary>
    public static int GetVellmarOfferETA() => LeftSinceFirstLook(MallerManager.instance.VellmarMapSeen, VELLMAR_OFFER_CD);

    public static int GetGlobalEventETA() => GlobalEventManager.instance.GetEvent() is { } season && season.IsAvailable() ? season.SecondsLeft : 0;

    public static bool CanShowGachaEvent() => GetGlobalEventETA() > 0;
    public static bool CanShowExclusiveGachaEvent() => GachaManager.instance.gacha_event.GetActiveEvents().Count > 0;
    public static bool ExclusiveGachaEventTime() => GachaManager.instance.gacha_event.E_Event_Time_IsAviable();

    /// <summary>The first Christmas is sold in its season alone. Whoever has it may go there all year.</summary>
    public static bool Can_Show_Xmass19() =>
        Cafe(StageId.Xmas).GetStatus != LevelManager.StageDTO.StageStatus.Closed
        || GlobalEventManager.instance.GetEvent() is { Season: { } season } now && now.IsAvailable() && season.Cafes.Contains(StageId.Xmas);

    /// <summary>The table is laid once a year, and cleared long before so many seconds have passed.</summary>
    const int HalfYear = 15_552_000;

    static int LeftSinceFirstLook(Moment firstLook, int seconds, int forgottenAfter = int.MaxValue)
    {
        if (firstLook.Start == Moment.LongAgo || firstLook.Elapsed > forgottenAfter)
        {
            firstLook.Begin();
            SaveManager.instance.Save(saveCloud: false, "first look");
        }
        return firstLook.Left(seconds);
    }
}
