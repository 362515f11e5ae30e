namespace Kettlorum.Game;

/// <summary>A capsule opens, and what was in it flies out.</summary>
public sealed class PopupGachaClaimPrize : PopupClaimPrize
{
    private protected override PrizeChest.Look ChestOf(PopupClaimPrizeDTO package) => PrizeChest.CapsuleOf(prizes.Select(static card => card.Prize));

    protected override void PlayChest() => SoundManager.instance.PlayFx("capsule-open");
}
