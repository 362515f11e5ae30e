namespace Kettlorum.Game.Interface;

/// <summary>
/// Sets an animator's initial parameters each time its object is enabled, because an animator loses its parameters when
/// it's disabled.
/// </summary>
public sealed class AnimatorParameterSetter : Component
{
    public enum ParameterType
    {
        Integer,
        Bool,
    }

    public readonly record struct AnimatorParameterDTO(ParameterType type, string name, int value);

    /// <summary>The values to set. If a parameter is listed twice, the later value wins.</summary>
    readonly List<AnimatorParameterDTO> pre_params = [];

    Animator? ani;

    protected override void Created() => ani = Get<Animator>();

    protected override void Enabled()
    {
        foreach (var preset in pre_params)
            ani?.Set(preset.name, preset.value);
    }

    public void PresetInteger(string name, int value) => pre_params.Add(new(ParameterType.Integer, name, value));

    public void PresetBool(string name, bool value) => pre_params.Add(new(ParameterType.Bool, name, value ? 1 : 0));

    public void SetInteger(string name, int value) => ani?.Set(name, value);

    public void SetBool(string name, bool value) => ani?.Set(name, value);
}
