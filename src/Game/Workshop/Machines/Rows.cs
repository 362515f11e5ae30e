namespace Kettlorum.Game.Workshop;

/// <summary>Arranges the object's children side by side.</summary>
public sealed class SepararHijosEnX : Component
{
    /// <summary>The distance between two children.</summary>
    public float separacion = 2;

    public void Separar()
    {
        foreach (var (i, child) in Object.Children.Where(static child => !child.IsDestroyed).Index())
            child.Position = new(separacion * i, 0);
    }
}

/// <summary>Arranges rows above one another. Empty rows take no space.</summary>
public sealed class SeparateObjectsWithChildrenY : Component
{
    public List<SceneObject> objectsToCheck = [];
    public float separationY = 100;

    /// <summary>
    /// The number of rows that exist from the start. All rows after these are removed and added again with each build.
    /// </summary>
    public int yCount { get; private set; }

    protected override void Started() => yCount = objectsToCheck.Count;

    public void Separate()
    {
        var y = 0f;
        foreach (var row in objectsToCheck)
        {
            if (row.IsDestroyed || row.Children.All(static child => child.IsDestroyed))
                continue;
            row.Y = y;
            y += separationY;
        }
        Log.Info("Separación aplicada a los objetos con hijos.");
    }

    public void CheckAndTrimObjects()
    {
        if (objectsToCheck.Count <= yCount)
            return;
        for (var i = objectsToCheck.Count - 1; i >= yCount; i--)
        {
            objectsToCheck[i].Destroy();
            objectsToCheck.RemoveAt(i);
        }
        Log.Info($"Se eliminaron objetos sobrantes. La lista ahora tiene {objectsToCheck.Count} elementos.");
    }
}

/// <summary>Builds all models of one level that don't exist yet.</summary>
public sealed class MachinesPerLevel : Component
{
    /// <param name="name">
    /// The name of the object. It must be unique, because a model whose name already exists isn't built.
    /// </param>
    public sealed record Model(string name, Template build);

    public List<Model> machines = [];

    /// <summary>The parent of the new models. All levels share it.</summary>
    public SceneObject? toAnimate;

    public void InstantiateMachines()
    {
        toAnimate = Scenes.Find(nameof(toAnimate)) is { ActiveInTree: true } there
            ? there
            : Object.AddChild(nameof(toAnimate));
        if (machines.Count == 0)
        {
            Log.Warn($"{Object.Name}: No hay modelos asignados en la lista 'machines'.");
            return;
        }
        foreach (var machine in machines)
            if (toAnimate.Find(machine.name) is null)
                toAnimate.AddChild(machine.name, machine.build);
        Log.Info(
            $"{Object.Name}: Instanciación completa. Total en 'toAnimate': {toAnimate.Children.Count(static child => !child.IsDestroyed)} objetos."
        );
    }
}
