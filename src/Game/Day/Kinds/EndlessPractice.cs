namespace Kettlorum.Game;

/// <summary>A bot plays the cafe's days again and again, each time with another skill. It counts for nobody. So far there is no bot.</summary>
sealed class EndlessPractice : Duel
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.AI_Endless;
    internal override string Scene => "GameAI_Endless";
    internal override string SceneAfter => "LevelMap";

    internal override LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => GuestsOfLevel(player);

    internal override CurrencySTO[] Wage(OmniPlayer winner) => [];
    internal override bool IsRecorded => false;
}
