namespace Kettlorum.Game;

/// <summary>Shows before the day which pranks and rules are in force.</summary>
public sealed class ModifiersInGameBar : Component
{
    internal static void Build(SceneObject root) => root.Add(new ModifiersInGameBar());

    public void Active(bool value) { }
    public void AddIcon(string id) { }
    public void Show() { }
    public void Hide() { }
}
