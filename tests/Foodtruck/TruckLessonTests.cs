using static Kettlorum.Game.Foodtruck.SelectorMachinesFoodtruck;

namespace Kettlorum.Tests.Foodtruck;

/// <summary>The food truck teaches each dish on the day on which the player gets it.</summary>
public class TruckLessonTests
{
    const int DishesAtStart = 3;

    static readonly List<CombinationDTO> kitchens = JsonHelper
        .Parse<CombinationContainerDTO>(Content.Text("foodtruck/combinations.json"))
        .combinations;

    public static IEnumerable<object[]> All =>
        TutorialGroupDict
            .Game.FindTutorialGroup(StageId.FTR)!
            .tutoos.Select(static lesson => new object[] { lesson.name, lesson.fixed_menu[0] });

    static bool IsTaught => TutorialManager.Current is { is_active: true };

    [Theory, MemberData(nameof(All))]
    public void Every_truck_lesson_works_by_following_its_hand_and_shows_what_it_mentions(string lesson, string dish)
    {
        var kitchen = kitchens.Find(kitchen => kitchen.productIds.Contains(dish))!;
        using var game = new TestGame(begin: () =>
        {
            TestTruck.Cook(DayOf(kitchen.productIds.IndexOf(dish)));
            FoodtruckManager.instance.selector_machines.txt_combinations = new(
                "drawn",
                JsonHelper.Write(new CombinationContainerDTO { combinations = [kitchen] })
            );
        });
        game.PlayUntil(static () => Scenes.Current.Name == "GameFoodtruck", what: "the truck");
        game.AwaitDay();
        Assert.Equal(lesson, TutorialManager.Current is { is_active: true } tutorial ? tutorial.tuto?.name : null);
        var follower = new LessonFollower(game);
        follower.FollowUntil(static () => !IsTaught);
        Assert.Empty(follower.Problems);
        Assert.True(LevelManagerFoodtruck.instance.CheckTutoVisto(lesson));
        Assert.Empty(game.Errors);
    }

    static int DayOf(int index) =>
        index < DishesAtStart
            ? 1
            : LevelManagerFoodtruck
                .CreateLevels(new("foodtruck/levels_3.json"))!
                .levels.Where(static day => day.gift_product == "next")
                .ElementAt(index - DishesAtStart)
                .level;
}
