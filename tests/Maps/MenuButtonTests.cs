namespace Kettlorum.Tests.Maps;

public class MenuButtonTests : Evening
{
    sealed class Bubble(Func<bool> canShow) : Component, ButtonBubbleSwitcher.IButtonBubble
    {
        public bool CanShow() => canShow();
    }

    static Bubble Add(string name, Func<bool> canShow) =>
        SceneObject.Build<Bubble>(name, root => root.Add(new Bubble(canShow)));

    [Fact]
    public void Only_one_bubble_of_a_group_is_visible_at_a_time()
    {
        Begin();
        var isSale = false;
        Bubble[] first = [Add("sale", () => isSale), Add("quiet", static () => false)],
            second = [Add("a", static () => true), Add("b", static () => false), Add("c", static () => true)];
        var third = Add("late", static () => true);
        var switcher = SceneObject.Build<ButtonBubbleSwitcher>(
            "switcher",
            root =>
                root.Add(
                    new ButtonBubbleSwitcher([
                        new("top", first, continueSearch: true),
                        new("side", second),
                        new("end", [third]),
                    ])
                )
        );
        string Seen() =>
            string.Join(
                ' ',
                first
                    .Concat(second)
                    .Append(third)
                    .Where(static bubble => bubble.Object.Active)
                    .Select(static bubble => bubble.Object.Name)
            );

        Assert.Equal("a", Seen());
        switcher.Scan();
        Assert.Equal("c", Seen());
        isSale = true;
        switcher.Scan();
        Assert.Equal("sale a", Seen());
    }

    [Fact]
    public void Fast_forward_ends_when_its_button_is_destroyed()
    {
        Begin();
        var button = SceneObject.Build<ButtonFF>(
            "ff",
            static root => root.Add(new ButtonFF { glow = root.AddChild("glow") })
        );
        Frame();
        button.OnClick();
        Assert.Equal((4, true), (Time.Scale, button.glow.Active));
        button.Object.Destroy();
        Frame();
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>A games service that knows who plays, and nothing else.</summary>
    sealed class OtherGames(Account player) : IGamesService
    {
        public Account? Player => player;

        public Task SignIn(bool interactive) => Task.CompletedTask;

        public Task<string> GetServerCode(bool fresh) => Task.FromResult("");

        public Task<string> ReadSavedGame(string name) => Task.FromResult("");

        public Task WriteSavedGame(string name, string text) => Task.CompletedTask;

        public void ReportAward(string award, float percent) { }

        public void ReportScore(string leaderboard, long score) { }

        public void ShowAwards() { }

        public void ShowLeaderboard(string leaderboard) { }
    }

    [Fact]
    public void Name_over_the_map_is_shown_as_it_is_even_if_it_is_also_a_text_identifier()
    {
        ExternalServices.Current.Games = new OtherGames(new("7", "ui_ok"));
        Begin();
        var bar = SceneObject.Build("bar", static root => root.Add(new BarStars()));
        Frame();
        Assert.Contains("ui_ok", bar.All<Label>().Select(static label => label.Text));
    }

    [Theory]
    [InlineData(GenderId.Female, OutfitManager.OutfitId.Hat_Girl, "suit_girl_default")]
    [InlineData(GenderId.Male, OutfitManager.OutfitId.Hat_Boy, "suit_boy_default")]
    [InlineData(GenderId.Male, OutfitManager.OutfitId.Hat_Girl, "suit_girl_default")] // The hat is for the female cook.
    public void Hat_is_tried_on_by_a_cook_in_plain_clothes_and_taken_off_again(
        GenderId gender,
        OutfitManager.OutfitId hat,
        string suit
    )
    {
        Begin();
        GenderManager.instance.GenderId = gender;
        var worn = OutfitManager.instance.items.Single(kind => kind.GetSelection(suit) is not null);
        var before = worn.GetSelection();
        var cook = SceneObject.Build<UiPlayerWrapper>("mirror", static root => root.Add(new UiPlayerWrapper()));
        cook.SetOutfit(hat, "a hat");
        var pool = PlaceholderManager2.instance.GetSelection("shop")!;
        Assert.Equal((12, "a hat", suit), (pool.Count, pool[hat], worn.GetSelection()!.name));
        Assert.Single(
            pool.Values,
            static item =>
                item.StartsWith("hat_", StringComparison.Ordinal) && item.EndsWith("_none", StringComparison.Ordinal)
        ); // The other cook wears no hat.
        Assert.Equal(suit, cook.player_face!.outfit_id);
        cook.Object.Destroy();
        Frame();
        Assert.Same(before, worn.GetSelection());
    }
}
