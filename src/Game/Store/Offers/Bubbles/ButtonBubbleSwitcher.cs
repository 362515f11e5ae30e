using static Kettlorum.Game.Store.ButtonBubbleSwitcher;

namespace Kettlorum.Game.Store;

/// <summary>
/// Lets the bubbles of offers, events and promotions take turns on a map. They share a few places, and each place shows
/// one of them at a time.
/// </summary>
public sealed class ButtonBubbleSwitcher(IReadOnlyList<PoolDTO> pools) : Component
{
    /// <summary>A button that is only needed from time to time.</summary>
    public interface IButtonBubble
    {
        bool CanShow();
        SceneObject Object { get; }
    }

    /// <summary>A place for one bubble at a time.</summary>
    /// <param name="pool_id">
    /// The id of the counter that determines which bubble is next. Places with the same id share it, even on different
    /// screens.
    /// </param>
    /// <param name="buttons">The bubbles that share the place.</param>
    /// <param name="continueSearch">
    /// If true, the following places can show a bubble even while this one does. If false, they stay empty then.
    /// </param>
    public sealed record PoolDTO(string pool_id, IReadOnlyList<IButtonBubble> buttons, bool continueSearch = false)
    {
        internal void ShowOnly(IButtonBubble? chosen)
        {
            foreach (var button in buttons)
                button.Object.Active = button == chosen;
        }
    }

    /// <summary>For each place, the counter that determines which bubble is next.</summary>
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

    /// <summary>Checks which bubbles are needed now, and shows the next one in each place.</summary>
    public void Scan()
    {
        var isOver = false;
        foreach (var pool in pools)
        {
            var chosen = isOver ? null : Next(pool);
            pool.ShowOnly(chosen);
            isOver |= chosen is not null && !pool.continueSearch;
        }
    }

    /// <summary>Returns the next bubble that is needed, or null if there is none.</summary>
    static IButtonBubble? Next(PoolDTO pool)
    {
        var first = POOL.Value.GetValueOrDefault(pool.pool_id);
        for (var turn = first; turn < first + pool.buttons.Count; turn++)
        {
            var button = pool.buttons[turn % pool.buttons.Count];
            if (!button.CanShow())
                continue;
            POOL.Value[pool.pool_id] = turn + 1;
            return button;
        }
        return null;
    }
}
