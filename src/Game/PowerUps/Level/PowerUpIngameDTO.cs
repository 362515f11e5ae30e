namespace Kettlorum.Game.PowerUps;

/// <summary>The parts of a power-up that a level needs.</summary>
/// <param name="power_id">The id of the power-up in <see cref="PowerUpManager"/>.</param>
/// <param name="logic_prefab">The template with the <see cref="PowerUpLogic"/>.</param>
/// <param name="p1_prefab">
/// The template with the visible effects for the first player, or null if there are none.
/// </param>
/// <param name="p2_prefab">
/// The template with the visible effects for the second player, or null if there are none.
/// </param>
public sealed record PowerUpIngameDTO(
    string power_id,
    Template logic_prefab,
    Template? p1_prefab = null,
    Template? p2_prefab = null
)
{
    internal PowerUpLogic Build(SceneObject holder, OmniPlayer player, Template? fx)
    {
        var logic = SceneObject.Build<PowerUpLogic>(power_id, logic_prefab, holder);
        logic.omni_player = player;
        logic.id = power_id;
        if (fx is not null)
            logic.SetFX(SceneObject.BuildDetached(power_id, fx).GetRequired<PowerUpFX>().Instantiate(logic));
        return logic;
    }
}
