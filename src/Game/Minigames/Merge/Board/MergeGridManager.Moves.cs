namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part handles the selected element, flying elements and hints. When the player does nothing for a while, two
/// elements that can be merged tug towards each other as a hint.
/// </remarks>
public sealed partial class MergeGridManager
{
    const float RestSeconds = 1;

    GridElement? currentElement;

    /// <summary>True if nothing has happened on the board since the last check.</summary>
    bool isInactive = true;

    /// <summary>The two elements that tug towards each other, or empty if there's no hint.</summary>
    GridElement[] elements_inactive = [];

    /// <summary>Raised when the player has selected another element.</summary>
    public event Action<GridElement>? onSelectElement;

    /// <summary>True while the player drags an element, or one is flying.</summary>
    internal bool isItemMovement { get; private set; }

    /// <summary>True while two elements tug towards each other as a hint.</summary>
    public bool isActiveAnim => elements_inactive.Length > 0;

    public void ElementSelected(GridElement element)
    {
        if (element == currentElement)
            return;
        MiniGameManager.instance.PlayFx("tap-item");
        if (currentElement is { IsDestroyed: false } previous)
            previous.DisSelectElement();
        currentElement = element;
        element.SelectElement();
        RegisterAction();
        onSelectElement.Raise(element);
    }

    void OnMerge(CellSTO newCell)
    {
        if (GetElement(newCell) is { } merged)
            ElementSelected(merged);
    }

    internal void SetItemMovement(bool moves)
    {
        if (moves)
            RegisterAction();
        isItemMovement = moves;
        isInactive = false;
    }

    /// <summary>Called when something happens on the board. Ends the hint.</summary>
    void RegisterAction()
    {
        isInactive = false;
        foreach (var element in elements_inactive)
            if (!element.IsDestroyed)
                element.EndInactiveState();
        elements_inactive = [];
    }

    /// <summary>Shows a new product flying out of the pot and into its cell.</summary>
    /// <param name="target">The middle of the cell, in the board's coordinates.</param>
    /// <param name="onComplete">Called when the product has arrived.</param>
    internal static void MovementProductSpawn(GridElement product, Vector2 target, Action onComplete)
    {
        var productObject = product.Object;
        productObject.Scale = default;
        Tweens
            .Sequence(productObject)
            .Append(productObject.MoveTo(target, .5f).WithEase(Ease.OutQuart))
            .Join(productObject.ScaleTo(1.3f, .5f).WithEase(Ease.OutQuart))
            .Append(productObject.ScaleTo(1, .3f).WithEase(Ease.OutBack))
            .Then(onComplete);
    }

    /// <summary>
    /// Shows a product flying from the board to the guest who ordered it. It moves back a little first.
    /// </summary>
    /// <param name="target">A position on the screen.</param>
    /// <param name="onComplete">Called just before the product arrives.</param>
    internal static void MovementProductOrder(GridElement product, Vector2 target, Action onComplete)
    {
        var productObject = product.Object;
        var from = productObject.WorldPosition;
        var direction = Direction(productObject.WorldPosition, target);
        Tweens
            .Sequence(productObject)
            .Append(productObject.MoveToWorld(from - 30 * direction, .2f))
            .Join(productObject.ScaleTo(1.2f, .2f))
            .Append(productObject.MoveToWorld(target, .6f))
            .Join(productObject.ScaleTo(.5f, .6f));
        product.After(.65f, onComplete);
    }

    /// <summary>The direction between two positions, as a vector of length 1. It's zero if they're the same.</summary>
    internal static Vector2 Direction(Vector2 from, Vector2 to) =>
        (to - from) is var direction && direction.Length() > 1e-5f ? Vector2.Normalize(direction) : default;

    void WatchForRest() => Every(RestSeconds, CheckInactiveCode);

    void CheckInactiveCode()
    {
        if (!isInactive)
        {
            isInactive = true;
            return;
        }
        var window = MergeMiniGameWindow.instance;
        if (
            MiniGameManager.instance.IsTutoActive
            || !window.isFocusWindows
            || !window.CanClick()
            || isItemMovement
            || isActiveAnim
        )
            return;
        var pairs = Pairs().ToList();
        if (pairs.Count == 0)
            return;
        var (one, other) = pairs[Chance.Shared.Next(pairs.Count)];
        elements_inactive = [one, other];
        one.InitInactiveState(other.Object.Position);
        other.InitInactiveState(one.Object.Position);
    }

    /// <summary>
    /// For each kind of element, returns two that can be merged, if there are any. At least one of the two can be
    /// moved; the other may be tied to its cell.
    /// </summary>
    public IEnumerable<(GridElement, GridElement)> Pairs() =>
        from kind in elements_dict
        where kind.Value is [var first, ..] && !MergeProductManager.Products.Is_MaxTier(first.set_id, first.element_id)
        let tied = elements_blocket_dict.GetValueOrDefault(kind.Key) ?? []
        let both = kind.Value.Concat(tied).Take(2).Select(GetElement).OfType<GridElement>().ToList()
        where both.Count == 2
        select (both[0], both[1]);
}
