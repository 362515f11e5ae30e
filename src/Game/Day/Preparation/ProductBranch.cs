namespace Kettlorum.Game.Day;

public sealed partial class ProductChartManager
{
    /// <summary>
    /// One way to make a dish, from the first step to the last. Each list has one entry for every step.
    /// </summary>
    public sealed class ProductBranch(string name = "")
    {
        /// <summary>The id of the dish.</summary>
        public string name = name;

        public List<string> inputs = [];
        public List<string> products = [];
        public List<string> machines = [];

        /// <summary>The ingredient that the machine must already hold for the step. Empty for most steps.</summary>
        public List<string> buffet_req = [];

        public List<bool> grab_serve = [];

        public string LastProduct => products[^1];
        public string LastMachine => machines[^1];

        public ProductBranch Clone() =>
            new(name)
            {
                inputs = [.. inputs],
                products = [.. products],
                machines = [.. machines],
                buffet_req = [.. buffet_req],
                grab_serve = [.. grab_serve],
            };

        public ProductBranch Add(string input, string product, string machine, string buffet_req, bool grab_serve) =>
            Insert(products.Count, input, product, machine, buffet_req, grab_serve);

        internal ProductBranch Add(string machine, MachineSpotData.MachineProductionDTO step) =>
            Add(step.Input, step.Output, machine, step.buffet_requirement, step.is_grab_and_serve);

        /// <summary>Inserts a step before all others.</summary>
        internal void Insert(ProductionDTO step) =>
            Insert(
                0,
                step.prod.Input,
                step.prod.Output,
                step.mac_id,
                step.prod.buffet_requirement,
                step.prod.is_grab_and_serve
            );

        ProductBranch Insert(int at, string input, string product, string machine, string buffet_req, bool grab_serve)
        {
            inputs.Insert(at, input);
            products.Insert(at, product);
            machines.Insert(at, machine);
            this.buffet_req.Insert(at, buffet_req);
            this.grab_serve.Insert(at, grab_serve);
            return this;
        }
    }
}
