namespace Kettlorum.Game.Prizes;

/// <summary>Shows prizes that come out of a lucky bag instead of a chest.</summary>
public sealed class PopupClaimPrizePack : PopupClaimPrize
{
    /// <summary>The kinds of lucky bag, as indices into <see cref="PrizeChest.Bags"/>.</summary>
    public static class DideruType
    {
        public const int Blue = 0;
        public const int Purple = 1;
        public const int Gold = 2;
        public const int Purple_NY22 = 3;
        public const int Gold_NY22 = 4;

        /// <summary>Finds the kind of bag that matches an offer's picture.</summary>
        public static int DideruFromIconId(string icon_id) =>
            icon_id switch
            {
                "dideru2" => Purple,
                "dideru3" => Gold,
                _ => Blue,
            };
    }

    private protected override PrizeChest.Look[] Chests => PrizeChest.Bags;

    protected override void PlayChest() => SoundManager.instance.PlayFx("ui-frappu-open");
}
