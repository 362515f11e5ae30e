namespace Kettlorum.Game.World;

/// <summary>
/// The members of a machine that are used by lessons, bots, order bubbles and the day's special rules.
/// </summary>
public partial interface IMachine
{
    string GetSpotId();
    Vector2 GetLocalPosition();
    Vector2 GetCenter();
    ObjectIso GetIso();

    /// <summary>Shows a hint that points at the machine, until a cook uses it.</summary>
    void ShowSingleHelp(string code);

    /// <summary>Shows a sign with the dish that this cook would get from the machine.</summary>
    void ProductTipThis(Player? player);

    void SetAutoTriggerProd(bool val);

    /// <summary>
    /// Starts the machine with a recipe that needs no ingredient. If <paramref name="force"/> is false, only does so if
    /// the machine normally starts by itself.
    /// </summary>
    void AutoTriggerProd(bool force);

    /// <summary>One of the <see cref="MachineStates"/>. Empty before the first frame.</summary>
    string State { get; }

    string Last_State { get; }

    /// <summary>
    /// True if the cook can leave while the machine is working. If false, the cook stays until it has finished.
    /// </summary>
    bool Automatic_prod { get; }

    bool RestockOnStart { get; }

    /// <summary>
    /// The recipe that the machine is using or, if it isn't working, the last one. Null until it has worked for the
    /// first time.
    /// </summary>
    MachineSpotData.MachineProductionDTO? Product { get; }

    List<MachineSpotData.MachineProductionDTO> Production { get; }
    MachineSpotData Data { get; }

    /// <summary>
    /// The fraction by which buffs shorten the machine's working time (cooldown reduction), from 0 to 1.
    /// </summary>
    float CDR { get; set; }

    MachineTimer Timer { get; }
    Vector2 GetTimerPos();
    float GetTimerRot();
    SceneObject GetTransform();
    Vector2 GetOffset();
    float GetRotation();

    /// <summary>Returns the ID of the dish that a cook would get from the machine now.</summary>
    string GetCurrentProduct();

    int GetRemainingStock();

    /// <summary>
    /// Returns the recipe for an ingredient. Null if there's none, or if its dish isn't on today's menu.
    /// </summary>
    MachineSpotData.MachineProductionDTO? FindProduction(string input);

    /// <summary>
    /// Returns the recipe that the machine would use for what this cook is holding, or null if there's none.
    /// </summary>
    MachineSpotData.MachineProductionDTO? MatchProduction(Player player);

    /// <summary>
    /// Returns the recipe by which the machine would add something to a dish that this cook is holding. Null if there's
    /// none.
    /// </summary>
    MachineSpotData.MachineProductionDTO? MatchGrabAndServe(Player player);

    /// <summary>Applies the day's special rules to the machine.</summary>
    void CheckModifiers();
}
