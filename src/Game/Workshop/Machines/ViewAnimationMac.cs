namespace Kettlorum.Game.Workshop;

/// <summary>
/// Assigns each model of a machine to the driver that controls it, and arranges the models in one row for each level.
/// Each step is logged, which helps to find out why a machine is missing.
/// </summary>
public sealed partial class ViewAnimationMac : Component
{
    /// <summary>
    /// Seconds between two steps of a build, so that everything that was created in one step is ready in the next.
    /// </summary>
    const float StepSeconds = .15f;

    /// <summary>The panel with the options.</summary>
    public SceneObject? panel;

    /// <summary>The parent of the new models.</summary>
    public SceneObject? toAnim;

    /// <summary>
    /// The ids that decide which driver controls which models. Each driver below has one of these components on its
    /// object.
    /// </summary>
    public List<idAnimation> id = [];

    /// <summary>
    /// The template for a machine that makes several dishes. Each of these machines gets its own
    /// <see cref="SetAniMachineMulti"/>.
    /// </summary>
    public Template? pfbMulti;

    /// <summary>The ids of the machines that make several dishes.</summary>
    public idAnimation? idMulti;

    /// <summary>The rows, each with the level of its machines as its id.</summary>
    public List<idAnimation> idLevels = [];

    public List<SepararHijosEnX> padX = [];
    public SeparateObjectsWithChildrenY? padY;

    public List<SetAniMachineTrays> aniTrays = [];
    public List<SetAniMachines> aniMac = [];
    public List<SetAniArcades> aniArcade = [];
    public List<SetAniMachineMulti> aniMulti = [];

    /// <summary>The models that the last build has placed.</summary>
    public List<SceneObject> temporalObjs = [];

    public void btnPlayMachines()
    {
        foreach (var driver in (IEnumerable<MachineDriver>)[.. aniTrays, .. aniMac, .. aniArcade, .. aniMulti])
            driver.click();
    }

    public void btnOpenPanel() => ShowPanel(true);

    public void btnClose() => ShowPanel(false);

    void ShowPanel(bool isOpen)
    {
        panel?.Active = isOpen;
        MachinesGroup.instance.inMenu = isOpen;
    }

    /// <summary>Removes all models, then arranges those that are created next.</summary>
    public void btnMachinesRestaurant()
    {
        aniMulti.Clear();
        toAnim?.DestroyChildren();
        foreach (var model in temporalObjs)
            model.Destroy();
        temporalObjs.Clear();
        padY?.CheckAndTrimObjects();
        foreach (var holder in id)
            holder.ResetPos();
        Log.Info("Todos los hijos de 'toAnim' y los objetos de 'temporalObjs' fueron eliminados.");
        StartRoutine(SetMachines());
    }

    IEnumerator<object?> SetMachines()
    {
        foreach (
            var step in (Action[])
                [
                    AddModels,
                    ActualizarAnimators,
                    AssignChildrenByLevelMatch,
                    () => padY?.Separate(),
                    SepararX,
                    FillTrays,
                ]
        )
        {
            yield return Wait.Seconds(StepSeconds);
            step();
        }
        Log.Info("end build");
    }

    void AddModels()
    {
        CheckChildrenForAniImporter();
        CheckAniIDsMulti();
    }

    void ActualizarAnimators()
    {
        if (aniTrays.Count == 0)
        {
            Log.Warn("La lista 'aniTrays' está vacía o no asignada.");
            return;
        }
        foreach (var tray in aniTrays)
        {
            tray.FindAnimators();
            Log.Info($"[{tray.Object.Name}] Se agregaron {tray.anim.Count} Animator(s).");
        }
        foreach (var machine in aniMac)
            machine.FindAnimators();
        foreach (var attraction in aniArcade)
            attraction.FindAnimators();
        Log.Info("Listas de animators actualizadas correctamente.");
    }

    void SepararX()
    {
        if (padX.Count == 0)
            Log.Warn("La lista 'padX' está vacía o no asignada.");
        foreach (var row in padX)
        {
            if (row.IsDestroyed)
                Log.Warn("Uno de los elementos en 'padX' es nulo.");
            else
                row.Separar();
        }
    }

    void FillTrays()
    {
        foreach (var tray in aniTrays)
            tray.setValues();
    }
}
