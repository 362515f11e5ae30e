namespace Kettlorum.Game.Day;

/// <summary>
/// A guest. The object's tag tells which kind of guest it is, and the <see cref="CustomerCommander"/> for that tag
/// tells the guest where to go. The guest is removed when the last animation has ended.
/// </summary>
public abstract class Customer : Component, ObjectPoke.IPokeCaster
{
    /// <summary>0 means angry from the start. From 1 on, a higher level means that the guest waits longer.</summary>
    public int patience_level;

    ObjectMove? move;

    protected IObjectFace face => Object.GetRequired<IObjectFace>();

    public Stats stats => Object.GetRequired<Stats>();

    /// <summary>
    /// Cached, because it's still needed while the guest is being removed, when GetRequired no longer finds it.
    /// </summary>
    public ObjectMove Move => move ??= Object.GetRequired<ObjectMove>();

    public int PatienceLevel
    {
        get => patience_level;
        set => patience_level = value;
    }

    public virtual bool EvalPokeObject(ObjectMove.ActionDTO action) => action.obj.EvalPoke(this, action);

    public void PokeObject(ObjectMove.ActionDTO action) => action.obj.Poke(this, action);

    /// <summary>Dresses the guest. Must be called by the code that creates the guest.</summary>
    public virtual void Init() => face.Init("");

    protected override void Started()
    {
        if (stats.GetStat(StatId.MoveSpeed) is { } speed)
            Move.Speed = speed.Value;
        CustomerManager.instance.GiveMeOrder(this);
    }

    /// <summary>Removes the guest and frees the cell that they stood on.</summary>
    public virtual void ByeBye()
    {
        FreeCell();
        Object.Destroy();
    }

    protected void FreeCell()
    {
        var cell = Move.CellPosition;
        WorldIso.instance.UnwallCell((int)cell.X, (int)cell.Y);
    }

    /// <summary>
    /// Called when an animation reaches a point that matters to the game, such as "tray_lift" or "exit".
    /// </summary>
    public virtual void OnAnimationEnd(string animation_name) { }

    /// <summary>Lets the guest go on after using something.</summary>
    /// <param name="delay">Seconds until the guest goes on.</param>
    public void CompleteAction(float delay)
    {
        if (delay > 0)
            After(delay, OnCompleteAction);
        else
            OnCompleteAction();
    }

    public void OnCompleteAction() => Move.OnCompleteAction();
}

/// <summary>Moves a guest, more slowly than a cook.</summary>
public sealed class CustomerMove : ObjectMove
{
    /// <summary>Seconds from one cell to the next.</summary>
    internal const float TileSeconds = .22f;

    public CustomerMove() => tile_speed = TileSeconds;
}
