namespace Kettlorum.Game.Day;

/// <summary>The bodies of all guests.</summary>
static class GuestSuits
{
    /// <summary>The names of all people except for the cooks, who have a wardrobe of their own.</summary>
    static IEnumerable<string> Guests =>
        Puppets.People.Select(static person => person.Name).Except(["boy", "girl", "cook-boy", "cook-girl"]);

    internal static List<SuitsCustomerManager.SuitDTO> Walking => All(GuestAnimations.Guest);
    internal static List<SuitsCustomerManager.SuitDTO> Sitting => All(GuestAnimations.Sitter);

    static List<SuitsCustomerManager.SuitDTO> All(Controller controller) =>
        [
            .. Guests.Select(name => new SuitsCustomerManager.SuitDTO(
                name,
                Body(name, controller, isBack: false),
                Body(name, controller, isBack: true)
            )),
        ];

    static Template Body(string name, Controller controller, bool isBack) =>
        root =>
        {
            var guest = root.Add(new Puppet(name) { IsBack = isBack });
            // Guests who already have a mask keep their own.
            if (CafeTable.IsMasked && !name.EndsWith("masker", StringComparison.Ordinal))
                guest.Wear("acc-domino");
            root.Add(new Animator(controller) { KeepsState = true });
            root.Add(new PlaceholderCustomerAttacher(name));
        };
}
