namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The helpers that the player owns and takes into a day: four kinds, and three places for them. What they do there is told by
/// <see cref="PowerUpLogic"/>.
/// </summary>
public sealed partial class PowerUpManager : OnePerGame<PowerUpManager>
{
    /// <summary>Stands for an empty place.</summary>
    public const string None = "none";

    /// <summary>A place for a power-up.</summary>
    public sealed class SelectionDTO(int slot, string value, bool unlocked)
    {
        readonly Saved<string> chosen = new($"_pu_sel{slot}", value);
        readonly Saved<bool> isOpen = new($"_pu_unl{slot}", unlocked);

        /// <summary>A power-up's id, or "none".</summary>
        public string value
        {
            get => chosen.Value;
            set => chosen.Value = value;
        }

        public bool unlocked
        {
            get => isOpen.Value;
            set => isOpen.Value = value;
        }
    }

    /// <summary>Always at hand, in the order in which they are shown.</summary>
    public List<PowerUpDTO> powerUps = PowerUpTable.Kinds();

    public SelectionDTO[] selection = PowerUpTable.Places();

    /// <summary>The price of the next place, when none, one or two are open.</summary>
    public BalanceManager.CurrencySTO[] slotUnlockPrices = PowerUpTable.PlacePrices();

    readonly Dictionary<string, PowerUpDTO> dict_power_ups = [];

    protected override void FirstCreated()
    {
        foreach (var kind in powerUps)
            dict_power_ups[kind.id] = kind;
    }

    /// <summary>Null for "none", too.</summary>
    public PowerUpDTO? GetPowerUp(string id) => dict_power_ups.GetValueOrDefault(id);

    public bool SelectionContains(string id) => Array.Exists(selection, place => place.value == id);

    /// <summary>Null for a place that there is not.</summary>
    public SelectionDTO? GetSelection(int slot) => selection.ElementAtOrDefault(slot);

    /// <summary>One id for each of the three places.</summary>
    public string[] GetSelectionValues() => Array.ConvertAll(selection, static place => place.value);

    public void SetSelection(int slot, string id) => selection[slot].value = id;

    public BalanceManager.CurrencySTO GetNextUnlockPrice()
    {
        var open = selection.Count(static place => place.unlocked);
        return slotUnlockPrices[open < slotUnlockPrices.Length ? open : 0];
    }

    public void UnlockSlot(int slot)
    {
        selection[slot].unlocked = true;
        SaveManager.instance.Save(saveCloud: false, "");
    }

    /// <summary>Empties places that are locked, and those that hold what an earlier one holds already.</summary>
    public void ValidateSelection()
    {
        var taken = new HashSet<string>();
        for (var i = 0; i < selection.Length; i++)
        {
            var id = selection[i].value;
            var isOpen = selection[i].unlocked;
            if (!isOpen || GetPowerUp(id) is not null && taken.Contains(id))
                SetSelection(i, None);
            else
                taken.Add(id);
        }
    }
}
