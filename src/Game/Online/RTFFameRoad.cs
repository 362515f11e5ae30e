namespace Kettlorum.Game;

/// <summary>The fame road as the map of a cafe's days shows it. So far it is empty.</summary>
public sealed class RTFFameRoad : Component
{
    /// <summary>On the screen.</summary>
    public bool is_showing { get; private set; }

    /// <summary>What days and chests there are, and how far the player has come.</summary>
    public void SetPageData(RTFLevelManager.RTFStageDTO road, int fame_day) { }

    public void ShowLoading() => is_showing = true;

    public void SlideOutFame() => is_showing = false;
}
