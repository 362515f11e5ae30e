namespace Kettlorum.Game.Unused;

/// <summary>The reward for sharing the result of a day with friends: usually some coins, rarely a gem.</summary>
public sealed class ShareGift : Component
{
    const float CoinsChance = .9f;
    const float CoinsShare = .25f;

    public CurrencyId reward_id { get; private set; }
    public float reward_value { get; private set; }

    protected override void Started()
    {
        (reward_id, reward_value) =
            Chance.Shared.NextSingle() < CoinsChance ? (CurrencyId.Coins, Coins()) : (CurrencyId.Gems, 1);
        Object.Active = false;
    }

    static float Coins()
    {
        var day = LevelManager
            .instance.GetStage(SaveManager.instance.ShareStage)
            ?.GetLevel(SaveManager.instance.ShareDay);
        return day?.GetTargets() is [var first, ..] ? MathF.Ceiling(first.reward_value * CoinsShare) : 0;
    }
}
