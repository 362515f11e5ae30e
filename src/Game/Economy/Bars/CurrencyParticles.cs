namespace Kettlorum.Game.Economy;

/// <summary>
/// Particle effects for each currency: icons that fly to its bar when the player receives some of it, and a burst of
/// icons when they spend some.
/// </summary>
static class CurrencyParticles
{
    /// <summary>Returns the template of the flying icons for each currency that has an icon.</summary>
    internal static ParticleRewardManager.ParticleRewardDTO[] Rewards() =>
        [
            .. CurrencyIcons.All.Select(static currency => new ParticleRewardManager.ParticleRewardDTO(
                currency.Id,
                root => Reward(root, currency.Id)
            )),
        ];

    static void Reward(SceneObject root, CurrencyId id)
    {
        ParticleFlight.AddParticles(root, Pieces.ArtOf(CurrencyIcons.Of(id)), 42);
        root.Add(
            new ParticleReward
            {
                reward_id = id,
                sound_collect_id = id == CurrencyId.Ingredients ? "collect-particle-ing" : "pick-coin",
            }
        );
    }

    /// <summary>Creates the burst for a payment: icons that jump up, and then fall off the screen.</summary>
    internal static Particles Spent(SceneObject root, string icon) =>
        root.Add(
            new Particles
            {
                Faces = [Pictures.Get(Pieces.ArtOf(icon))],
                Size = new(22, 34),
                Life = new(.7f, 1.1f),
                Speed = new(180, 420),
                Heading = new(50, 130),
                Gravity = new(0, -1100),
                Spin = new(-220, 220),
                Colours = [Color.White, Color.White, Color.Clear],
                SortOrder = InterfaceOrder.Flying,
            }
        );
}
