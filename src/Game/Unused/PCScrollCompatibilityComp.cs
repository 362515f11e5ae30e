namespace Kettlorum.Game.Unused;

/// <summary>If this object exists, the game is played with a mouse.</summary>
public sealed class PCMouseCompatibilityManager : OnePerGame<PCMouseCompatibilityManager>;

/// <summary>
/// Stops a list from bouncing at its ends when it's scrolled with the mouse wheel. The list still bounces when it's
/// dragged.
/// </summary>
public sealed class PCScrollCompatibilityComp : Component
{
    ScrollView? scroll;
    float elasticity;

    public void Bind(ScrollView _scroll)
    {
        scroll = _scroll;
        elasticity = _scroll.Elasticity;
        scroll.WheelTurned += _ => scroll.Elasticity = 0;
        scroll.DragBegan += () => scroll.Elasticity = elasticity;
    }
}
