namespace Kettlorum.Game;

/// <summary>Sends off what flies over the screen only to be looked at.</summary>
public sealed class CommonParticleManager : OnePerGame<CommonParticleManager>
{
    readonly Dictionary<DecorativeParticleId, Template> dict_particle_decos = new()
    {
        [DecorativeParticleId.Stars] = static root => root.Add(new ParticleDecorative(root, "interface/map/day-star", 34)),
    };

    /// <inheritdoc cref="ParticleDecorative.Emit"/>
    public void Emit(DecorativeParticleId deco_id, float particle_amount, Vector2 start, Vector2 end, bool is_first, SceneObject? target = null, Action? ByeByeAction = null)
    {
        if (particle_amount == 0 || !dict_particle_decos.TryGetValue(deco_id, out var template)) return;
        Pool.Of($"{deco_id}", template).Take<ParticleDecorative>(Object).Emit(particle_amount, start, end, is_first, target, ByeByeAction);
    }
}
