namespace Kettlorum.Tests.Interface;

public class KitTests
{
    readonly List<string> clicked = [];
    Button next = new();

    [Fact]
    public void Popup_covers_what_is_behind_it_and_its_buttons_react_to_the_pointer()
    {
        using var game = new TestGame(begin: () =>
            SceneObject.Build(
                "screen",
                screen =>
                {
                    screen.Box().Round("gear", () => clicked.Add("gear"));
                    screen
                        .AddChild("popup")
                        .Popup()
                        .Ribbon($"Day 12")
                        .Close(() => clicked.Add("close"))
                        .Text($"Earn coins before closing time")
                        .Next($"Play", () => clicked.Add("play"))
                        .Get(out next);
                }
            )
        );
        game.Play(.5f); // The popup opens with an animation.
        Assert.False(game.CanTap("gear"));

        var picture = next.Object.All<Sprite>().First(sprite => sprite.Picture.Name.Contains("button-green"));
        var middle = next.Object.WorldPosition;
        Pointer.ReportMove(middle);
        game.Play(.2f);
        Assert.True(picture.Object.Scale.X > 1);
        Pointer.ReportPress(middle);
        game.Play(.2f);
        Assert.EndsWith("-pressed", picture.Picture.Name);
        Pointer.ReportRelease(middle);
        Pointer.ReportLeave();
        game.Frame();
        Assert.True(Sound.IsPlaying("ui-click"));
        game.Play(.3f);
        Assert.Equal(1, picture.Object.Scale.X);

        next.Interactable = false;
        game.Tap("Play");
        game.Tap("close");
        Assert.EndsWith("-disabled", picture.Picture.Name);
        Assert.DoesNotContain(
            next.Object.All<Sprite>(evenInactive: false),
            static sprite => sprite.Picture.Name.EndsWith("pressme", StringComparison.Ordinal)
        );
        Assert.Equal(["play", "close"], clicked);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Button_gets_wider_for_a_long_word_before_the_word_shrinks()
    {
        using var game = new TestGame(begin: () =>
            SceneObject.Build(
                "screen",
                screen => screen.Box().Button($"Herunterladen", () => { }, icon: "coin", width: 200)
            )
        );
        game.Frame();
        var label = Scenes.FindAll<Label>().Single();
        var button = label.Object.GetInParents<Button>()!.Object;
        Assert.InRange(button.Size.X, 201, 260);
        Assert.InRange(label.TextSize.X, 140, button.Size.X - 79);
    }

    [Theory]
    [InlineData(1, "Candy", "Spice basket")]
    [InlineData(2, "Candy", "Basket of spices")]
    [InlineData(2, "Candy", "Double: Pamplemousses")]
    [InlineData(2, "Candy", "Doppelt: Kirsch-Monde")]
    public void Labels_of_a_row_have_letters_of_the_same_size_and_break_no_word(int lines, params string[] texts)
    {
        const float Room = 100;
        using var game = new TestGame(begin: () =>
            SceneObject.Build(
                "row",
                row =>
                {
                    List<Label> labels = [];
                    foreach (var text in texts)
                    {
                        row.Box().Text($"{text}", 17).Get(out Label label);
                        labels.Add(label);
                    }
                    Assert.Equal(lines, Labels.EqualizeLetterSizes(labels, Room));
                }
            )
        );
        game.Frame();
        var row = Scenes.FindAll<Label>().ToList();
        Assert.Single(row.Select(static label => label.LetterSize).Distinct());
        Assert.All(row, static label => Assert.InRange(label.TextSize.X, 1, Room));
    }

    [Fact]
    public void Open_list_of_options_covers_its_neighbours_until_one_is_chosen()
    {
        using var game = new TestGame(begin: () =>
            SceneObject.Build(
                "screen",
                screen =>
                    screen
                        .Box()
                        .DropDown(["English", "Español"], 0, chosen => clicked.Add($"{chosen}"))
                        .Round("gear", () => clicked.Add("gear"))
                        .At(0, -80)
            )
        );
        game.Frame();
        game.Tap("choice");
        Assert.False(game.CanTap("gear"));
        game.Tap("Español");
        game.Tap("gear");
        Assert.Equal(["1", "gear"], clicked);
        Assert.Equal(["Español"], game.Texts);
    }

    [Fact]
    public void Coins_fly_into_their_balance_and_disappear()
    {
        var pill = new SceneObject("unknown", null);
        using var game = new TestGame(begin: () =>
            SceneObject.Build("screen", screen => screen.Box().Pill("gem", 36).Get(out pill))
        );
        game.Frame();
        pill.FlyCoinsInto(pill, "coin", coins: 3);
        game.Play(.5f);
        Assert.Equal(3, Coins());
        game.Play(.3f);
        Assert.Equal((0, 1), (Coins(), pill.Scale.X));

        static int Coins() => Scenes.FindAll<Sprite>().Count(sprite => sprite.Object.Name == "coin");
    }

    [Fact]
    public void Text_identifiers_are_translated_and_everything_else_is_shown_as_it_is()
    {
        using var game = new TestGame(begin: () =>
        {
            SceneObject.Build<LocalizationManager>("texts", texts => texts.Add<LocalizationManager>()).Load(null);
            SceneObject.Build("screen", screen => screen.Box().Text("chr22_ev_title_scr1").Text($"18 guests"));
        });
        game.Frame();
        Assert.Equal(["Winter Fair", "18 guests"], game.Texts);
    }

    [Fact]
    public void Every_page_about_the_interface_kit_finds_its_pictures()
    {
        foreach (var page in Pages.All.Where(page => page.Name.StartsWith("kit")))
        {
            using var game = new TestGame(begin: page.Build);
            game.Play(page.Seconds + 1);
            Assert.Empty(game.Errors);
        }
    }
}
