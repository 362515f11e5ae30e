namespace Kettlorum.Game.World;

/// <summary>The parts of a machine that lessons, bots, order cards and the day's modifiers use.</summary>
public partial interface IMachine
{
    string GetSpotId();
    Vector2 GetLocalPosition();
    Vector2 GetCenter();
    ObjectIso GetIso();

    /// <summary>Shows a lesson's hint at the machine until it's used.</summary>
    void ShowSingleHelp(string code);

    /// <summary>Shows what this cook would get from the machine.</summary>
    void ProductTipThis(Player? player);

    void SetAutoTriggerProd(bool val);

    /// <summary>
    /// Starts to make something that needs no ingredients. Does nothing if the machine doesn't do this by itself,
    /// unless <paramref name="force"/> is true.
    /// </summary>
    void AutoTriggerProd(bool force);

    /// <summary>"normal", "idle", "production" or "done". Empty before the first frame.</summary>
    string State { get; }

    string Last_State { get; }

    /// <summary>True if the cook can leave while the machine is working.</summary>
    bool Automatic_prod { get; }

    bool RestockOnStart { get; }

    /// <summary>What the machine is making or has made last. Null until it has made something.</summary>
    MachineSpotData.MachineProductionDTO? Product { get; }

    List<MachineSpotData.MachineProductionDTO> Production { get; }
    MachineSpotData Data { get; }

    /// <summary>The fraction by which the machine's working time is reduced.</summary>
    float CDR { get; set; }

    MachineTimer Timer { get; }
    Vector2 GetTimerPos();
    float GetTimerRot();
    SceneObject GetTransform();
    Vector2 GetOffset();
    float GetRotation();

    /// <summary>The ID of the dish that a cook would take from the machine now.</summary>
    string GetCurrentProduct();

    int GetRemainingStock();

    /// <summary>What the machine makes from an ingredient, or null if it makes nothing from it today.</summary>
    MachineSpotData.MachineProductionDTO? FindProduction(string input);

    /// <summary>What the machine would make for this cook.</summary>
    MachineSpotData.MachineProductionDTO? MatchProduction(Player player);

    /// <summary>What the machine would add to a dish that this cook is carrying.</summary>
    MachineSpotData.MachineProductionDTO? MatchGrabAndServe(Player player);

    /// <summary>Applies those of the day's modifiers that affect machines.</summary>
    void CheckModifiers();
}
