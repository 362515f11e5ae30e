namespace Kettlorum.Tests.Machines;

/// <summary>Machines that only one or two cafes have.</summary>
public class CafeMachineTests : Diner
{
    static bool IsSeen(ObjectPoke machine, string part) =>
        machine.Object.All<Sprite>().Any(sprite => sprite.Object.Name == part && sprite.Object.ActiveInTree);

    static int Sticks(Machine machine) => Enumerable.Range(0, 9).Count(i => IsSeen(machine, $"stick {i}"));

    static string? Door(SceneObject thing) =>
        thing
            .All<Animator>()
            .Single(static animator => $"{animator.Controller}" == "door")
            .Object.GetRequired<Sprite>()
            .Look.State;

    [Fact]
    public void Cotton_candy_machine_makes_one_stick_after_another_while_the_cook_takes_them()
    {
        Open(cafe: StageId.Korea);
        var candy = Machine("spot-candy");
        Assert.Equal(0, Sticks(candy));
        Play(5.4f);
        Use(candy); // The first stick is nearly finished, so the cook waits for it.
        Play(1);
        Assert.Equal(("CottonCandy_Kor None", 0, MachineStates.Production), (Held(), Sticks(candy), candy.State));
        Play(12.5f);
        Assert.Equal((2, 2), (candy.GetRemainingStock(), Sticks(candy)));
        Use(candy); // Meanwhile, the machine continues.
        Assert.Equal(
            ("CottonCandy_Kor CottonCandy_Kor", 1, MachineStates.Production),
            (Held(), Sticks(candy), candy.State)
        );
        Play(30);
        Assert.Equal((4, 4, MachineStates.Done), (candy.GetRemainingStock(), Sticks(candy), candy.State));
        Hands.UngrabAll();
        Use(candy);
        Play(.2f);
        Assert.Equal((3, MachineStates.Production), (candy.GetRemainingStock(), candy.State));

        candy.Broke(sfx: false);
        candy.OnPokeClicked(); // The machine is repaired even if it still has sticks.
        Play(1.5f);
        Assert.False(candy.IsBroken);
    }

    [Fact]
    public void Helpers_who_fold_dumplings_and_pull_noodles_are_always_at_work()
    {
        Open(cafe: StageId.CHINA);
        Sprite[] helpers =
        [
            .. new[] { "spot-fold", "spot-noodles" }.Select(name =>
                Machine(name).Object.All<Sprite>().Single(static sprite => sprite.Object.Parent?.Name == "helper")
            ),
        ];
        var seen = helpers.Select(static _ => new HashSet<Picture>()).ToArray();
        for (var i = 0; i < 30; i++)
        {
            Play(.1f);
            for (var helper = 0; helper < helpers.Length; helper++)
                seen[helper].Add(helpers[helper].Picture);
        }
        Assert.Equal([5, 4], seen.Select(static pictures => pictures.Count));
    }

    [Fact]
    public void Dispenser_pours_at_once_and_never_runs_dry()
    {
        Open(level: 3, cafe: StageId.Korea);
        for (var cup = 0; cup < 12; cup++)
        {
            Give("Brew_Kor");
            Use(Machine("spot-milk"));
            Assert.Equal("Brew_TeaMilk_Kor None", Held());
            Hands.UngrabAll();
            Play(.1f);
        }
    }

    [Theory]
    [InlineData(StageId.Russia, "spot-kvas", "spot-kvas", "spot-kvas")]
    [InlineData(StageId.Peru, "spot-fish", "spot-meat", "deco-")]
    [InlineData(StageId.Valentine, "spot-eggs", "spot-strawberry", "deco-")]
    public void Door_of_a_cold_store_opens_when_something_is_taken_but_only_once_a_second(
        StageId cafe,
        string first,
        string second,
        string doorPrefix
    )
    {
        Open(cafe: cafe);
        var door = WorldIso
            .instance.GetObjects()
            .First(thing =>
                thing.Name.StartsWith(doorPrefix, StringComparison.Ordinal)
                && thing.All<Animator>().Any(static animator => $"{animator.Controller}" == "door")
            );
        Use(Machine(first));
        Play(.5f);
        Assert.Equal("open", Door(door));
        Use(Machine(second));
        Play(.48f);
        Assert.Equal("closed", Door(door));
        Play(.1f);
        Hands.UngrabAll();
        Use(Machine(second));
        Play(.1f);
        Assert.Equal("open", Door(door));
    }

