namespace Kettlorum.Game.Economy;

/// <summary>What a machine makes of what, how fast, and how much at once. A level that has no figure of its own has the nearest.</summary>
public sealed class MachineSpotData : Component
{
    /// <summary>Cups in a pot of tea, by level. One where nobody says otherwise, and so far nobody does.</summary>
    public int[] quantities = [];

    /// <summary>The first one gives the figures that the shop shows.</summary>
    public List<MachineProductionDTO> production = [];

    public int GetQuantity(int level) => GenericUtils.GetAtIndexOrLastAvailable(quantities, level, 1);

    /// <summary>One dish that the machine makes.</summary>
    public sealed class MachineProductionDTO
    {
        public ProductId input;
        public ProductId output;

        /// <summary>Count in place of the enumeration, which does not have every dish.</summary>
        public string string_input = "";
        public string string_output = "";

        /// <summary>Adds to a dish in the cook's hands, in no time, while the machine has something ready.</summary>
        public bool is_grab_and_serve;

        /// <summary>What the machine must have ready for that. Empty when anything will do.</summary>
        public string buffet_requirement = "";

        public float[] prod_times = [];
        public int[] capacities = [];

        /// <summary>Empty where there is none, which for grabbing means the common one.</summary>
        public string sound_prod = "";
        public string sound_prod_loop = "";
        public string sound_done = "";
        public string sound_grab = "";

        /// <summary>"None" when it needs nothing.</summary>
        public string Input => string_input.Length > 0 ? string_input : $"{input}";
        public string Output => string_output.Length > 0 ? string_output : $"{output}";

        /// <summary>How long a run takes, in seconds.</summary>
        public float GetProdTime(int level) => GenericUtils.GetAtIndexOrLastAvailable(prod_times, level);

        public int GetCapacity(int level) => GenericUtils.GetAtIndexOrLastAvailable(capacities, level, 1);
    }
}
