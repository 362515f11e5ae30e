namespace Kettlorum.Game.Day;

/// <remarks>
/// The special state of a level during a lesson. The clock stands still, guests don't lose patience and only come when
/// the lesson spawns them, and objects can't be used until the lesson unlocks them.
/// </remarks>
public partial class TutorialManager
{
    const string Clock = "game-time";

    static ConsumerCommander? Guests => CustomerManager.Current?.GetConsumerCommander(TagConfig.CUSTOMER_CONSUMER);
    static ArcadeCommander? Players =>
        CustomerManager.Current?.GetCommander(GuestTemplates.ArcadeTag) as ArcadeCommander;

    void StartAfterSpots()
    {
        if (is_active)
            TutoModeOn();
        else
            tuto_hud.Object.Active = false;
    }

    void TutoModeOn()
    {
        SetLessonMode(isLesson: true);
        TakeOrder.IS_ENABLED = false;
        foreach (var thing in WorldIso.instance.GetPokes())
            thing.IsPokeable = false;
        foreach (var dish in tuto?.fixed_menu ?? [])
            Guests?.FixedMenu.Add(dish);
        tuto_level?.OnStartTutorial();
    }

    /// <summary>Ends the lesson. From here on, the day continues normally.</summary>
    public void TutoModeOff()
    {
        is_active = false;
        SetLessonMode(isLesson: false);
        Guests?.OpenTheGates();
        Players?.OpenTheGates();
        CinemaCommander.instance?.OpenTheGates();
        TakeOrder.IS_ENABLED = true;
        Guests?.CONSUMER_POS_SPAWN = (int)ConsumerPosition.NONE;
        UnlockAll();
        Guests?.FixedMenu.Clear();
        RefreshTips();
        SetTutoVisto();
        onEndTutorial.Raise();
    }

    static void SetLessonMode(bool isLesson)
    {
        GenericLogic.instance.SetTrackActive(Clock, !isLesson);
        Guests?.TutoPatience = isLesson;
        foreach (var commander in (ReadOnlySpan<CustomerCommander?>)[Guests, Players, CinemaCommander.instance])
            commander?.ManualSpawn = isLesson;
    }

    internal static void UnlockAll()
    {
        foreach (var thing in WorldIso.instance.GetPokes())
            thing.IsPokeable = true;
    }

    /// <summary>
    /// Updates the signs on the machines that show which dish the cook would get there. Must be called when a machine
    /// has been locked or unlocked.
    /// </summary>
    internal static void RefreshTips()
    {
        if (PlayerManager.instance.Player1 is { } cook)
            MachineManager.ProductTipThis(cook);
    }
}
