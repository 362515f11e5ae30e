namespace Kettlorum.Game.Minigames;

/// <summary>
/// Shows how many tokens for the current mini-game the player gets at the end of a day. The fame road gives more tokens
/// than a cafe, and a duel gives the most.
/// </summary>
/// <param name="id">What the player gets the tokens for.</param>
public sealed class RewardMinigame(RewardMinigameCD id) : RewardModLevels
{
    const float Size = 104;
    const float FadeSeconds = .2f;

    /// <summary>
    /// The tokens, if they were already given together with the day's other prizes. This component then only shows them
    /// flying to the balance.
    /// </summary>
    internal Prize? Won { get; init; }

    Label ammount_txt = null!;
    Sprite stall = null!;
    Sprite token = null!;

    /// <summary>
    /// The tokens as a prize, or null if no game is open. The caller has to give them, together with everything else
    /// that was won.
    /// </summary>
    internal static Prize? Of(RewardMinigameCD id, string tag) =>
        MiniGameManager.instance.ResetIfOutdated() is { } game
            ? new PopupClaimCurrencyPrize(
                new(game.currency_miniGame, GameConfigMinigames.GetRewardCompleteLevelMerge(id), tag)
            )
            : null;

    protected override void Created()
    {
        container = Object.AddChild("stall");
        container.Picture(Pieces.Kit + "halo", Size * 2);
        stall = container.Picture("interface/games/hall", Size).GetRequired<Sprite>();
        var tag = container.Nine("row", width: 112, height: 50, x: 0, y: -Size * .7f).Object;
        ammount_txt = tag.Read("", 22, -20, 3);
        token = tag.Picture("minigame-token", 34, 20, 3).GetRequired<Sprite>();
        if (id is RewardMinigameCD.CompleteDay or RewardMinigameCD.CompleteDayAgain)
            BuildStars();
        container.Active = false;
    }

    /// <summary>
    /// Adds three stars, because the player only gets tokens for a day in a cafe if they have earned three stars.
    /// </summary>
    void BuildStars()
    {
        var stars = container.Line(-2);
        stars.Y = Size * .62f;
        for (var i = 0; i < 3; i++)
            stars.Picture("star", 28);
    }

    protected override void CheckActive(bool aditionalCondition)
    {
        container.Active = isActive = aditionalCondition && MiniGameManager.instance.IsOpen;
        if (!isActive || MiniGameManager.instance.GetMiniGame() is not { } game)
            return;
        stall.State = game.Look;
        token.Show(Pieces.ArtOf(CurrencyIcons.Of(game.currency_miniGame)));
        ammount_txt.Words = $"+{GameConfigMinigames.GetRewardCompleteLevelMerge(id)}";
    }

    public override void ClaimReward(string tag)
    {
        if (!isActive)
            return;
        isActive = false;
        (Won ?? Of(id, tag))?.Fly(container.WorldPosition);
        if (Won is null)
            SaveManager.instance.Save(saveCloud: false, "tokens");
        container.ScaleTo(0, FadeSeconds).WithEase(Ease.InBack).InRealTime().Then(() => container.Active = false);
    }
}
