namespace Kettlorum.Game.Workshop;

/// <summary>
/// The tools of the workshop. They can't be reached from the game: <see cref="Opening.BeginWorkshop"/> opens the first
/// screen, which has a button for each tool. To add a tool, add a row.
/// </summary>
static class WorkshopScenes
{
    internal const string First = "PreBootAdmin";

    /// <param name="Scene">The name of the tool's scene.</param>
    /// <param name="Title">The title, which is also on the button that opens the tool.</param>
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
                    BuildManagers();
                // Built as a separate object. As a part of the scene's root, it would be created before the managers.
                SceneObject.Build("screen", static root => root.Add<ScreenPreBootAdmin>());
            }
        );
        foreach (var tool in Tools)
            Scenes.Define(tool.Scene, root => BuildTool(root, tool));
        NewRecruitDemo.Define();
    }

    /// <summary>
    /// Builds the game's managers and the workshop's helpers. The helpers also stay in a game that is started from
    /// here.
    /// </summary>
    static void BuildManagers()
    {
        Managers.Build();
        foreach (
            var component in (Component[])
                [
                    new ArtWatch(),
                    new Popup_QOL_tester(),
                    new BMCheatEngine(),
                    new NewRecruitDemo_SaveLoadManager(),
                    new AnalyticsDebugView(),
                    new RDAManagerData(),
                ]
        )
            SceneObject.Build(component.GetType().Name, root => root.Add(component)).Add<AssembleTesterMode>();
    }

    /// <summary>Builds a tool with its background, title and close button.</summary>
    static void BuildTool(SceneObject root, Tool tool)
    {
        root.Add<WorkshopBackground>();
        root.Add<TextHunter>();
        root.Add<TextureDeprecator>();
        root.AddChild("tool", tool.Build);
        root.Box()
            .Display($"{tool.Title}", 28)
            .Anchor(left: 24, top: 36)
            .Round(Pieces.Kit + "close", static () => Scenes.Load(First), Tone.Red, 52)
            .Named("leave")
            .Anchor(right: 18, top: 14);
        root.Add<CloseOnEscape>();
    }

    /// <summary>Closes the tool when Escape is pressed.</summary>
    sealed class CloseOnEscape : Component
    {
        protected override void Enabled() => Keys.HandleBack(this, static () => Scenes.Load(First));

        protected override void Disabled() => Keys.StopHandlingBack(this);
    }
}
