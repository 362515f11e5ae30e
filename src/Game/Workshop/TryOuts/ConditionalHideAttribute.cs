using System.Reflection;

namespace Kettlorum.Game.Workshop;

/// <summary>A value of a tool that can be turned only while another one is on.</summary>
/// <param name="conditionalSourceField">The other one, by its name.</param>
/// <param name="hideInInspector">Its knob is gone then, and not only out of use.</param>
/// <param name="inverse">Only while the other one is off.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ConditionalHideAttribute(
    string conditionalSourceField,
    bool hideInInspector = false,
    bool inverse = false
) : Attribute
{
    public string ConditionalSourceField { get; } = conditionalSourceField;

    /// <summary>One more that must be on. Empty for none.</summary>
    public string ConditionalSourceField2 { get; init; } = "";

    public bool HideInInspector { get; } = hideInInspector;
    public bool Inverse { get; } = inverse;

    /// <summary>Whether the knob of a field can be turned now.</summary>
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
