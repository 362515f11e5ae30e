namespace Kettlorum.Game.Prizes;

/// <summary>A dance. The card shows the player's cook performing it.</summary>
/// <param name="is_gacha">
/// If true, the dance comes from the capsule machine. This determines what the player gets instead if they already have
/// the dance.
/// </param>
public sealed class PopupClaimDancePrize(DanceLevelDTO dance, bool is_gacha = false) : WardrobePrize
{
    internal DanceLevelDTO Dance => dance;

    internal override string TrackerId => TrackerEventManager.DANCE_ID;

    internal override int Rank => 30;

    internal override OutfitManager.RarityId Rarity => (OutfitManager.RarityId)dance.rarity;

    private protected override string Name => dance.name;

    private protected override bool IsOwned => dance.IsCollected;

    private protected override CurrencySTO InReturn => dance.GetRefund(is_gacha);

    private protected override void Collect() => DanceManager.instance.Collect(dance.id, dance.name, save: true);

    private protected override void BuildModel(SceneObject root) => DancePicture.Build(root, dance);
}
