namespace Kettlorum.Game.Store;

/// <summary>
/// Lets the player continue a day or a minigame that is over, if they watch an advert. The popup itself gives them
/// nothing: the code that opens it has to do that in <see cref="onClose"/>.
/// </summary>
public abstract class PopupRewardGoOn : PopupReward
{
    /// <summary>Raised when the popup has closed, with true if the player has watched the advert.</summary>
    public event Action<bool>? onClose;

    protected override void GivePrize() { }

    protected override void Closed() => onClose.Raise(success);
}

/// <summary>Offers more chips in the coffee game.</summary>
public sealed class PopupRewardMoreLives : PopupRewardGoOn
{
    int count;

    protected override Words Title => "reward_lives_title";
    protected override Words Hint => "reward_lives_desc";
    protected override PrizeId Id => PrizeId.RewardMinigameMoreLives;

    /// <param name="q">The number of chips.</param>
    public void SetData(int q) => count = q;

    protected override void DrawPrize(SceneObject root)
    {
        Draw(root, "coffee/chip", $"+{count}");
        var chip = root.Find("chip")!;
        chip.Picture("coffee/face-yummy", chip.Size.X * .55f);
    }
}

/// <summary>Offers more time in a day.</summary>
public sealed class PopupRewardMoreTime : PopupRewardGoOn
{
    protected override Words Title => "reward_time_title";
    protected override Words Hint => "reward_time_desc";
    protected override PrizeId Id => PrizeId.RewardMoreTime;

    protected override void DrawPrize(SceneObject root) => Draw(root, "clock", "");
}
