namespace Kettlorum.Game.Calendar;

/// <summary>
/// Makes a sprite show the current season's token. Meant for objects that still exist when the season changes.
/// </summary>
sealed class SeasonTokenIcon : Component
{
    protected override void Enabled() => Object.GetRequired<Sprite>().Show(SeasonLook.Token);
}
