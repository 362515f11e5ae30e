namespace Kettlorum.Tests.Appearance;

public class GenderTests : Evening
{
    /// <summary>Before the first day, the player sees the wardrobe and can choose the cook there.</summary>
    [Theory]
    [InlineData(false, GenderId.Female)]
    [InlineData(true, GenderId.Male)]
    public void First_day_is_played_by_the_cook_shown_in_the_wardrobe(bool chooses, GenderId expected)
    {
        using var game = new TestGame();
        game.PlayUntil(static () => IsIn("Comic"), what: "the story");
        Assert.Equal(GenderId.Female, GenderManager.instance.GenderId);
        if (chooses)
            GenderManager.instance.SaveChoice(GenderId.Male);
        GameManager.instance.PlayFirstTime();
        Assert.Equal((expected, true), (GenderManager.instance.GenderId, GenderManager.instance.HasGender));
    }

    [Theory]
    [InlineData("", GenderId.Male, false)]
    [InlineData("Special", GenderId.Special, true)]
    [InlineData("7", GenderId.Male, true)]
    public void Saved_gender_is_loaded_with_male_as_the_fallback(string saved, GenderId expected, bool chosen)
    {
        Begin();
        var changes = 0;
        GenderManager.instance.onChangeGender += () => changes++;
        Saves.SetData("gender", saved);
        GenderManager.instance.GenderId = GenderId.Female;
        StartUp.Load();
        Assert.Equal(
            (expected, chosen, 2),
            (GenderManager.instance.GenderId, GenderManager.instance.HasGender, changes)
        );
    }
}
