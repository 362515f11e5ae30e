namespace Kettlorum.Game.Calendar;

/// <summary>A picture of what the season pays, in a place that outlives the season.</summary>
sealed class SeasonTokenIcon : Component
{
    protected override void Enabled() => Object.Need<Sprite>().Show(SeasonLook.Token);
}
