namespace Kettlorum.Game.Menu;

/// <summary>
/// The guest book, in which the player rates the game with stars. The game responds in the same way to any number of
/// stars.
/// </summary>
public sealed class PopupRateApp2 : GuestBook
{
    const int MaxStars = 5;
    const float StarsX = 173;
    const float StarPitch = 60;
    const float LookSeconds = .3f;

    readonly Sprite[] stars = new Sprite[MaxStars];
    Button saveButton = null!; // Set in Started.
    int rating;

    protected override void Started()
    {
        base.Started();
        var book = Open("rate_stars_title", "rate_write", out saveButton);
        AddText(book, "rate_stars_desc", -190);
        for (var i = 0; i < MaxStars; i++)
            stars[i] = BuildStar(book, i + 1);
        saveButton.Interactable = false;
    }

    Sprite BuildStar(SceneObject book, int number)
    {
        var place = book.AddChild($"rate{number}");
        place.Position = new(StarsX + (number - (MaxStars + 1) / 2) * StarPitch, 30);
        place.Size = new(StarPitch);
        place.Add<Button>().Clicked += () => OnClick($"rate{number}");
        return place.Picture(Pieces.Kit + "star-empty", 54).GetRequired<Sprite>();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id.StartsWith("rate", StringComparison.Ordinal))
            Rate(id[^1] - '0');
        else
        {
            if (id == "no")
                rating = 0;
            temp_click_id = id;
            // Gives the player a moment to look at the stars before the book closes.
            if (id == "no")
                Exit();
            else
                AfterReal(LookSeconds, Exit);
        }
    }

    /// <summary>
    /// Marks this many stars. The player can still change the number, until they press the button that writes it into
    /// the book.
    /// </summary>
    void Rate(int count)
    {
        rating = count;
        saveButton.Interactable = true;
        for (var i = 0; i < MaxStars; i++)
            stars[i].Show(i < count ? Pieces.Icons + "star" : Pieces.Kit + "star-empty");
        stars[count - 1].Object.Bump();
    }

    private protected override void OnClosed()
    {
        if (temp_click_id == "yes" && rating > 0)
            SaveRating();
        else
            InterstitialManager.instance.AddCycle(InterstitialId.RateApp);
    }

    void SaveRating()
    {
        MissionCount.RateApp.Add(1);
        InterstitialManager.instance.Finish(InterstitialId.RateApp);
        SaveManager.instance.Save(saveCloud: false, "guest book");
        Tracking.Log($"{rating} of {MaxStars} stars: the player's rating in the guest book");
        if (NavigationManager.instance.HasStorePage)
            PopupManager.instance.ShowPopup(static root => root.Add(new PopupRateApp()), "RateApp");
    }
}
