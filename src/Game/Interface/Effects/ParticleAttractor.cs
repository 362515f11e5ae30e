namespace Kettlorum.Game.Interface;

/// <summary>Pulls particles to its place, and each arrival is heard.</summary>
public sealed class ParticleAttractor : Attractor
{
    /// <summary>Empty for none.</summary>
    public string sound_collect_id = "";

    /// <summary>Any of these sounds is heard in place of the one.</summary>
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
