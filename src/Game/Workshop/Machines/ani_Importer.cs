namespace Kettlorum.Game.Workshop;

/// <summary>A machine's model on its way to the bench: what moves it, and in which row it will stand.</summary>
public sealed class ani_Importer : Component
{
    /// <summary>Show its dish. All have the picture of the first.</summary>
    public List<SceneObject> food = [];

    /// <summary>One of those that an <see cref="idAnimation"/> takes in.</summary>
    public string aniID = "";

    /// <summary>How many dishes it makes in turn.</summary>
    public int multiCount;

    /// <summary>The row.</summary>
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

/// <summary>Takes in models by their ids: those that it moves, or those of a row.</summary>
public sealed class idAnimation : Component
{
    public List<string> ids = [];

    public void ResetPos() => Object.Position = default;
}
