namespace Kettlorum.Game.Day;

/// <summary>
/// Picture book pages (screenshots for visual checks) of guests at the desks of the diner, in every state from ordering
/// to leaving.
/// </summary>
sealed class GuestPages : Pages
{
    static readonly string[] dishes =
    [
        "Coffee_Usa",
        "Waffle_Usa",
        "BerrySmoothie_Usa",
        "Hotcakes_Usa",
        "Muffin_Usa",
        "CoffeeWithCream_Usa",
    ];

    static ConsumerCommander Commander =>
        CustomerManager.instance.GetConsumerCommander(OmniPlayer.Human.consumer_tag_id)!;
    static CustomerConsumer[] AtDesks =>
        [
            .. Scenes
                .FindAll<CustomerConsumer>()
                .Where(static guest => guest.Slot is not null)
                .OrderBy(static guest => guest.Slot!.row),
        ];

    public GuestPages()
    {
        Page("guests-ask", static () => Open(lines: 3), play: static game => game.Play(3));
        Page(
            "guests-ask-restless",
            static () => Open(lines: 2),
            play: static game => ReducePatience(game, .7f, .45f, .15f)
        );
        Page("guests-order", static () => Open(lines: 1), play: static game => Order(game, 1, .9f, .7f));
        Page("guests-order-two", static () => Open(lines: 2), play: static game => Order(game, .5f, .3f, .1f));
        Page("guests-leave", static () => Open(lines: 1), play: Leave);
        Page("guests-pay", static () => Open(lines: 2), play: Pay);
    }

    /// <param name="lines">
    /// How many guests wait at each desk. Their moods vary, and half of them order two dishes.
    /// </param>
    static void Open(int lines)
    {
        TestCafe.Open(StageId.Usa, 2, guests: true).GameRun();
        SceneObject.Build("hud", LevelHud.Build);
        foreach (var dish in dishes)
            Commander.FixedMenu.Add(dish);
        Commander.order_sizes.Clear();
        for (var i = 0; i < 3 * lines; i++)
        {
            Commander.order_sizes.Add(1 + i % 2);
            ObjectSpawner.instance.GetSpawn(ObjectSpawnerId.Consumer)!.Spawn();
        }
    }

    /// <summary>Reduces the patience of the guest at each desk to the given fraction.</summary>
    static void ReducePatience(TestGame game, params ReadOnlySpan<float> left)
    {
        game.Play(3);
        var guests = AtDesks;
        for (var i = 0; i < guests.Length; i++)
        {
            var isAsked = guests[i].Panel is not null;
            guests[i]
                .SetPatience(
                    !isAsked,
                    left[i] * (isAsked ? guests[i].CompleteOrderTimeout : guests[i].TakeOrderTimeout)
                );
        }
        game.Play(1);
    }

    static void Order(TestGame game, params ReadOnlySpan<float> left)
    {
        game.Play(3);
        foreach (var guest in AtDesks)
            guest.TakeOrder!.AutoTakeOrder();
        ReducePatience(game, left);
    }

    /// <summary>
    /// Shows one guest who has left a coin, one who has just been served, and one who leaves in a rage.
    /// </summary>
    static void Leave(TestGame game)
    {
        Order(game, 1, 1, .001f);
        AtDesks[0].Slot!.FulfillOrders();
        game.Play(1.5f);
        AtDesks[1].Slot!.FulfillOrders();
        game.Play(.35f);
    }

    /// <summary>Shows a coin that flies to the money bar while the next guest walks up to the desk.</summary>
    static void Pay(TestGame game)
    {
        Order(game, 1, 1, 1);
        foreach (var guest in AtDesks)
            guest.Slot!.FulfillOrders();
        game.Play(1.5f);
        AtDesks[0].Slot!.Collect();
        game.Play(.25f);
    }
}
