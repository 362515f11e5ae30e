namespace Kettlorum.Game;

/// <summary>The foodtruck: a cafe on wheels with weeks, roads and energy of its own. So far it stays in the garage.</summary>
public sealed class FoodtruckManager : OnePerGame<FoodtruckManager>
{
    /// <summary>The player is on the road.</summary>
    public bool IsFoodtruck
    {
        get => DayKind.Today is TruckDay;
        set
        {
            if (value != IsFoodtruck) DayKind.Today = DayKind.Of(value ? ScreenGameLoader.Destination.Foodtruck : ScreenGameLoader.Destination.Single);
        }
    }
}
