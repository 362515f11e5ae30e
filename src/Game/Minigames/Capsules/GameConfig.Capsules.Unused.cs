namespace Kettlorum.Game;

/// <remarks>Nobody asks any more.</remarks>
public static partial class GameConfig
{
    public static bool CanShowGachaEvent() => GetGlobalEventETA() > 0;
    public static bool ExclusiveGachaEventTime() => GachaManager.instance.gacha_event.E_Event_Time_IsAviable();
}
