namespace Kettlorum.Game.Core;

/// <summary>The cafes, the skill and the machine that a new player learns with.</summary>
public static partial class GameConfig
{
    public const StageId TUTO_FIRST_STAGE = StageId.Usa;
    public const StageId TUTO_SECOND_STAGE = StageId.Brazil;
    public const string TUTO_FIRST_SKILL = "MoveSpeed";
    public const string TUTO_FIRST_MACHINE = "MacCoffee_Usa";
}
