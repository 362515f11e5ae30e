namespace Kettlorum.Game;

/// <summary>Dishes that are cooked ahead with spices and sell for more. So far nobody cooks any.</summary>
public sealed partial class EmpowerManager : OnePerGame<EmpowerManager>
{
    /// <summary>The portions of one dish.</summary>
    public sealed partial class EmpowerDTO
    {
        /// <summary>The last portion of this dish is used up.</summary>
        public static event Action<string>? onStockDepleted { add { } remove { } }

        public EmpowerStatusDTO status = new();

        /// <summary>Takes one portion. Gives back the coins that it adds to the price; 0 when there is none.</summary>
        public int Consume(bool save) => 0;
    }

    public sealed partial class EmpowerStatusDTO
    {
        /// <summary>Portions that are ready.</summary>
        public int stock;
    }
}
