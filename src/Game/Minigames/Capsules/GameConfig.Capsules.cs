namespace Kettlorum.Game.Core;

/// <summary>The capsule machine.</summary>
public static partial class GameConfig
{
    /// <summary>Turns at once, for whoever wants several.</summary>
    public const int gacha_cound_spin_x = 5;

    /// <summary>What its first capsule holds, for her and for him.</summary>
    public const string FIRST_PRIZE_GACHAGAME = "gafas_girl_03";
    public const string FIRST_PRIZE_GACHAGAME_BOY = "gafas_boy_02";

    public static bool CanShowExclusiveGachaEvent() => GachaManager.instance.gacha_event.GetActiveEvents().Count > 0;

    public static string GetTestAB_GachaGame() => Remote("test_config_GachaGame");
}
