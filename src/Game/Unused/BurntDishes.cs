namespace Kettlorum.Game.Unused
{
    /// <summary>A sprite on a machine that shows a dish.</summary>
    /// <param name="offset">How far to move the sprite when the dish is burnt.</param>
    /// <remarks>
    /// No machine has such sprites. Each machine is drawn as a whole, including the dish, and the burnt look is applied
    /// while drawing.
    /// </remarks>
    public sealed record MachineRendererDTO(string product_id, Sprite? product_renderer, Vector2 offset);
}

namespace Kettlorum.Game.World
{
    public partial interface IMachine
    {
        List<MachineRendererDTO> GetProductRenderers { get; }
    }
}

namespace Kettlorum.Game.Machines
{
    public partial class Machine
    {
        public List<MachineRendererDTO> product_renderers = [];
        public List<MachineRendererDTO> GetProductRenderers => product_renderers;
    }
}

namespace Kettlorum.Game.Machines
{
    public partial interface IDlcModuleStage
    {
        SpriteDict? GetBurnedScenery();
    }
}

namespace Kettlorum.Game.Machines
{
    public sealed partial class DLCStageResources2
    {
        public SpriteDict? scenery_burned_dict;
    }
}

namespace Kettlorum.Game.Machines
{
    public sealed partial class DLCManager
    {
        public SpriteDict? GetBurnedScenery() =>
            dlc_res is { } cafe ? cafe.scenery_burned_dict : QueryModules(static module => module.GetBurnedScenery());
    }
}

namespace Kettlorum.Game.Foodtruck
{
    public sealed partial class DLCManagerFoodtruck
    {
        public SpriteDict? GetBurnedScenery() => Kitchen?.scenery_burned_dict;
    }
}
