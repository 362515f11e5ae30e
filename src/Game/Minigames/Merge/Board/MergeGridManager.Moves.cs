namespace Kettlorum.Game.Minigames;

/// <remarks>What the player has chosen, how things fly, and two that pull at each other when he does not know how to go on.</remarks>
public sealed partial class MergeGridManager
{
    const float RestSeconds = 1;

    GridElement? currentElement;

    /// <summary>Nobody has done anything since the last look.</summary>
    bool isInactive = true;

    /// <summary>Those that pull at each other now.</summary>
    GridElement[] elements_inactive = [];

    /// <summary>Told when another thing was chosen.</summary>
    public event Action<GridElement>? onSelectElement;

    /// <summary>Something is in the player's hand, or in the air.</summary>
    internal bool isItemMovement { get; private set; }

    /// <summary>Two show that they belong together.</summary>
    public bool isActiveAnim => elements_inactive.Length > 0;

    public void ElementSelected(GridElement element)
    {
        if (element == currentElement)
            return;
        MiniGameManager.instance.PlayFx("tap-item");
        if (currentElement is { IsGone: false } before)
            before.DisSelectElement();
        currentElement = element;
        element.SelectElement();
        RegisterAction();
        onSelectElement.TellEach(element);
    }

    void OnMerge(CellSTO newCell)
    {
        if (GetElement(newCell) is { } made)
            ElementSelected(made);
    }

    internal void SetItemMovement(bool moves)
    {
        if (moves)
            RegisterAction();
        isItemMovement = moves;
        isInactive = false;
    }

    /// <summary>The player knows how to go on.</summary>
    void RegisterAction()
    {
        isInactive = false;
        foreach (var element in elements_inactive)
            if (!element.IsGone)
                element.EndInactiveState();
        elements_inactive = [];
    }

    /// <summary>Lets a new thing fly out of the pot and into its cell.</summary>
    /// <param name="product">What flies.</param>
    /// <param name="target">On the board.</param>
    /// <param name="onComplete">It is there.</param>
    internal static void MovementProductSpawn(GridElement product, Vector2 target, Action onComplete)
    {
        var thing = product.Object;
        thing.Scale = default;
        Tweens
            .Sequence(thing)
            .Append(thing.MoveTo(target, .5f).By(Ease.OutQuart))
            .Join(thing.ScaleTo(1.3f, .5f).By(Ease.OutQuart))
            .Append(thing.ScaleTo(1, .3f).By(Ease.OutBack))
            .Then(onComplete);
    }

    /// <summary>Lets a thing fly from the board to whom it was served: a little back, and off.</summary>
    /// <param name="product">What flies.</param>
    /// <param name="target">On the screen.</param>
    /// <param name="onComplete">It is there, or nearly.</param>
    internal static void MovementProductOrder(GridElement product, Vector2 target, Action onComplete)
    {
        var thing = product.Object;
        var from = thing.WorldPosition;
        var way = Direction(thing.WorldPosition, target);
        Tweens
            .Sequence(thing)
            .Append(thing.MoveToWorld(from - 30 * way, .2f))
            .Join(thing.ScaleTo(1.2f, .2f))
            .Append(thing.MoveToWorld(target, .6f))
            .Join(thing.ScaleTo(.5f, .6f));
        product.After(.65f, onComplete);
    }

    /// <summary>One unit long; nothing where both are the same.</summary>
    internal static Vector2 Direction(Vector2 from, Vector2 to) =>
        (to - from) is var way && way.Length() > 1e-5f ? Vector2.Normalize(way) : default;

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

    /// <summary>Of each kind two that would become something better: free ones, or a free one and one that is tied.</summary>
    public IEnumerable<(GridElement, GridElement)> Pairs() =>
        from kind in elements_dict
        where kind.Value is [var first, ..] && !MergeProductManager.Products.Is_MaxTier(first.set_id, first.element_id)
        let tied = elements_blocket_dict.GetValueOrDefault(kind.Key) ?? []
        let both = kind.Value.Concat(tied).Take(2).Select(GetElement).OfType<GridElement>().ToList()
        where both.Count == 2
        select (both[0], both[1]);
}
