namespace Kettlorum.Game.Maps;

/// <remarks>Adds methods that move the map to a cafe which the player should see.</remarks>
public sealed partial class StageMapWorld
{
    const float Pause = .5f;
    const float SecondsPerPage = .8f;
    const int MostPages = 10;

    /// <summary>
    /// Moves the map to a new cafe, which then grows from nothing. Calls back immediately if the cafe isn't on this
    /// map.
    /// </summary>
    public void ShowNewRestaurant(StageId stage_id, Action? callback)
    {
        stage_scroll.FindRestaurant(stage_id)?.HideNewRestaurant();
        GoTo(stage_id, static cafe => cafe.ShowNewRestaurant(), callback);
    }

    public void ShowRestaurant(StageId stage_id, Action? callback) => GoTo(stage_id, static _ => { }, callback);

    /// <summary>Moves the map to a cafe where a season is starting.</summary>
    public void ShowEventWelcome(StageId stage_id, Action? callback) =>
        GoTo(stage_id, static cafe => cafe.ShowEventWelcome(), callback);

    void GoTo(StageId stage_id, Action<StageButton> onArrived, Action? callback)
    {
        if (stage_scroll.FindRestaurant(stage_id) is not { } cafe)
        {
            callback?.Invoke();
            return;
        }
        var pages = Math.Clamp(Math.Abs(stage_scroll.World - cafe.pos_world), 1, MostPages);
        stage_scroll.GoToStage(
            stage_id,
            SecondsPerPage * pages,
            Pause,
            () =>
            {
                onArrived(cafe);
                callback?.Invoke();
            }
        );
    }
}
