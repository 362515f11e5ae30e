namespace Kettlorum.Game.Machines;

/// <summary>Hands out what it has at once: it never works, and never runs dry.</summary>
public sealed class Dispenser : Machine
{
    protected override void OnNormalPoke(Player? player)
    {
        if (player is not null)
            OnDonePoke(player);
    }
}
