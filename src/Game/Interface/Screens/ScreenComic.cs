namespace Kettlorum.Game;

/// <summary>How it all began, in two pages. Whoever has seen it is led on and does not come back.</summary>
public sealed class ScreenComic : OnePerScene<ScreenComic>
{
    const float TurnSeconds = .5f;

    readonly int pages = 2;

    /// <summary>From one page to the next.</summary>
    readonly float w_page = 1280;

    int c_page;
    SceneObject rt_comic = null!;
    Group cg = new();

    protected override void Created()
    {
        cg = Object.Add<Group>();
        rt_comic = Object.Child("pages");
        for (var i = 0; i < pages; i++)
        {
            var page = rt_comic.Child($"page{i + 1}");
            page.X = i * w_page;
            page.Add(new Backdrop($"interface/map/comic-{i + 1}"));
        }
        Object.Box().Next("comic_next", () => OnClick("next")).Named("next").Tie(right: 32, bottom: 24);
    }

    public void OnClick(string id)
    {
        if (id != "next") return;
        SoundManager.instance.PlayFx("ui-click");
        NextPage();
    }

    public void NextPage()
    {
        c_page++;
        if (c_page < pages)
        {
            Tweens.Kill(rt_comic);
            rt_comic.MoveXTo(-c_page * w_page, TurnSeconds);
            return;
        }
        cg.Interactable = false;
        GameConfig.NO_BACK = true;
        GoToStageMap();
    }

    public void GoToStageMap()
    {
        if (GameConfig.CanSkipFirstStageMap()) GameManager.instance.PlayFirstTime();
        else GameManager.instance.GotoScene("StageMap");
    }
}
