namespace Kettlorum.Game;

/// <summary>A picture on a machine that shows a dish.</summary>
/// <param name="offset">To where the same dish lies when it is burnt.</param>
/// <remarks>No machine has such pictures: each is drawn whole, with what is on it, and burns as it is drawn.</remarks>
public sealed record MachineRendererDTO(string product_id, Sprite? product_renderer, Vector2 offset);

public partial interface IMachine
{
    List<MachineRendererDTO> GetProductRenderers { get; }
}

public partial class Machine
{
    public List<MachineRendererDTO> product_renderers = [];
    public List<MachineRendererDTO> GetProductRenderers => product_renderers;
}

public partial interface IDlcModuleStage
{
    SpriteDict? GetBurnedScenery();
}

public sealed partial class DLCStageResources2
{
    public SpriteDict? scenery_burned_dict;
}

public sealed partial class DLCManager
{
    public SpriteDict? GetBurnedScenery() => dlc_res is { } cafe ? cafe.scenery_burned_dict : Ask(static module => module.GetBurnedScenery());
}

public sealed partial class DLCManagerFoodtruck
{
    public SpriteDict? GetBurnedScenery() => Kitchen?.scenery_burned_dict;
}
