namespace Kettlorum.Game.Workshop;

/// <summary>Decides whom one meets in duels that are fought for practice. It stays out of sight until somebody asks for it.</summary>
public sealed class TypeBattleSwitcher : Component
{
    public required Toggle toogle;

    /// <summary>The switch, with its words.</summary>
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
