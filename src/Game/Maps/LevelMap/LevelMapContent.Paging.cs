namespace Kettlorum.Game.Maps;

/// <remarks>Adds the turning of pages, which moves the landscape together with the road.</remarks>
public sealed partial class LevelMapContent
{
    const float TurnSeconds = .2f;

    int i_page;
    int c_pages;
    SceneObject btn_prev_page = null!;
    SceneObject btn_next_page = null!;
    SceneObject hand_next_page = null!;

    /// <summary>The landscape behind the road, which is as long as the road.</summary>
    public SceneObject? land;

    void BuildSigns()
    {
        var stars = $"/{Cafe.GetTotalStars(include_rtf: true, include_beauty: true)}";
        // Popups hide the title, and so does the fame road. Each of them uses an object of its own, so that neither can
        // show what the other has hidden.
        var place = Object.AddChild("title place");
        place.Add<HideItemUI>();
        title = place.AddChild("title");
        title
            .Box()
            .Display($"{Cafe.GetNameLocalized()}", 32)
            .Get(out Label name)
            .Anchor(left: ScreenLevelMap.TitleLeft, top: 34)
            .Pill("star", StarsWon, format: "{0:N0}" + stars, width: 132)
            .Named("stars")
            .Anchor(left: ScreenLevelMap.TitleLeft + 6, top: 64);
        name.Object.Add(new TitleFitter());
        star_bars = title.Find("stars")!;
        Object
            .Box()
            .Round("arrow", () => Turn(PrevPage))
            .Named("previous")
            .Get(out SceneObject previous)
            .Anchor(left: 16)
            .At(0, 30)
            .Round("arrow", () => Turn(NextPage))
            .Named("next")
            .Get(out SceneObject next)
            .Anchor(right: 16)
            .At(0, 30)
            .Picture("interface/kit/hand", 60)
            .Get(out SceneObject hand)
            .Anchor(right: 10)
            .At(0, -20);
        btn_prev_page = previous;
        btn_next_page = next;
        hand_next_page = hand;
        hand_next_page.Active = false;
        btn_prev_page.All<Sprite>().Last().Flip = true; // Mirrors the arrow on the button.
    }

    int StarsWon => Cafe.GetCurrentStars(include_rtf: true, include_beauty: true);

    public void NextPage() => GoToPage(i_page + 1);

    public void PrevPage() => GoToPage(i_page - 1);

    /// <summary>A double click turns only one page. Otherwise it would always skip the second one.</summary>
    static void Turn(Action turn)
    {
        if (!Pointer.IsDoubleClick)
            turn();
    }

    void GoToPage(int page)
    {
        i_page = Math.Clamp(page, 0, c_pages - 1);
        UpdatePage(animated: true);
    }

    /// <summary>
    /// Opens the page with the next day to play. Once all days are won, opens the fame road if the player has asked for
    /// its next day or was there last time, and otherwise the last page of days.
    /// </summary>
    void ChooseFirstPage()
    {
        if (!show_fame)
        {
            levelButtons[CurrentLevel]!.SetCurrent();
            i_page = LevelRoad.PageOf(CurrentLevel);
            return;
        }
        var asksForRoad = ScreenLevelMap.AsksForDay && Cafe.NextDay > LastLevel && !IsFameGuideOpen;
        i_page = asksForRoad || Cafe.Last_Page == 1 ? FamePage : FamePage - 1;
        hand_next_page.Active =
            i_page < FamePage
            && !Cafe.IsWon
            && GuideManager.instance.CurrentGuide() != GuideManager.GuideId.RTFLevelMap;
    }

    void UpdatePage(bool animated)
    {
        foreach (var layer in new[] { cont_page, land })
        {
            if (layer is null)
                continue;
            Tweens.Kill(layer);
            var x = -i_page * LevelRoad.PageWidth;
            if (animated)
                layer.MoveXTo(x, TurnSeconds);
            else
                layer.X = x;
        }
        btn_prev_page.Active = i_page > 0;
        btn_next_page.Active = i_page < c_pages - 1;
        UpdateButtonRTF();
        Cafe.Last_Page = i_page == FamePage ? 1 : 0;
        if (i_page == FamePage)
            hand_next_page.Active = false;
        AnimateFameSection();
    }
}
