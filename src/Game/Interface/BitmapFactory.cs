namespace Kettlorum.Game;

/// <summary>
/// The short messages of a level ("ready", "go") by their names, prepared before it begins. Letters are painted in the frame that first shows
/// them, so each is ready at once.
/// </summary>
public sealed partial class BitmapFactory : OnePerGame<BitmapFactory>
{
    /// <summary>Answers once, also where there is no such message.</summary>
    public void Load(string name, Action callback) => callback();
}