    [Fact]
    public void Two_ovens_share_a_baker_who_works_at_one_of_them()
    {
        Open(cafe: StageId.Xmas);
        var ginger = (MacBakerXmas)Machine("spot-oven0");
        var panettone = (MacBakerXmas)Machine("spot-oven1");
        Assert.Equal((true, false), (IsSeen(ginger, "baker"), IsSeen(panettone, "baker")));
        Use(panettone);
        Play(.2f);
        Assert.Equal((false, true), (IsSeen(ginger, "baker"), IsSeen(panettone, "baker")));
        Assert.False(ginger.BakerIsAvailable());
        Use(ginger);
        Play(.2f);
        Assert.Equal(MachineStates.Normal, ginger.State);
        Finish(panettone);
        Assert.True(ginger.BakerIsAvailable());
        Use(ginger);
        Play(.2f);
        Assert.Equal(MachineStates.Production, ginger.State);
        Use(panettone); // A finished dish can be taken.
        Assert.Equal("Panettone_XXmas None", Held());
    }

    [Fact]
    public void Teapot_gives_as_many_cups_as_it_holds_and_returns_to_its_shelf_empty()
    {
        Open(cafe: StageId.Japan);
        var shelf = Machine("spot-teapots");
        var stove = Machine("spot-stove");
        shelf.Data.quantities = [2];
        Use(shelf);
        Assert.Equal(("Teapot_Jap None", false), (Held(), shelf.IsPokeable));
        Use(stove);
        Finish(stove);
        for (var left = 2; left > 0; left--)
        {
            Assert.Equal((left, false), (stove.GetRemainingStock(), shelf.IsPokeable));
            Use(stove);
            Assert.Equal("MatchaTea_Jap None", Held());
            Hands.UngrabAll();
            Play(.1f);
        }
        Assert.True(HasPot(shelf));
        Use(shelf);
        Play(.1f);
        Assert.Equal(("Teapot_Jap None", false), (Held(), HasPot(shelf)));
        Use(WorldIso.instance.GetPoke("deco-trash")!);
        Assert.True(shelf.IsPokeable);
    }

    /// <summary>Some guests order the roasted tea that the same stove makes.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Stove_is_free_after_one_matcha_and_better_shelves_have_more_teapots(int level)
    {
        Open(level, cafe: StageId.Japan);
        var shelf = Machine("spot-teapots");
        var stove = Machine("spot-stove");
        for (var left = level; left > 0; left--)
        {
            Assert.Equal(left, shelf.GetRemainingStock());
            Use(shelf);
            if (left > 1)
                Hands.UngrabAll();
        }
        Play(.1f);
        Assert.Equal((false, false), (HasPot(shelf), shelf.IsPokeable));
        if (level == 1)
            shelf.Restock(); // Extra time does the same. The teapot must still come back to the shelf.
        Use(stove);
        Finish(stove);
        Use(stove);
        Play(.1f);
        Assert.Equal(("MatchaTea_Jap None", 1), (Held(), shelf.GetRemainingStock()));
        Hands.UngrabAll();
        Use(stove);
        Finish(stove);
        Use(stove);
        Assert.Equal("TeaJap None", Held());
        Hands.UngrabAll();
        Use(shelf);
        Assert.Equal("Teapot_Jap None", Held());
    }

    static bool HasPot(Machine shelf) => shelf.Object.All<Sprite>().Any(static sprite => sprite.Look.Stock > 0);

    /// <summary>Otherwise players would send the cook for a portion that isn't there, or miss one that is.</summary>
    [Fact]
    public void Last_portion_is_visible_on_trays_and_machines()
    {
        Open(level: 3);
        var eggs = Machine("spot-eggs");
        var coffee = Machine("spot_maccaffe_usa");
        while (eggs.GetRemainingStock() > 2)
            eggs.ForcePoke();
        Assert.Equal(2, Shown());
        eggs.ForcePoke();
        Assert.Equal(1, Shown());
        eggs.ForcePoke();
        Assert.Equal(0, Shown());

        Use(coffee);
        Finish(coffee);
        while (coffee.GetRemainingStock() > 1)
            coffee.ForcePoke();
        Play(.1f);
        Assert.Equal("x1", Sign());
        coffee.ForcePoke();
        Play(.1f);
        Assert.Null(Sign());

        int? Shown()
        {
            Play(.1f);
            return eggs.Object.All<Sprite>().Max(static sprite => sprite.Look.Stock);
        }

        string? Sign() => coffee.Object.All<Label>().FirstOrDefault(static label => label.Object.ActiveInTree)?.Text;
    }

    [Fact]
    public void Steamer_starts_again_as_soon_as_it_is_empty()
    {
        Open(cafe: StageId.CHINA);
        var tower = Machine("spot-steam");
        Play(9.3f);
        Assert.Equal(MachineStates.Done, tower.State);
        Give("r_jiaoz_CHINA");
        Use(tower);
        Play(.2f);
        Assert.Equal(("jiaoz_CHINA None", MachineStates.Production), (Held(), tower.State));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void Better_pan_brings_a_second_one(int level, int pans)
    {
        Open(level: level, cafe: StageId.PHI);
        Assert.Equal(
            pans,
            WorldIso.instance.GetMachines().Count(static machine => machine.GetSpotId() == "mac_pan_PHI")
        );
    }
}
