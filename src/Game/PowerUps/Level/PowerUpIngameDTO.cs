namespace Kettlorum.Game.PowerUps;

/// <summary>How a kind of power-up comes into a level.</summary>
/// <param name="power_id">As in <see cref="PowerUpManager"/>.</param>
/// <param name="logic_prefab">Carries its <see cref="PowerUpLogic"/>.</param>
/// <param name="p1_prefab">Carries what is seen of it when the first player uses it. Null when there is nothing to see.</param>
/// <param name="p2_prefab">Carries what is seen of it when the second player uses it.</param>
public sealed record PowerUpIngameDTO(
    string power_id,
    Template logic_prefab,
    Template? p1_prefab = null,
    Template? p2_prefab = null
)
{
    /// <summary>Makes one that works for a player.</summary>
    internal PowerUpLogic Build(SceneObject holder, OmniPlayer player, Template? fx)
    {
        var logic = SceneObject.Build<PowerUpLogic>(power_id, logic_prefab, holder);
        logic.omni_player = player;
        logic.id = power_id;
        if (fx is not null)
            logic.SetFX(SceneObject.Sample(power_id, fx).Need<PowerUpFX>().Instantiate(logic));
        return logic;
    }
}
