namespace Kettlorum.Game;

public sealed partial class EmpowerManager
{
    /// <summary>The portions of a dish: those that are ready, and those on the stove.</summary>
    public sealed class EmpowerStatusDTO(string id = "", string equivalence_id = "")
    {
        public enum CookStatus { Free, Busy, Ready }

        static readonly PerGame<Dictionary<string, EmpowerStatusDTO>> known = new(static () => []);

        public string id { get; } = id;
        public string equivalence_id { get; } = equivalence_id;

        /// <summary>Portions that are ready.</summary>
        public int stock { get; private set; }

        /// <summary>When the cooking began, in seconds since 1970. -1 when nothing cooks, 0 when it was paid to be done.</summary>
        public int cook_lasttime { get; private set; } = -1;

        /// <summary>Portions that are being cooked.</summary>
        public int cook_stock { get; private set; }

        string Key => equivalence_id.Length > 0 ? equivalence_id : id;

        public string stock_saveId => $"_emp_stock_{Key}";
        public string cook_last_saveId => $"_emp_clast_{Key}";
        public string cook_stock_saveId => $"_emp_cstock_{Key}";

        /// <summary>Dishes that are the same have one status: two would each save a truth of their own.</summary>
        internal static EmpowerStatusDTO Of(string id, string equivalence_id)
        {
            var status = new EmpowerStatusDTO(id, equivalence_id);
            return known.Value.TryAdd(status.Key, status) ? status : known.Value[status.Key];
        }

        public void SetStock(int value, bool save) => Set(stock = value, stock_saveId, save);
        public void SetCookLastTime(int value, bool save) => Set(cook_lasttime = value, cook_last_saveId, save);
        public void SetCookStock(int value, bool save) => Set(cook_stock = value, cook_stock_saveId, save);

        static void Set(int value, string saveId, bool save)
        {
            if (save) SaveManager.instance.SetData(saveId, value);
        }

        /// <summary>Begun tomorrow, by a clock that has been set back since? Then it cooks from now on, and is not a day late.</summary>
        internal void FollowClock()
        {
            if (cook_lasttime > RealTimer.instance.CurrTime) SetCookLastTime(RealTimer.instance.CurrTime, save: true);
        }

        internal void RegisterData()
        {
            SaveManager.instance.RegisterData(stock_saveId, 0);
            SaveManager.instance.RegisterData(cook_last_saveId, -1);
            SaveManager.instance.RegisterData(cook_stock_saveId, 0);
        }

        internal void LoadData()
        {
            stock = SaveManager.instance.GetDataInt(stock_saveId);
            cook_lasttime = SaveManager.instance.GetDataInt(cook_last_saveId);
            cook_stock = SaveManager.instance.GetDataInt(cook_stock_saveId);
        }
    }
}
