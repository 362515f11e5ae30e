namespace Kettlorum.Game.Interface;

/// <summary>Pulls particles to its position, with a sound when they arrive.</summary>
public sealed class ParticleAttractor : Attractor
{
    /// <summary>The sound of arriving particles. Empty for none.</summary>
    public string sound_collect_id = "";

    /// <summary>
    /// If there are any, one of these sounds is chosen at random instead of <see cref="sound_collect_id"/>.
    /// </summary>
    public string[] sound_collect_ids = [];

    protected override void Collect()
    {
        var id =
            sound_collect_ids.Length > 0
                ? sound_collect_ids[Chance.Shared.Next(sound_collect_ids.Length)]
                : sound_collect_id;
        if (id.Length > 0)
            SoundManager.instance.PlayFx(id);
    }
}
