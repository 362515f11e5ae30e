using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Unused;

/// <summary>Shows an outfit or a dance on the <see cref="UiPlayerWrapper"/> of the same object.</summary>
public sealed class UiPlayerWrapperSetter : Component
{
    public sealed record OutfitPieceDTO(
        string boyName,
        string girlName,
        OutfitId boyId = OutfitId.Suits_Boy,
        OutfitId girlId = OutfitId.Suits_Girl
    )
    {
        public OutfitId OutfitId => GenderManager.instance.IsBoy ? boyId : girlId;
        public string OutfitName => GenderManager.instance.IsBoy ? boyName : girlName;
    }

    public sealed record DancePieceDTO(DanceManager.DanceId danceId, string danceName)
    {
        public DanceLevelDTO? DanceDTO => DanceManager.instance.GetItem(danceId)?.GetSelection(danceName);
    }

    OutfitPieceDTO? outfit_piece;
    DancePieceDTO? dance_piece;

    /// <summary>
    /// Sets what to show. Call this before the component starts, because it's shown then. If both are given, only the
    /// dance is used.
    /// </summary>
    public void SetData(OutfitPieceDTO? outfit_piece, DancePieceDTO? dance_piece)
    {
        this.outfit_piece = outfit_piece;
        this.dance_piece = dance_piece;
    }

    protected override void Started()
    {
        var cook = Object.GetRequired<UiPlayerWrapper>();
        if (dance_piece?.DanceDTO is { } dance)
            cook.SetDance(dance, flush: true);
        else if (outfit_piece is { } outfit)
            cook.SetOutfit(outfit.OutfitId, outfit.OutfitName, flush: true);
    }
}
