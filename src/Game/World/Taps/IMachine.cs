namespace Kettlorum.Game.World;

/// <summary>Makes dishes. What lessons, bots, order cards and rules know of a machine.</summary>
public partial interface IMachine
{
    string GetSpotId();
    Vector2 GetLocalPosition();
    Vector2 GetCenter();
    ObjectIso GetIso();

    /// <summary>Shows a lesson's help at the machine until it is used.</summary>
    void ShowSingleHelp(string code);

    /// <summary>Shows what this cook would get from it.</summary>
    void ProductTipThis(Player? player);

    void SetAutoTriggerProd(bool val);

    /// <summary>Starts what it makes out of nothing, if it does so by itself, or is forced to.</summary>
    void AutoTriggerProd(bool force);

    /// <summary>"normal", "idle", "production" or "done"; empty before its first frame.</summary>
    string State { get; }

    string Last_State { get; }

    /// <summary>The cook goes on while it works.</summary>
    bool Automatic_prod { get; }

    bool RestockOnStart { get; }

    /// <summary>What it makes or has made; null before the first.</summary>
    MachineSpotData.MachineProductionDTO? Product { get; }

    List<MachineSpotData.MachineProductionDTO> Production { get; }
    MachineSpotData Data { get; }

    /// <summary>The share of its time that it saves.</summary>
    float CDR { get; set; }

    MachineTimer Timer { get; }
    Vector2 GetTimerPos();
    float GetTimerRot();
    SceneObject GetTransform();
    Vector2 GetOffset();
    float GetRotation();

    /// <summary>The id of a dish taken from it now.</summary>
    string GetCurrentProduct();

    int GetRemainingStock();

    /// <summary>What it makes of something; null when it does not, or not today.</summary>
    MachineSpotData.MachineProductionDTO? FindProduction(string input);

    /// <summary>What it would make for this cook.</summary>
    MachineSpotData.MachineProductionDTO? MatchProduction(Player player);

    /// <summary>What it would add to a dish in this cook's hands.</summary>
    MachineSpotData.MachineProductionDTO? MatchGrabAndServe(Player player);

    /// <summary>Takes on the day's rules for machines.</summary>
    void CheckModifiers();
}
