namespace Kettlorum.Game.Appearance;

/// <summary>Creates a body for every suit in the wardrobe.</summary>
static class SuitTable
{
    internal static List<AddressableSuitsManager.ReferenceDTO> All =>
        [
            .. from category in OutfitTable.Looks
            where category.Key is OutfitManager.OutfitId.Suits_Boy or OutfitManager.OutfitId.Suits_Girl
            from suit in category
            let body = new AddressableSuit(Body(suit, isBack: false), Body(suit, isBack: true))
            select new AddressableSuitsManager.ReferenceDTO(suit.Name, () => Task.FromResult<AddressableSuit?>(body)),
        ];

    static Template Body(OutfitTable.Look suit, bool isBack) =>
        root =>
        {
            var isBoy = suit.Slot == OutfitManager.OutfitId.Suits_Boy;
            var kinds = OutfitManager.SlotsOf(isBoy ? GenderId.Male : GenderId.Female);
            var puppet = root.Add(new Puppet(isBoy ? "boy" : "girl") { IsBack = isBack });
            puppet.Wear(suit.Wear);
            root.Add(new Animator(CookMotions.Controller) { KeepsState = true });
            var skin = root.Add(new PlaceholderSwapOverride("skin", kinds[^2]));
            root.Add(
                new PlaceholderSwap
                {
                    attaches = [.. kinds[..^2].Select(kind => Attach(puppet, kind))],
                    swap_overrides = [skin],
                }
            );
        };

    static PlaceholderSwap.Attach Attach(Puppet puppet, OutfitManager.OutfitId kind) =>
        new(puppet, kind, [.. OutfitManager.instance.GetItem(kind)?.collection.Select(static item => item.name) ?? []]);
}
