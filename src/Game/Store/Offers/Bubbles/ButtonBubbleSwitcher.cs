using static Kettlorum.Game.Store.ButtonBubbleSwitcher;

namespace Kettlorum.Game.Store;

/// <summary>Offers, events and promotions share a few places on the maps. In each place one is seen at a time, and they take turns.</summary>
public sealed class ButtonBubbleSwitcher(IReadOnlyList<PoolDTO> pools) : Component
{
    /// <summary>A button that has something to say only now and then.</summary>
    public interface IButtonBubble
    {
        bool CanShow();
        SceneObject Object { get; }
    }

    /// <summary>One place.</summary>
    /// <param name="pool_id">Places of one name share their turns, on all screens.</param>
    /// <param name="buttons">Those that share it.</param>
    /// <param name="continueSearch">The next place may be taken besides.</param>
    public sealed record PoolDTO(string pool_id, IReadOnlyList<IButtonBubble> buttons, bool continueSearch = false)
    {
        internal bool CanShow => buttons.Any(static button => button.CanShow());

        internal void ShowOnly(IButtonBubble? chosen)
        {
            foreach (var button in buttons)
                button.Object.Active = button == chosen;
        }
    }

    /// <summary>The bubble whose turn is next, by the place's name.</summary>
    static readonly PerGame<Dictionary<string, int>> POOL = new(static () => []);

    protected override void Created() => Scan();

    protected override void Started()
    {
        PurchaseManager.onPurchaseIAPSuccess += OnPurchase;
        PurchaseManager.onCanStoreChanged += Scan;
    }

    protected override void Destroyed()
    {
        PurchaseManager.onPurchaseIAPSuccess -= OnPurchase;
        PurchaseManager.onCanStoreChanged -= Scan;
    }

    void OnPurchase(string productId)
    {
        if (ExtraOfferManager.pid_items.Contains(productId))
            Scan();
    }

    /// <summary>Looks again who has something to say.</summary>
    public void Scan()
    {
        var isOver = false;
        foreach (var pool in pools)
        {
            var isShown = !isOver && pool.CanShow;
            pool.ShowOnly(isShown ? Next(pool) : null);
            isOver |= isShown && !pool.continueSearch;
        }
    }

    static IButtonBubble Next(PoolDTO pool)
    {
        while (true)
        {
            var turn = POOL.Value.GetValueOrDefault(pool.pool_id);
            POOL.Value[pool.pool_id] = turn + 1;
            if (pool.buttons[turn % pool.buttons.Count] is var button && button.CanShow())
                return button;
        }
    }
}
