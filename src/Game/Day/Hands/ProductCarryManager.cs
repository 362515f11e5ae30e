namespace Kettlorum.Game.Day;

/// <summary>
/// A row of places for dishes: the cook's hands, a guest's tray, or the top of a machine. Dishes move from row to row
/// until they are served.
/// </summary>
public sealed partial class ProductCarryManager : Component
{
    /// <summary>
    /// What happens to the other dishes when one is removed. With <see cref="StackToLowest"/>, they move up to fill the
    /// gap. Otherwise, they stay where they are.
    /// </summary>
    public enum StackOrder
    {
        None,
        StackToLowest,
        StackToGreater,
    }

    public StackOrder stack_order;

    /// <summary>The places for dishes, from the front to the back.</summary>
    public ProductCarry[] inventory = [];

    /// <summary>The number of places that hold a dish.</summary>
    public int carry_qua;

    /// <summary>True if only the first place can be used.</summary>
    public bool SingleCarry { get; set; }

    /// <summary>True if the dishes are oversized and glow.</summary>
    public bool radioactive;

    OmniPlayer? player;

    /// <summary>Raised with the number of dishes whenever it may have changed.</summary>
    public event Action<int>? onUpdateCarryCount;

    public OmniPlayer omni_player =>
        player ?? throw new InvalidOperationException($"{this} has no player yet, because Init hasn't been called.");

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

    /// <summary>Puts a dish in the first free place. Returns false if there is none.</summary>
    public bool GrabProduct(ProductCarry.ProductCarryDTO p)
    {
        if (p.IsNone)
            return false;
        if (p.pg is null)
        {
            // Returning true would lose the dish: the caller would remove it, but it wouldn't be here.
            Log.Error($"No sprite for product '{p.Id}', so it can't be carried.");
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

    /// <summary>Removes a dish and returns it. Returns "None" if the dish isn't here.</summary>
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

    /// <summary>The frontmost dish, or "None" if there are no dishes.</summary>
    public ProductCarry.ProductCarryDTO PeekProduct() =>
        PeekCarries().FirstOrDefault()?.Product ?? ProductCarry.ProductCarryDTO.None;

    /// <summary>The id of the rearmost dish, or "None" if there are no dishes.</summary>
    public string PeepProduct() => PeekCarries().LastOrDefault()?.Product?.Id ?? "None";

    public ProductCarry.ProductCarryDTO? PeekIndex(int index) => inventory[index].Product;

    /// <summary>The dishes in all places, with "None" for each empty place.</summary>
    public ProductCarry.ProductCarryDTO[] PeekProducts() =>
        Array.ConvertAll(inventory, static place => place.Product ?? ProductCarry.ProductCarryDTO.None);

    /// <summary>The places that hold a dish.</summary>
    public List<ProductCarry> PeekCarries() => [.. inventory.Where(static place => place.Product is { IsNone: false })];

    public void UpdateCarryCount()
    {
        carry_qua = inventory.Count(static place => place.CanUngrab());
        onUpdateCarryCount?.Invoke(carry_qua);
    }

    /// <summary>Moves every dish behind a gap one place to the front.</summary>
    void CloseUp(int gap)
    {
        for (var i = gap; i + 1 < inventory.Length; i++)
            if (inventory[i].CanGrab() && inventory[i + 1].Ungrab(omni_player) is { } next)
                inventory[i].Grab(next, omni_player, radioactive);
    }
}
