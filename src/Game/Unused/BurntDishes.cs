namespace Kettlorum.Game.Unused
{
    /// <summary>A picture on a machine that shows a dish.</summary>
    /// <param name="offset">To where the same dish lies when it is burnt.</param>
    /// <remarks>No machine has such pictures: each is drawn whole, with what is on it, and burns as it is drawn.</remarks>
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
            dlc_res is { } cafe ? cafe.scenery_burned_dict : Ask(static module => module.GetBurnedScenery());
    }
}

namespace Kettlorum.Game.Foodtruck
{
    public sealed partial class DLCManagerFoodtruck
    {
        public SpriteDict? GetBurnedScenery() => Kitchen?.scenery_burned_dict;
    }
}
