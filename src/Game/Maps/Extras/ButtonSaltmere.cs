using static Kettlorum.Game.Guides.GuideManager;

namespace Kettlorum.Game.Maps;

/// <summary>
/// The ferry to the lighthouse, which has a map of its own. It appears when the player has nearly enough stars, and is
/// chained up until they have enough.
/// </summary>
public sealed class ButtonSaltmere : OnePerScene<ButtonSaltmere>
{
    const float Size = 84;
    const float SecondsPerPage = .8f;
    const float ChainsSeconds = 1;

    readonly MapTable.Passage passage;
    readonly int page;

    Padlock padlock = null!; // Set in Created.
    SceneObject hand = null!;

    /// <summary>
    /// True if the guide that breaks the chains hasn't been shown yet. Until then, the ferry stays chained up, even if
    /// the player has enough stars.
    /// </summary>
    bool visual_lock;

    /// <param name="passage">The connection to the map of the lighthouse.</param>
    /// <param name="page">The page of the map that the ferry is on.</param>
    internal ButtonSaltmere(MapTable.Passage passage, int page)
    {
        this.passage = passage;
        this.page = page;
    }

    static int Stars => LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);

    static bool CanShow => GenderManager.instance.HasGender && Stars >= GameConfig.price_Show_ExpertMode;

    static bool IsUnlocked => Stars >= GameConfig.price_UnLock_ExpertMode;

    protected override void Created()
    {
        visual_lock = GuideManager.instance.CanGuide(GuideId.Saltmere_UnlockButton);
        Object
            .Box()
            .Round(MapTable.Art + passage.Picture, OnClick, size: Size)
            .Named($"to map {passage.To}")
            .Get(out SceneObject button);
        padlock = Padlock.On(button, new Words("news_vellmar_locked", ("[0]", $"{Stars:N0}")));
        hand = Object.Picture(Pieces.Kit + "hand", 46, 30, -40);
        hand.Active = false;
    }

    protected override void Started()
    {
        Object.Active = CanShow;
        padlock.Set(IsUnlocked && !visual_lock);
    }

    /// <summary>Turns the map to the ferry's page.</summary>
    internal void ScrollToFerry(Action arrived)
    {
        var map = ScreenStageMap.instance.MapWorld.stage_scroll;
        map.GoToWorld(page, SecondsPerPage * Math.Abs(map.World - page), 0, arrived);
    }

    public void Unlock()
    {
        visual_lock = false;
        padlock.BreakOpen();
        After(ChainsSeconds, () => hand.Active = true);
    }

    void OnClick()
    {
        if (ScreenStageMap.instance.MapWorld.IsDrag())
            return;
        SoundManager.instance.PlayFx("ui-click");
        if (padlock.IsOpen)
        {
            GuideManager.instance.HideGuide(GuideId.Saltmere_Short);
            MapPage.GoToMap(passage.To);
        }
        else if (!IsUnlocked)
            padlock.Explain();
        else if (visual_lock)
        {
            // The player has enough stars, but the guide that breaks the chains hasn't been shown yet, because a more
            // important one came first. This press breaks them instead.
            GuideManager.instance.HideGuide(GuideId.Saltmere_UnlockButton);
            Unlock();
        }
    }
}
