namespace Kettlorum.Game.Workshop;

/// <summary>
/// Selects whether duels are against recordings or against bots. The switch is hidden until it's needed.
/// </summary>
public sealed class TypeBattleSwitcher : Component
{
    public required Toggle toogle;

    /// <summary>The parent of the switch and its text.</summary>
    public required SceneObject o_switch;

    protected override void Started()
    {
        o_switch.Active = false;
        toogle.Changed += OnChange;
    }

    protected override void Destroyed() => toogle.Changed -= OnChange;

    public void OnChange(bool value)
    {
        VS_SaveSystem.FORCE_TYPE = value ? VS_SaveSystem.RecordedDay : VS_SaveSystem.PlayedByTheGame;
        MyLogger.Log($"{value}");
    }
}
