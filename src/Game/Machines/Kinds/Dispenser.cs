namespace Kettlorum.Game.Machines;

/// <summary>Hands out its dish at once, without having to make it first, and never runs out.</summary>
public sealed class Dispenser : Machine
{
    protected override void OnNormalPoke(Player? player)
    {
        if (player is not null)
            OnDonePoke(player);
    }
}
