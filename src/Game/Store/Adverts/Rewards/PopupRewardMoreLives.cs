namespace Kettlorum.Game.Store;

/// <summary>Offers to go on with something that is over. Whoever opens it gives what was promised.</summary>
public abstract class PopupRewardGoOn : PopupReward
{
    /// <summary>Told when the popup has gone: whether the advert was seen.</summary>
    public event Action<bool>? onClose;

    protected override void Pay() { }

    protected override void Closed() => onClose.TellEach(success);
}

/// <summary>More chips in the coffee game.</summary>
public sealed class PopupRewardMoreLives : PopupRewardGoOn
{
    int count;

    protected override Words Title => "reward_lives_title";
    protected override Words Hint => "reward_lives_desc";
    protected override PrizeId Id => PrizeId.RewardMinigameMoreLives;

    /// <param name="q">How many.</param>
    public void SetData(int q) => count = q;

    protected override void DrawPrize(SceneObject root)
    {
        Draw(root, "coffee/chip", $"+{count}");
        var chip = root.Find("chip")!;
        chip.Picture("coffee/face-yummy", chip.Size.X * .55f);
    }
}

/// <summary>More time in a day.</summary>
public sealed class PopupRewardMoreTime : PopupRewardGoOn
{
    protected override Words Title => "reward_time_title";
    protected override Words Hint => "reward_time_desc";
    protected override PrizeId Id => PrizeId.RewardMoreTime;

    protected override void DrawPrize(SceneObject root) => Draw(root, "clock", "");
}
