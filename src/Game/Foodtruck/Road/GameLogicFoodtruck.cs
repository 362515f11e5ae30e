namespace Kettlorum.Game.Foodtruck;

/// <summary>A day on the truck, where extra time may be offered from the first day on.</summary>
public sealed class GameLogicFoodtruck : GameLogicRTF
{
    protected override bool LevelConditional() => true;
}
