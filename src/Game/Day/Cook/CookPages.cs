using Kettlorum.Game.IsoSorting;

namespace Kettlorum.Game.Day;

/// <summary>Picture book pages (screenshots for visual checks) of the cook at work and of the outfits.</summary>
sealed class CookPages : Pages
{
    static readonly Vector2[] directions = [new(1, 0), new(0, -1), new(0, 1), new(-1, 0)];
    static readonly string[] dishes = ["food/coffee", "food/waffle"];

    public CookPages()
    {
        Page("cook-standing", () => ShowCooks(static (cook, direction) => cook.face.Stop(direction)), seconds: .5f);
        Page("cook-running", () => ShowCooks(static (cook, direction) => cook.face.Walk(direction)), seconds: .62f);
        Page(
            "cook-working",
            () => ShowCooks(static (cook, direction) => Use(cook, direction, new Machine())),
            seconds: .3f
        );
        Page(
            "cook-serving",
            () => ShowCooks(static (cook, direction) => Use(cook, direction, new SlotDesk())),
            seconds: .3f
        );
        Page(
            "cook-asking",
            () =>
                ShowCooks(
                    static (cook, direction) =>
                        Use(
                            cook,
                            direction,
                            SceneObject.BuildDetached("hand", TakeOrder.Build).GetRequired<TakeOrder>()
                        )
                ),
            seconds: .6f
        );
        Page("cook-in-the-diner", static () => TestCafe.Open(StageId.Usa, 2), seconds: .3f, play: Hurry);
        Page(
            "cook-in-a-hurry",
            static () => TestCafe.Open(StageId.Usa, 3),
            seconds: .3f,
            play: static game =>
            {
                PlayerManager.instance.Player1!.stats.SetModStatMult(StatId.MoveSpeed, .8f);
                Hurry(game);
            }
        );
        Page("cook-outfits", () => Wardrobe(isBack: false));
        Page("cook-outfits-back", () => Wardrobe(isBack: true));
    }

    /// <summary>
    /// Gives the cook a dish and several errands, and runs the game until the cook is on the way to the first one.
    /// </summary>
    static void Hurry(TestGame game)
    {
        GenericLogic.instance.GameRun();
        var cook = PlayerManager.instance.Player1!;
        cook.Carry.GrabProduct(new("coffee", new ProductGame(dishes[0])));
        foreach (var machine in WorldIso.instance.GetMachines().Take(4))
            game.Tap(((Machine)machine).Object.Name);
        game.Play(.4f);
    }

    /// <summary>
    /// Draws twelve cooks. For each of the four directions, there's one with empty hands, one with a single dish and
    /// one with two.
    /// </summary>
    static void ShowCooks(Action<Player, Vector2> act)
    {
        Floor();
        for (var i = 0; i < 12; i++)
        {
            var direction = directions[i % 4];
            var held = i / 4;
            var cook = CreateCook(new(i % 4 * 230 - 345, 150 - held * 180));
            cook.face.TriggerOnBodyCreated(() =>
            {
                foreach (var dish in dishes[..held])
                    cook.Carry.GrabProduct(new(dish, new ProductGame(dish)));
                act(cook, direction);
            });
        }
    }

    static void Use(Player cook, Vector2 direction, ObjectPoke thing)
    {
        cook.face.Stop(direction);
        cook.face.StartGesture(thing);
    }

    static void Floor()
    {
        Opening.SetLayers();
        Managers.Build();
        DLCManager.instance.dlc_res = new() { map_tile = static _ => { } };
        SceneObject.Build(
            "floor",
            static root =>
            {
                root.Add(new Fill(Color.Hex("#FFE8BF")) { Layer = "ObjectIsoBotter3" });
                root.Add(new PlayerManager { IsOn = false });
                root.Add(new IsoWorldSorting());
                root.Add(new WorldIso { map_tile = root.AddChild("map") });
            }
        );
    }

    static Player CreateCook(Vector2 at)
    {
        var cook = SceneObject.Build<Player>(
            "cook",
            static root =>
            {
                CookTemplate.Build(root);
                root.GetRequired<ObjectIso>().auto_init = false;
                root.GetRequired<Player>().omniPlayer = OmniPlayer.Human;
            },
            WorldIso.instance.map_tile
        );
        cook.Object.Position = at;
        return cook;
    }

    /// <summary>Draws nine boys above nine girls, each with a different suit, hat, haircut and so on.</summary>
    static void Wardrobe(bool isBack)
    {
        Floor();
        for (var i = 0; i < 18; i++)
        {
            var kinds = OutfitManager.SlotsOf(i % 2 == 0 ? GenderId.Male : GenderId.Female);
            var body = SceneObject.Build<PlayerFaceShow>(
                "cook",
                static root => root.Add(new PlayerFaceShow()),
                at: new(i / 2 * 120 - 480, i % 2 == 0 ? 70 : -170)
            );
            foreach (var kind in kinds[..^1])
                PlaceholderManager2.instance.Select($"{i}", kind, Item(kind, i / 2));
            body.LoadBody(Item(kinds[^1], i / 2), $"{i}");
            body.Stop(isBack ? new(-1, 0) : new(1, 0));
            body.Object.Scale = new(1.3f);
        }
    }

    static string Item(OutfitManager.OutfitId kind, int i)
    {
        var all = OutfitManager.instance.GetItem(kind)!.collection;
        return all[i % all.Count].name;
    }

    /// <summary>A cook who is only a visible body. The outfit pages need nothing else.</summary>
    sealed class PlayerFaceShow : PlayerFaceBase;
}
