namespace Kettlorum.Game.Decorations;

/// <summary>
/// Start here. The cafe after closing time: nobody works, nothing cooks, and the player makes it more beautiful, one whole level after the other.
/// <see cref="DecosHudManager"/> sells, <see cref="FillerBarDecos"/> shows how far he has come, and every <see cref="ObjectDecosActivator"/> on the
/// floor reveals what belongs to its level.
/// </summary>
static class DecorationScene
{
    internal static void Build(SceneObject root)
    {
        SceneObject.Build("screen", DecosHud.Build);
        // The things on the floor must be somebody's.
        SceneObject.Build(
            "seats",
            static seats => seats.Add(new PlayerManager { omni_player1 = OmniPlayer.Human, enable_cell_click = false })
        );
        SceneObject.Build(
            "floor",
            static floor =>
            {
                LevelFloor.Build(floor);
                floor.Add(new MapTileDecosConfig());
            }
        );
    }
}
