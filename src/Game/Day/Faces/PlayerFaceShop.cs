namespace Kettlorum.Game.Day;

/// <summary>The player's cook before the mirror of the shop. He can be turned round.</summary>
public sealed class PlayerFaceShop : PlayerFaceBase
{
    internal const string Pool = "shop";

    /// <summary>Whose suits he wears: those of the player's cook, or of the other.</summary>
    public OutfitManager.OutfitId Suits { get; init; } = OutfitManager.RentalCategory();

    /// <summary>Shown until the suit has come.</summary>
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
