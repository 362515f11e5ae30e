/*
 * Registers pages that each open one cafe and work its machines by script, so that a machine is
 * pictured in a chosen state. Show ties the pieces together: TestCafe.Open gets the cafe, the
 * level and the table changes, then the day is started and the script runs. A script pokes
 * machines with Use or fills the cook's hands with Give, and game.Play lets time pass in between.
 * The lengths of those waits therefore decide what the picture shows. The helpers reach the game
 * through static instances, so they need an open cafe.
 */
namespace Kettlorum.Game.Machines;

/// <summary>
/// Pages of the picture book, for developers. They show every kind of machine at work, in a cafe that has it or could
/// have it.
/// </summary>
sealed class MachineKindPages : Pages
{
    public MachineKindPages()
    {
        ShowFridges();
        ShowHelpers();
        ShowStoves();
        ShowPlaces();
    }

    /// <summary>
    /// Shows machines from which the cook can take something immediately, because they're full at the start of the day,
    /// or hand it out without making it first.
    /// </summary>
    void ShowFridges()
    {
        Show("kvas", StageId.Russia, static game => Take(game, "spot-kvas"));
        Show("cold-cupboard-peru", StageId.Peru, static game => Take(game, "spot-fish"));
        Show("cold-cupboard-valentine", StageId.Valentine, static game => Take(game, "spot-eggs"));
        Show(
            "dispenser",
            StageId.Korea,
            static game =>
            {
                // The cook gets Brew_Kor before the machine is used, so the dispenser is poked
                // with a dish in hand instead of empty hands.
                Give("Brew_Kor");
                Take(game, "spot-milk");
            },
            level: 3
        );
        Show(
            "buffet",
            StageId.Vegan,
            static game => Take(game, "spot-salad"),
            furnish: static cafe => With(cafe, "MacSaladBar_Vegan", new(nameof(BuffetBar)))
        );
    }

    /// <summary>Shows machines that have a helper, or that start by themselves.</summary>
    void ShowHelpers()
    {
        Show(
            "bakers",
            StageId.Xmas,
            static game =>
            {
                Use("spot-oven1");
                game.Play(1.5f);
                Use("spot-oven0"); // The baker is at the other oven.
                game.Play(.2f);
            }
        );
        Show("pizzaiolo", StageId.Italy, Tap(3.5f, "spot-pizza"));
        // This script and the next two poke nothing: the machines have to start by themselves, and
        // the wait is what brings them to the state shown.
        Show("clockwork", StageId.XMAS23, static game => game.Play(1));
        Show("steamer", StageId.CHINA, static game => game.Play(2));
        Show("cotton-candy", StageId.Korea, static game => game.Play(18), level: 3);
    }

    void ShowStoves()
    {
        Show(
            "burning",
            StageId.Usa,
            Burn,
            change: static () => OmniPlayer.Human.active_modifiers = [ModifierIds.BurnedDishes]
        );
        Show(
            "teapots",
            StageId.Japan,
            static game =>
            {
                Use("spot-teapots");
                Use("spot-stove");
                game.Play(5);
                Use("spot-stove");
                game.Play(.2f);
            }
        );
        // Each With call changes one model, so three are nested to change three machines. What a
        // value in Dishes means depends on the kind: for MachineMultiple and
        // MachineMultipleAniBlend it names a move, for MachineMultipleAni it is the picture of a
        // complete second model.
        Show(
            "several-dishes",
            StageId.Korea,
            CookAll,
            furnish: static cafe =>
                With(
                    With(
                        With(
                            cafe,
                            "MacFryer_Kor",
                            new(
                                nameof(MachineMultiple),
                                Dishes: new() { ["Squid_Fried_Kor"] = "toss", ["KImbap_Fried_Kor"] = "shake" },
                                Steam: "working"
                            )
                        ),
                        "MacGrill_Kor",
                        new(
                            nameof(MachineMultipleAniBlend),
                            Dishes: new() { ["Octopus_Grilled_Kor"] = "breathe", ["Sausage_Kor"] = "shake" },
                            Steam: "done"
                        )
                    ),
                    "MacWok_Kor",
                    new(
                        nameof(MachineMultipleAni),
                        Dishes: new()
                        {
                            ["Kimchi_Chaufa_Kor"] = "furniture/mac-wok-korea",
                            ["Brew_Kor"] = "furniture/mac-brew-korea",
                        }
                    )
                )
        );
    }

