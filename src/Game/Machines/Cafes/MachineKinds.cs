/*
 * Turns the kind in a machine's traits into a machine object and a matching animator controller.
 * MachineModel first asks MovesOf for the controller, then calls Make, whose creators call back
 * into the model to add doors, sticks, pictures or a baker. The model's picture must therefore
 * exist before Make runs. The machine is returned unattached: MachineModel still sets its docks,
 * timer position and modules before adding it.
 */
namespace Kettlorum.Game.Machines;

/// <summary>
/// Creates a machine from the name of its kind, which comes from a cafe's table, and adds the parts that its model
/// needs. Each kind behaves differently from an ordinary machine, which is a plain <see cref="Machine"/>.
/// </summary>
static class MachineKinds
{
    /// <summary>
    /// The keys are class names and must match the table's text exactly, including case, so
    /// renaming a class also changes what tables have to say. A new kind needs an entry here.
    /// </summary>
    static readonly Dictionary<string, Func<MachineModel, Machine>> kinds = new()
    {
        [""] = static _ => new Machine(),
        [nameof(Dispenser)] = static _ => new Dispenser(),
        [nameof(BuffetBar)] = static model => new BuffetBar { quas = model.AddStocks() },
        [nameof(MachineKvas)] = static model => new MachineKvas { ani_door = model.AddDoor() },
        [nameof(MachineRackRefriPeru)] = static _ => new MachineRackRefriPeru(),
        [nameof(MachineRackRefriValentine)] = static _ => new MachineRackRefriValentine(),
        [nameof(MacBakerXmas)] = static model => new MacBakerXmas
        {
            baker = model.AddBaker(),
            is_start = model.Traits.HasBaker,
            alter_ego_id = model.Traits.Twin,
        },
        [nameof(MacStoveJap)] = static model => new MacStoveJap { animations = Moving(model) },
        [nameof(MacTeapotJap)] = static _ => new MacTeapotJap(),
        [nameof(MachineCottonKorea)] = static model => new MachineCottonKorea
        {
            auto_trigger_prod = true,
            manual_quas = model.AddSticks(),
        },
        [nameof(MachineMultiple)] = static model => new MachineMultiple
        {
            animations =
            [
                .. model.Dishes.Select(static dish => new MachineMultiple.AnimationDTO
                {
                    product_string_id = dish.Key,
                    animation = MachineMoves.Of(dish.Value),
                }),
            ],
        },
        [nameof(MachineMultipleAni)] = static model => new MachineMultipleAni
        {
            animations =
            [
                .. model.Dishes.Select(dish => new MachineMultipleAni.AnimationDTO
                {
                    product_string_id = dish.Key,
                    animation = model.AddLook(dish.Value),
                }),
            ],
        },
        [nameof(MachineMultipleAniBlend)] = static model => new MachineMultipleAniBlend { animations = Moving(model) },
    };

    /// <summary>
    /// MachineModel passes default traits while the level is below From, so a misspelt kind with
    /// From 3 goes unnoticed at level 2 and throws at level 3.
    /// </summary>
    internal static Machine Make(MachineModel model) =>
        kinds.TryGetValue(model.Traits.Kind, out var create)
            ? create(model)
            : throw new InvalidDataException(
                $"cafes: unknown machine kind '{model.Traits.Kind}'. Known kinds: {string.Join(' ', kinds.Keys)}."
            );

    /// <summary>
    /// Returns one animation for each dish. The animator's parameter "type" selects an animation by its index.
    /// </summary>
    static MachineMultipleAniBlend.AnimationDTO[] Moving(MachineModel model) =>
        [
            .. model.Dishes.Keys.Select(static dish => new MachineMultipleAniBlend.AnimationDTO
            {
                product_string_id = dish,
            }),
        ];

    /// <summary>
    /// The moves must be in the same order as the dishes in Moving, because both are matched by
    /// index. Both read the same dictionary: with Octopus_Grilled_Kor as "breathe" and Sausage_Kor
    /// as "shake", index 0 is the octopus and 1 the sausage. Without dishes, or for another kind,
    /// the default controller is used.
    /// </summary>
    internal static Controller MovesOf(CafeTable.MachineTraits traits) =>
        traits is { Kind: nameof(MachineMultipleAniBlend) or nameof(MacStoveJap), Dishes: { Count: > 0 } dishes }
            ? MachineMoves.CreateController([.. dishes.Values])
            : MachineMoves.Default;
}
