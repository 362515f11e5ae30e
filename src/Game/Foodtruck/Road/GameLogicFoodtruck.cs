namespace Kettlorum.Game.Foodtruck;

/// <summary>A day on the truck, where extra time may be offered from the first day on.</summary>
public sealed class GameLogicFoodtruck : GameLogicRTF
{
    protected override bool LevelConditional() => true;

    /// <summary>Hearts don't refill by themselves, so the player has to know that they are lost.</summary>
    internal override Words GoHomeCaption =>
        DayKind.Today.LeavingCostsEnergy ? "ftr_leave_caption" : base.GoHomeCaption;
}
