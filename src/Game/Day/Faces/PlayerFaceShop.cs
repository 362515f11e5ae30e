namespace Kettlorum.Game.Day;

/// <summary>The cook in front of the mirror in the shop. The player can turn the cook round.</summary>
public sealed class PlayerFaceShop : PlayerFaceBase
{
    internal const string Pool = "shop";

    /// <summary>
    /// The kind of suits that the cook wears: those for boys or those for girls. By default, those that fit
    /// the player's own cook.
    /// </summary>
    public OutfitManager.OutfitId Suits { get; init; } = OutfitManager.RentalCategory();

    /// <summary>Shown until the suit has loaded.</summary>
    public SceneObject? loading;

    protected override void Created()
    {
        var isReady = LoadBody(OutfitManager.instance.GetItem(Suits)?.GetSelection()?.name ?? DefaultSuit, Pool);
        loading?.Active = !isReady;
    }

    public override void OnBodyCreated()
    {
        loading?.Active = false;
        UpdateDirection();
        SetProp("idle", 4);
        base.OnBodyCreated();
    }
}
