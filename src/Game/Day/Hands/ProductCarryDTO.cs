namespace Kettlorum.Game.Day;

public partial class ProductCarry
{
    /// <summary>A dish on its way from a machine to a guest.</summary>
    /// <param name="id">Which.</param>
    /// <param name="pg">How it looks. What cannot be seen cannot be carried.</param>
    /// <param name="burnt">Nobody eats it.</param>
    public sealed class ProductCarryDTO(string id, IProductGame? pg, bool burnt = false)
    {
        /// <summary>What there is where nothing is.</summary>
        public static ProductCarryDTO None => new("None", null);

        public string id = id;
        public IProductGame? pg = pg;
        public bool burnt = burnt;

        /// <summary>A burnt dish is another dish.</summary>
        public string Id => burnt ? $"Burned_{id}" : id;

        public bool IsNone => Id == "None";
    }
}
