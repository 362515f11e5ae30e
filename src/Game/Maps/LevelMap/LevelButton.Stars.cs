namespace Kettlorum.Game.Maps;

/// <remarks>
/// Adds the three stars below a day. New stars appear one by one. All stars are removed when the cafe is started over.
/// </remarks>
public sealed partial class LevelButton
{
    const float StarPause = .15f;

    readonly SceneObject[] stars_on = new SceneObject[3];
    readonly SceneObject[] stars_off = new SceneObject[3];

    public int achieved_stars { get; private set; }

    void BuildStars()
    {
        for (var i = 0; i < 3; i++)
        {
            // The middle star is larger and hangs slightly lower.
            var (size, place) = i == 1 ? (26f, new Vector2(0, -32)) : (22f, new Vector2((i - 1) * 20, -28));
            stars_off[i] = Star("day-star-empty");
            stars_on[i] = Star("day-star");

            SceneObject Star(string art)
            {
                var star = Object.Picture($"interface/map/{art}", size, place.X, place.Y);
                star.Rotation = (1 - i) * 10;
                return star;
            }
        }
    }

    /// <param name="n">How many stars the player has won on this day.</param>
    /// <param name="animated">If true, new stars appear one by one, as soon as the curtain has opened.</param>
    public void SetStars(int n, bool animated)
    {
        achieved_stars = n;
        var hasNew = animated && last_stars < n;
        ShowStars(hasNew ? last_stars : n);
        if (hasNew)
            CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
    }

    protected override void Destroyed()
    {
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
    }

    void OnCurtainOpen()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        StartRoutine(ShowNewStars(last_stars));
    }

    IEnumerator<object?> ShowNewStars(int before)
    {
        for (var i = 0; i < 3; i++)
        {
            ShowStar(i, i < achieved_stars);
            if (i >= before && i < achieved_stars)
                Celebrate(stars_on[i], isFirst: i == 0, isLast: i == achieved_stars - 1);
            yield return Wait.Seconds(StarPause);
        }
    }

    static void Celebrate(SceneObject star, bool isFirst, bool isLast)
    {
        var map = LevelMapContent.instance;
        star.DropIn();
        CommonParticleManager.instance.Emit(
            DecorativeParticleId.Stars,
            1,
            star.WorldPosition,
            map.star_bars.WorldPosition,
            isFirst,
            map.star_bars,
            isLast ? () => map.HasNewStars = false : null
        );
    }

    /// <summary>
    /// Shows the stars that were won, and empty places for the others. A day without any stars shows no empty places,
    /// because they would clutter the map.
    /// </summary>
    void ShowStars(int n)
    {
        for (var i = 0; i < 3; i++)
            if (n > 0)
                ShowStar(i, i < n);
            else
                stars_on[i].Active = stars_off[i].Active = false;
    }

    void ShowStar(int i, bool isWon)
    {
        stars_on[i].Active = isWon;
        stars_off[i].Active = !isWon;
    }

    /// <summary>Removes the stars of this day, because the cafe is being started over.</summary>
    /// <param name="dur">The length of the animation in seconds.</param>
    /// <param name="leave_box">If true, the day can still be played.</param>
    public void ResetLevel(float dur, bool leave_box)
    {
        var starSeconds = dur * .1f;
        var index = 0;
        for (var i = 2; i >= 0; i--)
        {
            if (!stars_on[i].Active)
                continue;
            stars_off[i].Active = true;
            stars_on[i].FadeTo(0, starSeconds).Delay(starSeconds * index++);
        }
        marks.ForEach(static mark => mark.Active = false);
        if (leave_box)
            return;
        box_on.GetRequired<Button>().Interactable = box_off.GetRequired<Button>().Interactable = false;
        box_off.Active = true;
        bonus_off.Active = bonus_on.Active;
        foreach (var face in new[] { box_on, bonus_on })
            face.FadeTo(0, dur * .7f).Delay(dur * .3f);
    }
}
