namespace Kettlorum.Game;

/// <summary>The workshop, room by room.</summary>
sealed class WorkshopPages : Pages
{
    public WorkshopPages()
    {
        Page("workshop", Opening.BeginWorkshop, seconds: 1);
        Room("machines", "ToolViewMachines", static game =>
        {
            game.Tap("play");
            game.Play(.5f);
        });
        Room("machines-options", "ToolViewMachines", static game =>
        {
            for (var presses = 0; presses < 2; presses++)
            {
                game.Tap("play");
                game.Play(.5f);
            }
            game.Tap("options");
            game.Play(.5f);
        });
        Room("characters", "ToolViewCharacters", static game =>
        {
            game.Tap("catalogue/panel/close");
            game.Play(1);
        });
        Room("characters-suits", "ToolViewCharacters");
    }

    void Room(string page, string scene, Action<TestGame>? play = null) => Page($"workshop-{page}", () =>
    {
        Opening.BeginWorkshop();
        Scenes.Load(scene);
    }, seconds: 2, play);
}
