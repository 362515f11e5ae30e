namespace Kettlorum.Game.Core;

/// <summary>Settings of the capsule machine.</summary>
public static partial class GameConfig
{
    /// <summary>How many capsules the player gets when buying several at once.</summary>
    public const int gacha_cound_spin_x = 5;

    /// <summary>The prize of a girl's first turn.</summary>
    public const string FIRST_PRIZE_GACHAGAME = "gafas_girl_03";

    /// <summary>The prize of a boy's first turn.</summary>
    public const string FIRST_PRIZE_GACHAGAME_BOY = "gafas_boy_02";

    public static bool CanShowExclusiveGachaEvent() => GachaManager.instance.gacha_event.GetActiveEvents().Count > 0;

    public static string GetTestAB_GachaGame() => Remote("test_config_GachaGame");
}
