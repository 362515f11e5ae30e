namespace Kettlorum.Game.Day;

/// <summary>
/// A guest. His object's tag says what he came for; he asks whoever looks after that kind where to go, walks there, and leaves when what is
/// seen of him has ended.
/// </summary>
public abstract class Customer : Component, ObjectPoke.IPokeCaster
{
    /// <summary>0 is angry from the start. From 1 on, the higher, the longer he waits.</summary>
    public int patience_level;

    ObjectMove? move;

    protected IObjectFace face => Object.Need<IObjectFace>();

    public Stats stats => Object.Need<Stats>();

    /// <summary>Kept, for it is still needed when he goes.</summary>
    public ObjectMove Move => move ??= Object.Need<ObjectMove>();

    public int PatienceLevel
    {
        get => patience_level;
        set => patience_level = value;
    }

    public virtual bool EvalPokeObject(ObjectMove.ActionDTO action) => action.obj.EvalPoke(this, action);

    public void PokeObject(ObjectMove.ActionDTO action) => action.obj.Poke(this, action);

    /// <summary>Dresses him. To be called by whoever lets him in.</summary>
    public virtual void Init() => face.Init("");

    protected override void Started()
    {
        if (stats.GetStat(StatId.MoveSpeed) is { } speed)
            Move.Speed = speed.Value;
        CustomerManager.instance.GiveMeOrder(this);
    }

    /// <summary>The guest is gone, and nobody stands on his cell any more.</summary>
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

    /// <summary>What is seen of him has ended.</summary>
    public virtual void OnAnimationEnd(string animation_name) { }

    /// <summary>What he used is done with him.</summary>
    /// <param name="delay">Seconds until he goes on.</param>
    public void CompleteAction(float delay)
    {
        if (delay > 0)
            After(delay, OnCompleteAction);
        else
            OnCompleteAction();
    }

    public void OnCompleteAction() => Move.OnCompleteAction();
}

/// <summary>How guests walk: they take their time.</summary>
public sealed class CustomerMove : ObjectMove
{
    /// <summary>Seconds from one cell to the next.</summary>
    internal const float TileSeconds = .22f;

    public CustomerMove() => tile_speed = TileSeconds;
}
