namespace Kettlorum.Game.Machines;

/// <summary>A shelf on which the cook can put a dish down and pick it up again later.</summary>
public sealed class SlotSupport : ObjectPoke
{
    ProductCarryManager carry =>
        Object.GetInChildren<ProductCarryManager>()
        ?? throw new InvalidOperationException($"{this} has no ProductCarryManager to hold the dishes.");

    protected override void Started()
    {
        base.Started();
        carry.Init(Owner);
    }

    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        var held = player.Carry.PeekProduct();
        if (carry.GrabProduct(held))
            player.Carry.UngrabProduct(held.Id);
        else if (carry.PeekProduct() is var stored && player.Carry.GrabProduct(stored))
        {
            carry.UngrabProduct(stored.Id);
            Owner.PlayFx("grab");
        }
        else
            player.WrongAction();
        base.Poke(player, action);
    }
}
