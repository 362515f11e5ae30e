namespace Kettlorum.Game.Workshop;

/// <summary>
/// Takes in the models of machines, hands each to the driver that moves it, and lines them up: a row for each level. What it does on the
/// way stands in the log, for whoever misses a machine.
/// </summary>
public sealed partial class ViewAnimationMac : Component
{
    /// <summary>Between two steps of a build, so that what came in one is there in the next.</summary>
    const float StepSeconds = .15f;

    /// <summary>The options.</summary>
    public SceneObject? panel;

    /// <summary>The models come in here.</summary>
    public SceneObject? toAnim;

    /// <summary>One for each driver below, on the same object. What each takes in, its driver moves.</summary>
    public List<idAnimation> id = [];

    /// <summary>For a machine that makes several dishes: each gets a <see cref="SetAniMachineMulti"/> of its own.</summary>
    public Template? pfbMulti;
    public idAnimation? idMulti;

    /// <summary>The rows.</summary>
    public List<idAnimation> idLevels = [];

    public List<SepararHijosEnX> padX = [];
    public SeparateObjectsWithChildrenY? padY;

    public List<SetAniMachineTrays> aniTrays = [];
    public List<SetAniMachines> aniMac = [];
    public List<SetAniArcades> aniArcade = [];
    public List<SetAniMachineMulti> aniMulti = [];

    /// <summary>The models that the last build has put somewhere.</summary>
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

    /// <summary>Clears the bench, and builds it anew from the models that come in next.</summary>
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
        Run(SetMachines());
    }

    IEnumerator<object?> SetMachines()
    {
        foreach (
            var step in (Action[])
                [TakeIn, ActualizarAnimators, AssignChildrenByLevelMatch, () => padY?.Separate(), SepararX, FillTrays]
        )
        {
            yield return Wait.Seconds(StepSeconds);
            step();
        }
        Log.Info("end build");
    }

    void TakeIn()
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
            if (row.IsGone)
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
