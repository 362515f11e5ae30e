namespace Kettlorum.Game.Shop;

/// <summary>A page of the cupboard. It's filled when the player first opens it.</summary>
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

    /// <summary>
    /// Fills the page. Returns false if it must be filled again the next time that the player opens it.
    /// </summary>
    public abstract bool Populate();

    /// <summary>Updates all quantities.</summary>
    public abstract void Refresh();

    private protected Box Page => new(Object, Object.Size.X);
}
