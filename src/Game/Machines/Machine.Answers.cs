namespace Kettlorum.Game.Machines;

/// <summary>This part contains the machine's public getters, and the methods that show and hide it.</summary>
public partial class Machine
{
    public string GetSpotId() => spot_id;

    public Vector2 GetLocalPosition() => Object.Position;

    public ObjectIso GetIso() => Object.GetRequired<ObjectIso>();

    public SceneObject GetTransform() => Object;

    public Vector2 GetTimerPos() => timer_pos;

    public float GetTimerRot() => timer_rot;

    public Vector2 GetOffset() => special_offset;

    public float GetRotation() => special_rot;

    public string State => state;
    public string Last_State => last_state;
    public bool Automatic_prod => automatic_prod;
    public bool RestockOnStart => restock_on_start;
    public MachineSpotData.MachineProductionDTO? Product => product;
    public MachineSpotData Data =>
        data ?? throw new InvalidOperationException($"{this} has no data yet, because it hasn't started.");
    public List<MachineSpotData.MachineProductionDTO> Production => Data.production;
    public MachineTimer Timer =>
        mac_timer ?? throw new InvalidOperationException($"{this} has no timer yet, because it hasn't started.");

    /// <summary>Makes the machine visible and usable.</summary>
    public void Show() => SetShown(true);

    /// <summary>Hides the machine. It can't be used while it is hidden.</summary>
    public void Hide() => SetShown(false);

    public bool is_show { get; private set; } = true;

    void SetShown(bool shown)
    {
        is_show = is_pokeable_show = shown;
        ShowModel(shown);
    }

    private protected virtual void ShowModel(bool shown) => Object.Scale = shown ? Vector2.One : default;
}
