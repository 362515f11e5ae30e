namespace Kettlorum.Game.Interface;

/// <summary>Sends off what flies over the screen only to be looked at.</summary>
public sealed class CommonParticleManager : OnePerGame<CommonParticleManager>
{
    /// <param name="deco_id">One template each.</param>
    /// <param name="fab_particle">Has a <see cref="ParticleDecorative"/>.</param>
    public sealed record ParticleDecorativeDTO(DecorativeParticleId deco_id, Template fab_particle);

    readonly Dictionary<DecorativeParticleId, ParticleDecorativeDTO> dict_particle_decos = [];

    public ParticleDecorativeDTO[] arr_particle_decos = [new(DecorativeParticleId.Stars, ParticleDecorative.Stars)];

    protected override void FirstCreated()
    {
        foreach (var deco in arr_particle_decos)
            dict_particle_decos.Add(deco.deco_id, deco);
    }

    /// <summary>Null for what there is no picture of.</summary>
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
            .Take<ParticleDecorative>(Object)
            .Emit(particle_amount, start, end, is_first, target, ByeByeAction);
    }
}
