namespace Kettlorum.Game;

/// <summary>The ferry to the lighthouse, which has a map of its own. It shows itself to cooks who are nearly good enough, and takes those who are.</summary>
sealed class ButtonSaltmere(MapTable.Passage passage) : Component
{
    const float Size = 84;

    SceneObject locks = null!; // From Created on.
    UiInfoButton info_btn = null!;
    bool is_unlocked;

    static int Stars => LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);

    static bool CanShow => GenderManager.instance.HasGender && Stars >= GameConfig.price_Show_ExpertMode;

    protected override void Created()
    {
        Object.Box().Round(MapTable.Art + passage.Picture, OnClick, size: Size).Named($"to map {passage.To}").Keep(out SceneObject button);
        locks = button.Picture(Pieces.Kit + "lock", 36, 24, -22);
        var cloud = button.Bubble(static cloud => cloud.Display(new("news_vellmar_locked", ("[0]", $"{Stars:N0}")), 17), 220);
        cloud.Y = Size / 2;
        info_btn = button.Add(new UiInfoButton { cloud = cloud });
    }

    protected override void Started()
    {
        Object.Active = CanShow;
        is_unlocked = Stars >= GameConfig.price_UnLock_ExpertMode;
        locks.Active = !is_unlocked;
    }

    void OnClick()
    {
        SoundManager.instance.PlayFx("ui-click");
        if (is_unlocked) MapPage.Leave(passage.To);
        else info_btn.OnClick();
    }
}
