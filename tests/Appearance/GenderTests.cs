namespace Kettlorum.Tests.Appearance;

public class GenderTests : Evening
{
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
        Assert.Equal((expected, chosen, 2), (GenderManager.instance.GenderId, GenderManager.instance.HasGender, changes));
    }
}
