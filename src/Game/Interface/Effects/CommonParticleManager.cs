namespace Kettlorum.Game.Interface;

/// <summary>Sends decorative particles, such as stars, across the screen.</summary>
public sealed class CommonParticleManager : OnePerGame<CommonParticleManager>
{
    /// <param name="deco_id">The kind of particles. There's one template for each kind.</param>
    /// <param name="fab_particle">The template, which must contain a <see cref="ParticleDecorative"/>.</param>
    public sealed record ParticleDecorativeDTO(DecorativeParticleId deco_id, Template fab_particle);

    readonly Dictionary<DecorativeParticleId, ParticleDecorativeDTO> dict_particle_decos = [];

    public ParticleDecorativeDTO[] arr_particle_decos = [new(DecorativeParticleId.Stars, ParticleDecorative.Stars)];

    protected override void InstanceCreated()
    {
        foreach (var deco in arr_particle_decos)
            dict_particle_decos.Add(deco.deco_id, deco);
    }

    /// <summary>Returns null if there's no template for this kind.</summary>
    public ParticleDecorativeDTO? FindParticleReward(DecorativeParticleId id) =>
        dict_particle_decos.GetValueOrDefault(id);

    /// <inheritdoc cref="ParticleDecorative.Emit"/>
    public void Emit(
        DecorativeParticleId deco_id,
        float particle_amount,
        Vector2 start,
        Vector2 end,
        bool is_first,
        SceneObject? target = null,
        Action? ByeByeAction = null
    )
    {
        if (particle_amount == 0 || FindParticleReward(deco_id) is not { } deco)
            return;
        Pool.Of($"{deco_id}", deco.fab_particle)
            .Rent<ParticleDecorative>(Object)
            .Emit(particle_amount, start, end, is_first, target, ByeByeAction);
    }
}
