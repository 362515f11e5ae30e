using System.Reflection;

namespace Kettlorum.Game.Workshop;

/// <summary>Marks a field of a tool that can only be changed while another field of the tool is true.</summary>
/// <param name="conditionalSourceField">The name of the other field.</param>
/// <param name="hideInInspector">
/// If true, the control for the field is hidden instead of disabled while the field can't be changed.
/// </param>
/// <param name="inverse">If true, the field can only be changed while the other one is false.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ConditionalHideAttribute(
    string conditionalSourceField,
    bool hideInInspector = false,
    bool inverse = false
) : Attribute
{
    public string ConditionalSourceField { get; } = conditionalSourceField;

    /// <summary>The name of a second field that must also be true. Empty if there is none.</summary>
    public string ConditionalSourceField2 { get; init; } = "";

    public bool HideInInspector { get; } = hideInInspector;
    public bool Inverse { get; } = inverse;

    /// <summary>Returns true if a field can be changed now.</summary>
    internal static bool Allows(Component tool, string field)
    {
        if (FieldOf(tool, field).GetCustomAttribute<ConditionalHideAttribute>() is not { } rule)
            return true;
        return (IsOn(rule.ConditionalSourceField) && IsOn(rule.ConditionalSourceField2)) != rule.Inverse;

        bool IsOn(string source) => source == "" || (bool)FieldOf(tool, source).GetValue(tool)!;
    }

    static FieldInfo FieldOf(Component tool, string name) =>
        tool.GetType().GetField(name) ?? throw new ArgumentException($"{tool.GetType().Name} has no field '{name}'.");
}
