namespace Kettlorum.Game.Prizes;

/// <summary>Something to wear, shown on a figure.</summary>
/// <param name="item">The piece that is added to the wardrobe.</param>
/// <param name="rented">
/// If true, the piece is only lent to the player, and the caller has already recorded the loan.
/// </param>
public sealed class PopupClaimOutfitPrize(OutfitLevelDTO item, bool rented = false) : WardrobePrize
{
    internal override string TrackerId => TrackerEventManager.OUTFIT_ID;

    /// <summary>Sorts clothes by rarity, and puts suits after everything else.</summary>
    internal override int Rank =>
        (item.id is OutfitManager.OutfitId.Suits_Boy or OutfitManager.OutfitId.Suits_Girl ? 20 : 10) + (int)Rarity;

    internal override OutfitManager.RarityId Rarity => item.rarity;

    private protected override string Name => item.name;

    private protected override bool IsOwned => item.IsCollected;

    private protected override void Collect()
    {
        if (rented)
            return;
        OutfitManager.instance.Collect(item.id, item.name, save: true);
        // The cook immediately puts on the first prize from the capsule machine.
        if (item.name is GameConfig.FIRST_PRIZE_GACHAGAME or GameConfig.FIRST_PRIZE_GACHAGAME_BOY)
            OutfitManager.instance.Preview(item.id, item.name, _equip_if_collected: true);
    }

    /// <summary>
    /// What the player gets instead if they already own the clothes. That's nothing if the clothes are only lent.
    /// </summary>
    private protected override CurrencySTO InReturn => rented ? default : base.InReturn;

    internal OutfitLevelDTO Item => item;

    bool IsUseful => item.skill_values.Count > 0;

    private protected override void BuildModel(SceneObject root)
    {
        var note = IsUseful ? PrizeCard.NoteHeight / 2 : 0;
        OutfitPicture.Build(root, item, PrizeCard.LargeWindow.Y - note);
        root.Y += note / 2;
    }

    internal override void Draw(PrizeCard card)
    {
        base.Draw(card);
        if (IsUseful)
            card.AddNote(note => note.SkillsOf(item, 20));
        if (rented)
            card.AddMark("clock");
    }
}
