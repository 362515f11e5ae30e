namespace Kettlorum.Game.Unused;

/// <summary>Marks a game that is played with a mouse.</summary>
public sealed class PCMouseCompatibilityManager : OnePerGame<PCMouseCompatibilityManager>;

/// <summary>A list that the wheel moves does not bounce at its ends, as it does when it is dragged.</summary>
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
