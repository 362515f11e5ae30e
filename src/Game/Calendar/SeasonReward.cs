namespace Kettlorum.Game.Calendar;

/// <summary>
/// Shows the season's tokens earned in a day, and then lets them fly to the balance. The player has owned them since
/// the day ended.
/// </summary>
/// <param name="tokens">The tokens as a prize, or null if the player hasn't earned any.</param>
/// <param name="amount">The number of tokens, before any doubling.</param>
sealed class SeasonReward(Prize? tokens, int amount) : RewardModLevels
{
    const float FadeSeconds = .2f;

    protected override void Created()
    {
        container = Object.AddChild("tokens");
        var tag = container.Nine("row", 128, 54).Object;
        tag.Read($"+{GlobalEventConfig.Doubled(amount)}", 26, -24, 3);
        tag.Picture(SeasonLook.Token, 42, 26, 3);
        container.Active = isActive = tokens is not null;
    }

    protected override void CheckActive(bool aditionalCondition) =>
        container.Active = isActive = aditionalCondition && tokens is not null;

    public override void ClaimReward(string tag)
    {
        if (!isActive)
            return;
        isActive = false;
        tokens?.Fly(container.WorldPosition);
        container.ScaleTo(0, FadeSeconds).WithEase(Ease.InBack).InRealTime().Then(() => container.Active = false);
    }
}
