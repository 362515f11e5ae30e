namespace Kettlorum.Game.Minigames;

/// <remarks>This part handles the end of a chip, when a mill grinds it and pays the player.</remarks>
public sealed partial class CoffeeChip
{
    const float ShrinkSeconds = .2f;
    const float DripSeconds = 1;
    const int Drips = 20;

    /// <summary>True until a mill has caught the chip.</summary>
    bool flag_mill = true;

    /// <summary>The collider of the mill that has caught the chip. Null until then.</summary>
    Collider? other;

    public void Mill(Collider other)
    {
        if (!flag_mill)
            return;
        flag_mill = false;
        this.other = other;
        skin.ScaleTo(0, ShrinkSeconds).WithEase(Ease.InBack).Then(OnDrip);
    }

    public void OnDrip()
    {
        if (other?.Object.GetInParents<CoffeeMill>() is not { } mill)
            throw new InvalidOperationException(
                $"{this} was caught by something that isn't part of a mill, so nothing is paid for it."
            );
        var place = other.Object.WorldPosition;
        mill.Pay(place);
        MGCoffeeLogic.instance.EmitCoffeeDrips(Drips, place with { X = Object.WorldPosition.X });
        SoundManager.instance.PlayFx("coin-cash");
        After(DripSeconds, ByeBye);
    }

    public void ByeBye()
    {
        coffee_reel?.OnCoffeChipDead(this);
        Object.Destroy();
    }
}
