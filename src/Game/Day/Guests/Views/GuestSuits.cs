namespace Kettlorum.Game.Day;

/// <summary>The bodies of all guests.</summary>
static class GuestSuits
{
    /// <summary>Everyone but the cooks, who have a wardrobe of their own.</summary>
    static IEnumerable<string> Guests =>
        Puppets.People.Select(static who => who.Name).Except(["boy", "girl", "cook-boy", "cook-girl"]);

    internal static List<SuitsCustomerManager.SuitDTO> Walking => All(GuestAnimations.Guest);
    internal static List<SuitsCustomerManager.SuitDTO> Sitting => All(GuestAnimations.Sitter);

    static List<SuitsCustomerManager.SuitDTO> All(Controller moves) =>
        [
            .. Guests.Select(who => new SuitsCustomerManager.SuitDTO(
                who,
                Body(who, moves, isBack: false),
                Body(who, moves, isBack: true)
            )),
        ];

    static Template Body(string who, Controller moves, bool isBack) =>
        root =>
        {
            var guest = root.Add(new Puppet(who) { IsBack = isBack });
            // Guests who already have a mask keep their own.
            if (CafeTable.IsMasked && !who.EndsWith("masker", StringComparison.Ordinal))
                guest.Wear("acc-domino");
            root.Add(new Animator(moves) { KeepsState = true });
            root.Add(new PlaceholderCustomerAttacher(who));
        };
}
