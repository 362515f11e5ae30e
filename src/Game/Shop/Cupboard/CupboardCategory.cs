namespace Kettlorum.Game.Shop;

/// <summary>One page of the cupboard. It is filled when it is first seen.</summary>
public abstract class CupboardCategory : Component
{
    Group cg = new();

    public bool populated { get; private set; }

    protected override void Created() => cg = Object.Add<Group>();

    public virtual void SetActive(bool active)
    {
        cg.Reveal(active);
        if (!active)
            return;
        if (populated)
            Refresh();
        else
            populated = Populate();
    }

    /// <summary>True when it need not be done again.</summary>
    public abstract bool Populate();

    /// <summary>Looks how much there is now.</summary>
    public abstract void Refresh();

    private protected Box Page => new(Object, Object.Size.X);
}
