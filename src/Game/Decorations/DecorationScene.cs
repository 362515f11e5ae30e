namespace Kettlorum.Game.Decorations;

/// <summary>
/// Start here. The decoration screen shows the cafe after closing time. Nobody works there, and the player buys one
/// decoration level after another. <see cref="DecosHudManager"/> sells them, <see cref="FillerBarDecos"/> shows the
/// progress, and each <see cref="ObjectDecosActivator"/> on the floor reveals the decorations of its level.
/// </summary>
static class DecorationScene
{
    internal static void Build(SceneObject root)
    {
        SceneObject.Build("screen", DecosHud.Build);
        // Objects on the floor have to belong to a player, even though nobody works here.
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
