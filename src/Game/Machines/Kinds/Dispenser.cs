namespace Kettlorum.Game.Machines;

/// <summary>Hands out its dish at once. It has no runs, and never runs out.</summary>
public sealed class Dispenser : Machine
{
    protected override void OnNormalPoke(Player? player)
    {
        if (player is not null)
            OnDonePoke(player);
    }
}
