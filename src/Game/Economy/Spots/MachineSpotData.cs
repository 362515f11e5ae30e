namespace Kettlorum.Game.Economy;

/// <summary>
/// What a machine makes, which ingredients it needs, how long it takes, and how many portions it makes at a time. If a
/// list of figures is too short, its last figure also counts for all higher levels.
/// </summary>
public sealed class MachineSpotData : Component
{
    /// <summary>
    /// How many cups are in a pot of tea, indexed by level. This is empty for all machines at present, which means one
    /// cup.
    /// </summary>
    public int[] quantities = [];

    /// <summary>Everything that the machine makes. The shop shows the figures of the first dish.</summary>
    public List<MachineProductionDTO> production = [];

    public int GetQuantity(int level) => GenericUtils.GetAtIndexOrLastAvailable(quantities, level, 1);

    /// <summary>One dish that the machine makes.</summary>
    public sealed class MachineProductionDTO
    {
        public ProductId input;
        public ProductId output;

        /// <summary>
        /// Takes precedence over <see cref="input"/>, because the enumeration doesn't contain every dish.
        /// </summary>
        public string string_input = "";

        /// <summary>Takes precedence over <see cref="output"/>.</summary>
        public string string_output = "";

        /// <summary>
        /// True if this is added to a dish that the cook is carrying. That takes no time, but the machine must have
        /// something ready.
        /// </summary>
        public bool is_grab_and_serve;

        /// <summary>
        /// The dish that the machine must have ready before this can be added. Empty if any dish will do.
        /// </summary>
        public string buffet_requirement = "";

        public float[] prod_times = [];
        public int[] capacities = [];

        /// <summary>Played when the machine starts. Empty if there is no such sound.</summary>
        public string sound_prod = "";

        /// <summary>
        /// Played in a loop while the machine is working, unless there is a <see cref="sound_prod"/>.
        /// </summary>
        public string sound_prod_loop = "";

        /// <summary>Played when the dish is ready.</summary>
        public string sound_done = "";

        /// <summary>Played when the cook takes the dish. If this is empty, the usual sound is played.</summary>
        public string sound_grab = "";

        /// <summary>What the dish is made of, or "None" if it needs nothing.</summary>
        public string Input => string_input.Length > 0 ? string_input : $"{input}";
        public string Output => string_output.Length > 0 ? string_output : $"{output}";

        /// <summary>Returns how many seconds the machine needs.</summary>
        public float GetProdTime(int level) => GenericUtils.GetAtIndexOrLastAvailable(prod_times, level);

        public int GetCapacity(int level) => GenericUtils.GetAtIndexOrLastAvailable(capacities, level, 1);
    }
}
