namespace Kettlorum.Tests.Machines;

/// <summary>
/// The player's half of the floor in a duel, with guests at all desks who have each ordered two dishes.
/// </summary>
public class DuelFloorTests
{
    public static TheoryData<StageId> Cafes => [.. CafeList.All];

    /// <summary>
    /// How much of an object may be hidden, also by signs. This is more than in a cafe, because the two rows of
    /// machines have to fit into half of the room.
    /// </summary>
    const float MostHidden = .35f;
    const float LeastClickable = .98f;

    [Theory, MemberData(nameof(Cafes))]
    public void Everything_in_use_in_a_duel_is_visible_and_reacts_even_with_all_orders_open(StageId stage)
    {
        var page = Pages.All.First(page =>
            string.Equals(page.Name, $"duel-day-{stage}", StringComparison.OrdinalIgnoreCase)
        );
        using var game = new TestGame(begin: () =>
        {
            View.Fit(1138, 640);
            page.Build();
        });
        game.PlayUntil(static () => GenericLogic.Current is DuelLogic { IsRunning: true }, what: "a duel");
        var desks = WorldIso
            .instance.GetPokes()
            .OfType<SlotDesk>()
            .Where(static desk => desk.omni_player == OmniPlayer.Human)
            .ToList();
        game.PlayUntil(
            () => desks.TrueForAll(static desk => desk.Customer?.TakeOrder is { Object.Active: true }),
            what: "three guests"
        );
        foreach (var guest in desks.Select(static desk => desk.Customer!))
        {
            guest.TakeOrder!.AutoTakeOrder();
            if (guest.OrderList is [var order])
                guest.Panel!.SetOrder([order, order], OmniPlayer.Human);
        }
        // The bakers are left out, because they stand beside their ovens, not in front of them.
        foreach (var oven in Scenes.FindAll<MacBakerXmas>())
            oven.HideBaker();
        game.Play(1);
        var rows = BusyFloor
            .MeasureWithSigns()
            .FindAll(static row => !row.Thing.EndsWith("_p2", StringComparison.Ordinal));
        Assert.True(rows.Count > 10);
        var faults = rows.FindAll(static row => row.Hidden > MostHidden || row.Clickable < LeastClickable);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
