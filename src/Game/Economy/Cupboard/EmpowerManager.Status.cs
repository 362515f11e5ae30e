namespace Kettlorum.Game.Economy;

public sealed partial class EmpowerManager
{
    /// <summary>The portions of a dish: those that are ready, and those on the stove.</summary>
    /// <param name="key">The dish, or what it shares its portions with. Without one they are another player's, and not saved.</param>
    public sealed class EmpowerStatusDTO(string key = "")
    {
        public enum CookStatus
        {
            Free,
            Busy,
            Ready,
        }

        static readonly PerGame<Dictionary<string, EmpowerStatusDTO>> known = new(static () => []);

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

        /// <summary>When the cooking began: <see cref="Moment.Never"/> when nothing cooks, <see cref="Moment.LongAgo"/> when it was paid to be done.</summary>
        public Moment cook_lasttime { get; } = new(IdOf("clast", key));

        static string IdOf(string what, string key) => key.Length > 0 ? $"_emp_{what}_{key}" : "";

        /// <summary>Dishes that are the same have one status, to be counted once.</summary>
        internal static EmpowerStatusDTO Of(string key)
        {
            if (!known.Value.TryGetValue(key, out var status))
                known.Value.Add(key, status = new(key));
            return status;
        }
    }
}
