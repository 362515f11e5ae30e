namespace Kettlorum.Game.Workshop;

/// <summary>
/// The rooms of the workshop. No way leads here from the game: <see cref="Opening.BeginWorkshop"/> opens the first, and that has a door to
/// each of the others. A new tool is a new row.
/// </summary>
static class WorkshopScenes
{
    internal const string First = "PreBootAdmin";

    /// <param name="Scene">As the scenes know it.</param>
    /// <param name="Title">What is written on its door, and over the room.</param>
    /// <param name="Build">Fills the room.</param>
    internal sealed record Tool(string Scene, string Title, Template Build);

    internal static readonly IReadOnlyList<Tool> Tools =
    [
        new("ToolViewMachines", "Machines", MachineBench.Build),
        new("ToolViewCharacters", "Characters", CharacterBench.Build),
        new("ToolViewClothes", "Clothes", ClothesBench.Build),
        new("ToolViewEffects", "Effects", EffectBench.Build),
        new("ToolViewFloor", "Floor", FloorBench.Build),
        new("ToolViewCafes", "Cafes", CafeBench.Build),
        new("ToolTryPivots", "Dishes", PivotBench.Build),
        new("ToolTryMotions", "Motions", TryOutBench.BuildMotions),
        new("ToolTryPrizes", "Prizes", TryOutBench.BuildPrizes),
        new("ToolTryMeshes", "Outlines", TryOutBench.BuildMeshes),
        new("ToolTryCoffee", "Coffee", RespawnCoffee.Build),
    ];

    internal static void Define()
    {
        Scenes.Define(
            First,
            static _ =>
            {
                if (!SaveManager.Exists)
                    Hire();
                SceneObject.Build("screen", static root => root.Add<ScreenPreBootAdmin>()); // Beside the root, which would be created before the managers.
            }
        );
        foreach (var tool in Tools)
            Scenes.Define(tool.Scene, root => Furnish(root, tool));
        NewRecruitDemo.Define();
    }

    /// <summary>The game's own managers, and those who go along into a game that is begun from here.</summary>
    static void Hire()
    {
        Managers.Build();
        foreach (
            var helper in (Component[])
                [
                    new ArtWatch(),
                    new Popup_QOL_tester(),
                    new BMCheatEngine(),
                    new NewRecruitDemo_SaveLoadManager(),
                    new AnalyticsDebugView(),
                    new RDAManagerData(),
                ]
        )
            SceneObject.Build(helper.GetType().Name, root => root.Add(helper)).Add<AssembleTesterMode>();
    }

    /// <summary>Squared paper on the wall, a title, the way out, and the tool between them.</summary>
    static void Furnish(SceneObject root, Tool tool)
    {
        root.Add<SquaredPaper>();
        root.Add<TextHunter>();
        root.Add<TextureDeprecator>();
        root.Child("tool", tool.Build);
        root.Box()
            .Display($"{tool.Title}", 28)
            .Tie(left: 24, top: 36)
            .Round(Pieces.Kit + "close", static () => Scenes.Load(First), Tone.Red, 52)
            .Named("leave")
            .Tie(right: 18, top: 14);
        root.Add<WayOut>();
    }

    /// <summary>Escape leads out, too.</summary>
    sealed class WayOut : Component
    {
        protected override void Enabled() => Keys.TakeBack(this, static () => Scenes.Load(First));

        protected override void Disabled() => Keys.LeaveBack(this);
    }
}
