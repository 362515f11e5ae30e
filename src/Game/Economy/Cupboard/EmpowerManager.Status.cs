namespace Kettlorum.Game.Economy;

public sealed partial class EmpowerManager
{
    /// <summary>The portions of a dish that have been cooked ahead, and those that are still being cooked.</summary>
    /// <param name="key">
    /// The dish, or the name under which several dishes share their portions. If it's empty, the portions belong to
    /// another player, such as a rival in a duel, and aren't saved.
    /// </param>
    public sealed class EmpowerStatusDTO(string key = "")
    {
        public enum CookStatus
        {
            Free,
            Busy,
            Ready,
        }

        static readonly PerGame<Dictionary<string, EmpowerStatusDTO>> statuses = new(static () => []);

        readonly Saved<int> ready = new(IdOf("stock", key), 0);
        readonly Saved<int> cooking = new(IdOf("cstock", key), 0);

        /// <summary>Portions that are ready.</summary>
        public int stock
        {
            get => ready.Value;
            set => ready.Value = value;
        }

        /// <summary>Portions that are being cooked.</summary>
        public int cook_stock
        {
            get => cooking.Value;
            set => cooking.Value = value;
        }

        /// <summary>
        /// When the cooking began. It's <see cref="Moment.Never"/> if nothing is being cooked, and <see
        /// cref="Moment.LongAgo"/> if the player has paid to finish it immediately.
        /// </summary>
        public Moment cook_lasttime { get; } = new(IdOf("clast", key));

        static string IdOf(string field, string key) => key.Length > 0 ? $"_emp_{field}_{key}" : "";

        /// <summary>
        /// Returns the status for a key. Dishes that share their portions get the same object, so that the portions are
        /// counted only once.
        /// </summary>
        internal static EmpowerStatusDTO Of(string key)
        {
            if (!statuses.Value.TryGetValue(key, out var status))
            {
                status = new(key);
                statuses.Value.Add(key, status);
            }
            return status;
        }
    }
}
