namespace Kettlorum.Game;

/// <summary>Leads one player's guests to the desks, and decides what they order.</summary>
public sealed partial class ConsumerCommander : CustomerCommander
{
    /// <summary>A guest has taken his place in a line.</summary>
    public static event Action<OmniPlayer>? OnCommandConsumer;

    /// <summary>The line that the next guest joins: an <see cref="EnumConfig.ConsumerPosition"/>.</summary>
    public int CONSUMER_POS_SPAWN;

    /// <summary>Nobody loses patience while a lesson explains.</summary>
    public bool TutoPatience;

    public required OmniPlayer omni_player;

    /// <summary>Seconds that a guest waits for his dishes; -1 is for ever.</summary>
    public float Patience => -1;

    /// <summary>Seconds that a guest waits to be asked; -1 is for ever.</summary>
    public float PrePatience => -1;

    public ListRefill<string> Menu { get; private set; } = new();

    /// <summary>What is ordered one after the other, in place of the menu.</summary>
    public ListRefill<string> FixedMenu { get; } = new();

    public bool HasFixedMenu => FixedMenu.Count > 0;

    /// <summary>How many dishes the next guest orders. Each asking draws.</summary>
    public int OrderSize => 1;

    /// <summary>Counts a guest whose visit is over.</summary>
    public void ByeCustomer() { }

    public void OpenTheGates() { }
    public void FillOrderSizes() { }
    public string GetMenuProduct() => Menu.FetchRandom();
    public string GetFixedMenuProduct() => FixedMenu.FetchFirst();

    /// <summary>The machine that a new player is shown for this dish, once; "MacNone" when there is nothing to show.</summary>
    public string FindHelp(string product_id) => "MacNone";

    void HiCustomer(Customer c) => OnCommandConsumer?.Invoke(omni_player);
}
