namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The power-ups that the player owns, and those that are taken into a day. There are four kinds, and three places for
/// them. What they do in a level is in <see cref="PowerUpLogic"/>.
/// </summary>
public sealed partial class PowerUpManager : OnePerGame<PowerUpManager>
{
    /// <summary>The value of an empty place.</summary>
    public const string None = "none";

    /// <summary>A place for a power-up.</summary>
    public sealed class SelectionDTO(int slot, string value, bool unlocked)
    {
        readonly Saved<string> chosen = new($"_pu_sel{slot}", value);
        readonly Saved<bool> isOpen = new($"_pu_unl{slot}", unlocked);

        /// <summary>The id of the power-up in this place, or "none".</summary>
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

    /// <summary>All kinds of power-ups, in the order in which they are shown.</summary>
    public List<PowerUpDTO> powerUps = PowerUpTable.Kinds();

    public SelectionDTO[] selection = PowerUpTable.Places();

    /// <summary>
    /// The price for unlocking another place, indexed by the number of places that are already unlocked.
    /// </summary>
    public BalanceManager.CurrencySTO[] slotUnlockPrices = PowerUpTable.PlacePrices();

    readonly Dictionary<string, PowerUpDTO> dict_power_ups = [];

    protected override void InstanceCreated()
    {
        foreach (var kind in powerUps)
            dict_power_ups[kind.id] = kind;
    }

    /// <summary>Returns null if there is no such power-up, which includes "none".</summary>
    public PowerUpDTO? GetPowerUp(string id) => dict_power_ups.GetValueOrDefault(id);

    public bool SelectionContains(string id) => Array.Exists(selection, place => place.value == id);

    /// <summary>Returns null if there is no place with this number.</summary>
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

    /// <summary>
    /// Empties all places that are locked, and all that contain the same power-up as an earlier place.
    /// </summary>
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
