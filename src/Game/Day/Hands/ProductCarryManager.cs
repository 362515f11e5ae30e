namespace Kettlorum.Game.Day;

/// <summary>
/// Places for dishes in a row: the cook's hands, a guest's tray, the top of a machine. Dishes travel from one row to the next until they
/// are served.
/// </summary>
public sealed partial class ProductCarryManager : Component
{
    /// <summary>What happens to the others when a dish leaves: with StackToLowest they close up.</summary>
    public enum StackOrder
    {
        None,
        StackToLowest,
        StackToGreater,
    }

    public StackOrder stack_order;

    /// <summary>The places for dishes, from the front to the back.</summary>
    public ProductCarry[] inventory = [];

    /// <summary>How many places hold a dish.</summary>
    public int carry_qua;

    /// <summary>Whether only the first place is used.</summary>
    public bool SingleCarry { get; set; }

    /// <summary>Dishes are grown out of all proportion.</summary>
    public bool radioactive;

    OmniPlayer? player;

    /// <summary>How many dishes there are now.</summary>
    public event Action<int>? onUpdateCarryCount;

    public OmniPlayer omni_player => player ?? throw new InvalidOperationException($"{this} belongs to no player yet.");

    public ProductCarry[] Inventory => inventory;
    public int Count => carry_qua;
    public bool IsFull => carry_qua == inventory.Length;

    public void Init(OmniPlayer omni_player)
    {
        player = omni_player;
        inventory = [.. Object.All<ProductCarry>(evenInactive: false)];
        for (var i = 0; i < inventory.Length; i++)
            inventory[i].index = i;
        if (SingleCarry)
            inventory = inventory[..1];
    }

    /// <summary>Takes a dish into the first free place. False when there is none.</summary>
    public bool GrabProduct(ProductCarry.ProductCarryDTO p)
    {
        if (p.IsNone)
            return false;
        if (p.pg is null)
        {
            // Whoever hands it over would believe that it is here, and it would be nowhere.
            Log.Error($"Nobody has drawn '{p.Id}', so it cannot be carried.");
            return false;
        }
        var free = Array.Find(inventory, static place => place.CanGrab());
        free?.Grab(p, omni_player, radioactive);
        UpdateCarryCount();
        return free is not null;
    }

    public bool GrabIndex(ProductCarry.ProductCarryDTO p, int index)
    {
        inventory[index].Grab(p, omni_player, radioactive: false);
        UpdateCarryCount();
        return true;
    }

    /// <summary>Gives a dish away. Gives back "None" when it is not here.</summary>
    public ProductCarry.ProductCarryDTO UngrabProduct(string product_id)
    {
        var at = product_id == "None" ? -1 : Array.FindIndex(inventory, place => place.Product?.Id == product_id);
        if (at < 0)
            return ProductCarry.ProductCarryDTO.None;
        var released = UngrabIndex(at);
        if (stack_order == StackOrder.StackToLowest)
            CloseUp(at);
        return released ?? ProductCarry.ProductCarryDTO.None;
    }

    public ProductCarry.ProductCarryDTO? UngrabIndex(int index)
    {
        var released = inventory[index].Ungrab(omni_player);
        UpdateCarryCount();
        return released;
    }

    public void UngrabAll()
    {
        foreach (var place in inventory)
            place.Ungrab(omni_player);
        UpdateCarryCount();
    }

    /// <summary>The first dish from the front, or "None".</summary>
    public ProductCarry.ProductCarryDTO PeekProduct() =>
        PeekCarries().FirstOrDefault()?.Product ?? ProductCarry.ProductCarryDTO.None;

    /// <summary>The id of the first dish from the back, or "None".</summary>
    public string PeepProduct() => PeekCarries().LastOrDefault()?.Product?.Id ?? "None";

    public ProductCarry.ProductCarryDTO? PeekIndex(int index) => inventory[index].Product;

    /// <summary>One for each place, "None" where nothing is.</summary>
    public ProductCarry.ProductCarryDTO[] PeekProducts() =>
        Array.ConvertAll(inventory, static place => place.Product ?? ProductCarry.ProductCarryDTO.None);

    /// <summary>The places that hold something.</summary>
    public List<ProductCarry> PeekCarries() => [.. inventory.Where(static place => place.Product is { IsNone: false })];

    public void UpdateCarryCount()
    {
        carry_qua = inventory.Count(static place => place.CanUngrab());
        onUpdateCarryCount?.Invoke(carry_qua);
    }

    /// <summary>Each dish behind a gap moves one place to the front.</summary>
    void CloseUp(int gap)
    {
        for (var i = gap; i + 1 < inventory.Length; i++)
            if (inventory[i].CanGrab() && inventory[i + 1].Ungrab(omni_player) is { } next)
                inventory[i].Grab(next, omni_player, radioactive);
    }
}
