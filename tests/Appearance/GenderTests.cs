namespace Kettlorum.Tests.Appearance;

public class GenderTests : Evening
{
    /// <summary>Before the first day he has looked into his wardrobe, and may have chosen there.</summary>
    [Theory]
    [InlineData(false, GenderId.Female)]
    [InlineData(true, GenderId.Male)]
    public void Who_stands_before_the_mirror_cooks_the_first_day(bool chooses, GenderId expected)
    {
        using var game = new TestGame();
        game.PlayUntil(static () => IsIn("Comic"), what: "the story");
        Assert.Equal(GenderId.Female, GenderManager.instance.GenderId);
        if (chooses)
            GenderManager.instance.Keep(GenderId.Male);
        GameManager.instance.PlayFirstTime();
        Assert.Equal((expected, true), (GenderManager.instance.GenderId, GenderManager.instance.HasGender));
    }

    [Theory]
    [InlineData("", GenderId.Male, false)]
    [InlineData("Special", GenderId.Special, true)]
    [InlineData("7", GenderId.Male, true)]
    public void The_cook_is_who_was_saved(string saved, GenderId expected, bool chosen)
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
