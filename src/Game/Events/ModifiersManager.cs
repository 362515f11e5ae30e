namespace Kettlorum.Game;

/// <summary>Pranks and presents that change the rules for a while. So far there are none.</summary>
public sealed partial class ModifiersManager : OnePerGame<ModifiersManager>
{
    /// <summary>The time of one is over.</summary>
    public static event Action<string>? onModifierExpired { add { } remove { } }

    /// <summary>One that is on.</summary>
    public sealed partial class ActiveModifierDTO;

    /// <summary>Guests who forget their orders remember them again before it is too late.</summary>
    public bool fraction_hide_time;

    /// <summary>The ids of those that are on.</summary>
    public List<string> GetActiveModifiersIds() => [];

    public bool GetActiveModifier(string id, out ActiveModifierDTO? mod)
    {
        mod = null;
        return false;
    }

    /// <summary>Gives a machine the rules that hold for it in this cafe.</summary>
    public void AddMods(StageId stage, Machine machine) { }
}
