namespace Kettlorum.Game.Maps;

/// <remarks>Taking the player to a cafe that he should see.</remarks>
public sealed partial class StageMapWorld
{
    const float Pause = .5f;
    const float SecondsPerPage = .8f;
    const int MostPages = 10;

    /// <summary>It springs up when the player is there. The callback comes at once for a cafe that is not on this map.</summary>
    public void ShowNewRestaurant(StageId stage_id, Action? callback)
    {
        stage_scroll.FindRestaurant(stage_id)?.HideNewRestaurant();
        GoTo(stage_id, static cafe => cafe.ShowNewRestaurant(), callback);
    }

    public void ShowRestaurant(StageId stage_id, Action? callback) => GoTo(stage_id, static _ => { }, callback);

    /// <summary>A season begins there.</summary>
    public void ShowEventWelcome(StageId stage_id, Action? callback) =>
        GoTo(stage_id, static cafe => cafe.ShowEventWelcome(), callback);

    void GoTo(StageId stage_id, Action<StageButton> present, Action? callback)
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
                present(cafe);
                callback?.Invoke();
            }
        );
    }
}