    void ShowPlaces()
    {
        // The table calls this machine MacCoffee_Usa, but the script pokes it as
        // spot_maccaffe_usa. Only Slots is given, so the machine keeps the default kind and just
        // gains three places for dishes.
        Show(
            "slots",
            StageId.Usa,
            static game =>
            {
                Use("spot_maccaffe_usa");
                game.Play(4);
            },
            level: 3,
            furnish: static cafe => With(cafe, "MacCoffee_Usa", new(Slots: 3))
        );
        Show(
            "twins",
            StageId.PHI,
            static game =>
            {
                // No time passes between the two pokes, so both pans are used at the same moment
                // and have had the same second when the script ends.
                Use("spot-pan");
                Use("spot-pan-twin");
                game.Play(1);
            }
        );
        Show(
            "shelf",
            StageId.Peru,
            static game =>
            {
                foreach (var spot in (string[])["MacChic_pe", "MacRice_pe"])
                {
                    // The dish is read from the first recipe of the spot, so the page follows the
                    // table if that recipe changes.
                    Give(
                        SpotManager
                            .instance.GetItem(spot)!
                            .fab_data!.GetRequired<MachineSpotData>()
                            .production[0]
                            .Output
                    );
                    // The shelf is poked straight after each Give, so the first dish is offered to
                    // it before the cook gets the second.
                    WorldIso.instance.GetPoke("deco-0")!.Poke(Cook, new(WorldIso.instance.GetPoke("deco-0")!, default));
                }
                game.Play(.5f);
            }
        );
    }

    /// <summary>
    /// Looked up again at each use, because the player belongs to the cafe that is open at that
    /// moment.
    /// </summary>
    static Player Cook =>
        PlayerManager.instance.Player1 ?? throw new InvalidOperationException("There is no cook in the cafe.");

    /// <summary>
    /// Without furnish the cafe's table is used as it is. The script starts a tenth of a second
    /// after GameRun, so its own waits don't include that time.
    /// </summary>
    void Show(
        string name,
        StageId cafe,
        Action<TestGame> play,
        int level = 2,
        Func<CafeTable, CafeTable>? furnish = null,
        Action? change = null
    ) =>
        Page(
            $"machine-{name}",
            () => TestCafe.Open(cafe, level, furnish ?? (static cafe => cafe), change),
            seconds: .5f,
            game =>
            {
                GenericLogic.instance.GameRun();
                game.Play(.1f);
                play(game);
            }
        );

    /// <summary>
    /// Returns a changed copy and leaves the given table as it was. The traits are replaced as a
    /// whole, not merged, so whatever the new ones leave out falls back to its default. A spot that
    /// no model has changes nothing and raises no error.
    /// </summary>
    static CafeTable With(CafeTable cafe, string spot, CafeTable.MachineTraits traits) =>
        cafe with
        {
            Models = Array.ConvertAll(
                cafe.Models,
                model => model.Spot == spot ? model with { Machine = traits } : model
            ),
        };

    /// <summary>
    /// Takes the name of the object in the scene, such as spot-grill, not the spot's name in the
    /// table, such as MacGrill_Kor, which With needs. An unknown name ends in an exception.
    /// </summary>
    static void Use(string machine) =>
        ((Machine)WorldIso.instance.GetMachine(machine)!).Poke(Cook, new(WorldIso.instance.GetPoke(machine)!, default));

    static void Give(string dish) =>
        Cook.Carry.GrabProduct(new(dish, ProductLooks.Of(OmniPlayer.Human.GetProduct(dish))));

    /// <summary>
    /// The wait after the poke gives the cook's action time to show before the picture is taken.
    /// </summary>
    static void Take(TestGame game, string machine)
    {
        Use(machine);
        game.Play(.35f);
    }

    static void CookAll(TestGame game)
    {
        // An empty dish means that the cook comes to the machine without being given anything.
        // Time only passes after the loop, so all three machines are seen at the same point, 1.4
        // seconds after their poke.
        foreach (
            var (dish, machine) in new[]
            {
                ("Kimbap_Kor", "spot-fryer"),
                ("Sausage_Raw_Kor", "spot-grill"),
                ("", "spot-wok"),
            }
        )
        {
            if (dish.Length > 0)
                Give(dish);
            Use(machine);
        }
        game.Play(1.4f);
    }

    /// <summary>Shows a dish that has burnt, one that is about to burn, and one that isn't done yet.</summary>
    static void Burn(TestGame game)
    {
        // The waits add up, so the order matters: when the script ends, the oven was poked 22.5
        // seconds ago (10 + 11.5 + 1), the stove 12.5 and the waffle iron 1. These are the burnt
        // dish, the one about to burn and the unfinished one.
        Use("spot-oven");
        game.Play(10);
        Use("spot-stove");
        game.Play(11.5f);
        Use("spot-waffle");
        game.Play(1);
    }
}
