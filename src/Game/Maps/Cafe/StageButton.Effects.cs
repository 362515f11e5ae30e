namespace Kettlorum.Game.Maps;

/// <remarks>
/// Adds effects around the cafe, such as smoke, fireworks and confetti. They're taken from the map's object pool, and
/// return to it by themselves.
/// </remarks>
public sealed partial class StageButton
{
    SceneObject? Spawn(SimplePoolSpawnerId id) => Spawn(id, Object);

    static SceneObject? Spawn(SimplePoolSpawnerId id, SceneObject home)
    {
        var effect = SimplePoolManager.instance.Spawn_Item(id);
        effect?.SetParent(home, keepPlace: false);
        return effect;
    }

    void ShowParticlePoof()
    {
        Spawn(SimplePoolSpawnerId.stage_particle_poof);
        Spawn(SimplePoolSpawnerId.stage_particle_news);
    }

    void ShootFireworks2() => Spawn(SimplePoolSpawnerId.stage_fireworks);

    /// <summary>Hides a new cafe, so that <see cref="ShowNewRestaurant"/> can make it grow from nothing.</summary>
    public void HideNewRestaurant() => Object.Scale = ui_stage_button.cont_uis.Scale = default;

    public void ShowNewRestaurant()
    {
        ui_stage_button.cont_uis.ScaleTo(1, ScaleSeconds).WithEase(Ease.OutBack);
        Object.ScaleTo(1, ScaleSeconds).WithEase(Ease.OutBack).Then(ShowEventWelcome);
    }

    /// <summary>Celebrates that the cafe is new.</summary>
    public void ShowEventWelcome()
    {
        Spawn(SimplePoolSpawnerId.stage_paricle_confetti);
        Spawn(SimplePoolSpawnerId.stage_ani_news);
        SoundManager.instance.PlayFx("opening-restaurant");
    }
}
