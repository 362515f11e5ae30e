namespace Kettlorum.Game;

/// <summary>A short message that goes by itself. So far no screen has one.</summary>
public sealed class FloatingMessageFloat : Component
{
    public void Show(string msg, float time) { }
}
