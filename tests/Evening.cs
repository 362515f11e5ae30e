namespace Kettlorum.Tests;

/// <summary>
/// The game has started, and the player is in the first cafe. A test can replace the game's machines and dishes with
/// its own.
/// </summary>
public abstract class Evening : Stage
{
    protected static SaveManager Saves => SaveManager.instance;
    protected static SpotManager Spots => SpotManager.instance;
    protected static ProductManager Products => ProductManager.instance;
    protected static OmniPlayer Human => OmniPlayer.Human;

    protected static void Begin(SpotDTO[]? spots = null, ProductDTO[]? products = null)
    {
        // The first instance of a manager is kept, so these replace the ones that Managers.Build would add.
        if (spots is not null)
            SceneObject.Build("spots", root => root.Add(new SpotManager { items = [.. spots] }));
        if (products is not null)
            SceneObject.Build("products", root => root.Add(new ProductManager { items = [.. products] }));
        Managers.Build();
        StartUp.SignInAndLoad();
        LevelManager.instance.Stage = StageId.Usa;
    }

    protected void Wait(int seconds)
    {
        Calendar.Advance(TimeSpan.FromSeconds(seconds));
        // The game checks the system clock once a second.
        Play(1.1f);
    }

    /// <summary>A machine with levels 0 to <paramref name="maxLevel"/>.</summary>
    protected static SpotDTO Spot(string id, int level = 0, int maxLevel = 4, params StageId[] stages) =>
        new()
        {
            name = id,
            string_id = id,
            levels =
            [
                .. Enumerable
                    .Range(0, maxLevel + 1)
                    .Select(_ => new SpotLevelDTO { prices = [new(StageId.Usa, 100, 25, 5)] }),
            ],
            save_groups = [new() { level = level, stages_id = stages is [] ? [StageId.Usa] : [.. stages] }],
            fab_data = SceneObject.BuildDetached(id, static _ => { }),
        };

    protected static SpotDTO Machine(string id, params (string Input, string Output)[] recipes)
    {
        var machine = Spot(id, level: 1);
        machine.fab_data!.Add(
            new MachineSpotData
            {
                production =
                [
                    .. recipes.Select(dish => new MachineSpotData.MachineProductionDTO
                    {
                        string_input = dish.Input,
                        string_output = dish.Output,
                    }),
                ],
            }
        );
        return machine;
    }

    protected static ProductDTO Dish(string id, int level = 1, int price = 5) =>
        new()
        {
            string_id = id,
            levels = [new(), new() { price = price, fab_data = static _ => { } }],
            save_groups = [new() { level = level, stages_id = [StageId.Usa] }],
        };
}
