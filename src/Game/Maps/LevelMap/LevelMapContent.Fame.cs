namespace Kettlorum.Game.Maps;

/// <remarks>
/// Adds the fame road. It's on an additional page behind clouds, for players who have won all days of the cafe. Until
/// then, a padlock on the last page shows that there's more to come.
/// </remarks>
public sealed partial class LevelMapContent
{
    bool show_fame;
    RTFFameRoad? rtf_page;
    CloudAnimator? cont_clouds_back;
    CloudAnimator? cont_clouds_front;
    SceneObject lockRTF_button = null!;

    /// <summary>True while the padlock is being opened.</summary>
    bool isOpening;

    /// <summary>The button to the next page, or the padlock in its place.</summary>
    internal SceneObject NextPageButton => lockRTF_button.Active ? lockRTF_button : btn_next_page;

    int FamePage => LevelRoad.PageOf(LastLevel) + 1;

    void MakeFamePage()
    {
        lockRTF_button = Object.AddChild(
            "padlock",
            padlock =>
            {
                var cloud = padlock.Bubble(
                    bubble => bubble.Display(new Words("fame_locked", ("[0]", $"{LastLevel}")), 18),
                    240
                );
                cloud.Y = 34;
                var info = padlock.Add(new UiInfoButton { cloud = cloud });
                padlock.Picture("interface/kit/lock", 56).Add<Button>().Clicked += info.OnClick;
            }
        );
        lockRTF_button.Add(new Anchored { Right = 44 });
        lockRTF_button.Y = 30;
        if (RTFLevelManager.instance.GetStage(stageId) is not { } road)
            return;
        show_fame = Cafe.DayBest > LastLevel;
        if (!show_fame)
            return;
        _ = Cafe.TempDayBestRTF; // Reading this property resets it. Otherwise, a guide could lock the road again later.
        c_pages++;
        cont_clouds_back = Clouds("clouds behind");
        rtf_page = Object.AddChild("fame road").Add(new RTFFameRoad());
        rtf_page.SetPageData(road, Cafe.DayBest);
        cont_clouds_front = Clouds("clouds before");
        // The layers are drawn behind the title and the buttons.
        foreach (var (i, layer) in new Component[] { cont_clouds_back, rtf_page, cont_clouds_front }.Index())
            layer.Object.SiblingIndex = i + 1;
    }

    CloudAnimator Clouds(string name) =>
        Object
            .AddChild(
                name,
                static layer =>
                {
                    foreach (
                        var (x, y, size) in new[]
                        {
                            (-420f, 210f, 260f),
                            (-250, -230, 320),
                            (300, 240, 300),
                            (450, -200, 260),
                        }
                    )
                        layer.Picture("interface/map/cloud", size, x, y);
                }
            )
            .Add(new CloudAnimator());

    /// <summary>
    /// Shows the padlock in place of the button to the next page. While a guide is introducing the road, the padlock
    /// stays until the guide opens it.
    /// </summary>
    void UpdateButtonRTF()
    {
        lockRTF_button.Active = false;
        if (RTFLevelManager.instance.GetStage(stageId) is null)
            return;
        if (!show_fame)
            lockRTF_button.Active = i_page >= c_pages - 1;
        else if (IsFameGuideOpen)
        {
            btn_next_page.Active = i_page < c_pages - 2;
            lockRTF_button.Active = i_page == c_pages - 2;
        }
    }

    static bool IsFameGuideOpen =>
        GuideManager.instance.CurrentGuide()
            is GuideManager.GuideId.RTFLevelMap
                or GuideManager.GuideId.RTFLevelMap_Short;

    internal bool IsRoadLocked => lockRTF_button.Active && !isOpening;

    /// <summary>Opens the padlock. Called by the guide.</summary>
    public void UnLockButtonRTF(float time)
    {
        isOpening = true;
        lockRTF_button.Shake(7, time, vibrato: 20);
        Tweens
            .Wait(lockRTF_button, time - .2f)
            .Then(() =>
            {
                SoundManager.instance.PlayFx("ui-knife-1");
                lockRTF_button.ScaleTo(2, time);
                lockRTF_button
                    .FadeTo(0, time)
                    .Then(() =>
                    {
                        btn_next_page.Active = i_page < c_pages - 1;
                        lockRTF_button.Active = false;
                        isOpening = false;
                    });
            });
    }

    void AnimateFameSection()
    {
        if (rtf_page is null)
            return;
        var isOnFamePage = i_page == FamePage;
        if (isOnFamePage)
            rtf_page.ShowLoading();
        else if (rtf_page.is_showing)
            rtf_page.SlideOutFame();
        // The shop and the duel tent belong to the landscape, so they're hidden while the fame road is visible.
        ButtonShop.instance?.Object.Active = !isOnFamePage;
        foreach (var tent in Scenes.Find<BmEnterButton>()?.Object.Children ?? [])
            tent.Active = !isOnFamePage;
        title.FadeTo(isOnFamePage ? 0 : 1, isOnFamePage ? .45f : .35f);
        cont_clouds_back?.ShowClouds(isOnFamePage);
        // The clouds in front drift in, then out again to reveal the road.
        cont_clouds_front?.ShowClouds(
            isOnFamePage,
            () =>
            {
                if (isOnFamePage)
                    cont_clouds_front.ShowClouds(false);
            }
        );
    }
}
