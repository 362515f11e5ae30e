namespace Kettlorum.Game.Workshop;

/// <summary>Describes a new model of a machine: which driver controls it, and which row it belongs to.</summary>
public sealed class ani_Importer : Component
{
    /// <summary>
    /// The sprites that show the machine's dish. <see cref="CopyFood"/> gives all of them the image of the first.
    /// </summary>
    public List<SceneObject> food = [];

    /// <summary>
    /// The id of the driver. The model goes to the driver whose <see cref="idAnimation"/> contains this id.
    /// </summary>
    public string aniID = "";

    /// <summary>The number of dishes that the machine makes in turn.</summary>
    public int multiCount;

    /// <summary>The machine's level, which is the id of its row.</summary>
    public string level = "";

    public void CopyFood()
    {
        if (food.Count == 0)
        {
            Log.Warn("La lista 'food' está vacía o no asignada.");
            return;
        }
        if (food[0].Get<Sprite>() is not { } source)
        {
            Log.Warn("El primer objeto de 'food' no tiene un dibujo.");
            return;
        }
        if (source.Picture == Pictures.Plain)
        {
            Log.Warn("El primer objeto de 'food' no tiene un sprite asignado.");
            return;
        }
        foreach (var other in food.Skip(1))
            other.Get<Sprite>()?.Picture = source.Picture;
        Log.Info($"Sprite '{source.Picture.Name}' copiado a todos los objetos de la lista 'food'.");
    }
}

/// <summary>Marks a driver or a row with the ids of the models that belong to it.</summary>
public sealed class idAnimation : Component
{
    public List<string> ids = [];

    public void ResetPos() => Object.Position = default;
}
