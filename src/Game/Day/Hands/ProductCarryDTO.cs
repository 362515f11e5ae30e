namespace Kettlorum.Game.Day;

public partial class ProductCarry
{
    /// <summary>A dish that is carried from a machine to a guest.</summary>
    /// <param name="pg">How the dish looks. A dish without a look can't be carried.</param>
    /// <param name="burnt">If true, guests don't accept the dish.</param>
    public sealed class ProductCarryDTO(string id, IProductGame? pg, bool burnt = false)
    {
        /// <summary>A placeholder that stands for an empty place.</summary>
        public static ProductCarryDTO None => new("None", null);

        public string id = id;
        public IProductGame? pg = pg;
        public bool burnt = burnt;

        /// <summary>The id of the dish. A burnt dish has an id of its own, so it never matches an order.</summary>
        public string Id => burnt ? $"Burned_{id}" : id;

        public bool IsNone => Id == "None";
    }
}
