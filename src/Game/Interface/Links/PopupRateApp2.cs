namespace Kettlorum.Game;

/// <summary>The guest book: the player says with stars how he likes it here. Any number of them is thanked alike.</summary>
public sealed class PopupRateApp2 : UiPopup
{
    const int Most = 5;
    const float StarsX = 173, StarPitch = 60, LookSeconds = .3f;

    readonly Sprite[] stars = new Sprite[Most];
    Button write = null!; // From Started on.
    string temp_click_id = "";
    int rating;

    public PopupRateApp2() => exit_id = "no";

    protected override void Started()
    {
        base.Started();
        Object.Veil();
        var book = Object.Child("book");
        book.Picture("interface/store/guestbook", 800, 0, 20);
        book.Box().Title("rate_stars_title", 38).At(0, 226).Round(Pieces.Kit + "close", () => OnClick("no"), Tone.Red, 56).Named("close").At(417, 202)
            .Button("rate_write", () => OnClick("yes"), Tone.Green, "tick", 70, 260).Named("yes").Keep(out write).At(-140, -238)
            .Button("game_not_now", () => OnClick("no"), height: 70, width: 260).Named("no").At(140, -238);
        var wish = book.Read("rate_stars_desc", 23, -190, 30);
        (wish.Object.Size, wish.Wraps, wish.Shrinks) = (new(270, 120), true, true);
        for (var i = 0; i < Most; i++) stars[i] = BuildStar(book, i + 1);
        write.Interactable = false;
        book.OpenUp();
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    Sprite BuildStar(SceneObject book, int number)
    {
        var place = book.Child($"rate{number}");
        (place.Position, place.Size) = (new(StarsX + (number - (Most + 1) / 2) * StarPitch, 30), new(StarPitch));
        place.Add<Button>().Clicked += () => OnClick($"rate{number}");
        return place.Picture(Pieces.Kit + "star-empty", 54).Need<Sprite>();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id.StartsWith("rate", StringComparison.Ordinal)) Rate(id[^1] - '0');
        else
        {
            if (id == "no") rating = 0;
            temp_click_id = id;
            // He sees once more what he has written.
            if (id == "no") Exit();
            else AfterReal(LookSeconds, Exit);
        }
    }

    /// <summary>Until he writes it in, he can change his mind.</summary>
    void Rate(int count)
    {
        rating = count;
        write.Interactable = true;
        for (var i = 0; i < Most; i++) stars[i].Show(i < count ? Pieces.Icons + "star" : Pieces.Kit + "star-empty");
        stars[count - 1].Object.Bump();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        if (temp_click_id == "yes" && rating > 0) WriteDown();
        else InterstitialManager.instance.AddCycle(InterstitialId.RateApp);
        ByeBye();
    }

    void WriteDown()
    {
        LocalTracking.Register_AddValue(LocalTracking.GetChecksum("RateApp"), 1);
        InterstitialManager.instance.Finish(InterstitialId.RateApp);
        SaveManager.instance.Save(saveCloud: false, "guest book");
        Tracking.Log($"{rating} of {Most} stars in the guest book");
        NavigationManager.instance.RateApp();
    }
}
