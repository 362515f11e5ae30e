namespace Kettlorum.Game.Machines;

/// <summary>A machine that hands out its dish immediately, without making it first. It never runs out.</summary>
public sealed class Dispenser : Machine
{
    protected override void OnNormalPoke(Player? player)
    {
        if (player is not null)
            OnDonePoke(player);
    }
}
