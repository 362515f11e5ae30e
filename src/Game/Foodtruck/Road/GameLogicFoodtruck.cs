namespace Kettlorum.Game.Foodtruck;

/// <summary>A day on the truck, which may be prolonged from the first day on.</summary>
public sealed class GameLogicFoodtruck : GameLogicRTF
{
    protected override bool LevelConditional() => true;
}
