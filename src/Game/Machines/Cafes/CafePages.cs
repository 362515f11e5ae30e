namespace Kettlorum.Game.Machines;

/// <summary>
/// Pages of the picture book, for developers. They show every cafe at its three levels, both empty and busy, with
/// machines in all their states.
/// </summary>
sealed class CafePages : Pages
{
    const int Seats = 4;

    public CafePages()
    {
        foreach (var cafe in CafeTable.All)
            for (var level = 1; level <= 3; level++)
            {
                var name = $"cafe-{cafe.Stage}-{level}".ToLowerInvariant();
                var cafeLevel = level;
                Page(name, () => TestCafe.Open(cafe.Stage, cafeLevel), seconds: .5f, play: null);
                Page($"{name}-work", () => OpenDoor(cafe.Stage, cafeLevel), seconds: .5f, play: Bustle);
            }
        Page(
            "cafe-usa-improved",
            static () =>
                TestCafe.Open(StageId.Usa, 2, static () => Improve("MacCoffee_Usa", "MacOven_Usa", "MacEggsRack_Usa")),
            seconds: .5f,
            play: static game =>
            {
                GenericLogic.instance.GameRun();
                game.Play(.6f);
            }
        );
        Page("cafe-usa-too-early", static () => TestCafe.Open(StageId.Usa, 2), seconds: .5f, play: ComeTooEarly);
        Page("cafe-usa-taps", static () => TestCafe.Open(StageId.Usa, 2), seconds: .5f, play: SendCook);
    }

    /// <summary>Opens the cafe, and spawns two guests for each desk and one for the attractions.</summary>
    static void OpenDoor(StageId cafe, int level)
    {
        TestCafe.Open(cafe, level, guests: true).GameRun();
        foreach (var (guest, count) in new[] { (ObjectSpawnerId.Consumer, 6), (ObjectSpawnerId.Arcader, 1) })
            for (var i = 0; i < count; i++)
                ObjectSpawner.instance.GetSpawn(guest)!.Spawn();
    }

    /// <summary>
    /// Makes the cafe busy. A third of the machines are done, a third are working, and a third are broken. Two guests
    /// have ordered, and another is still waiting to order.
    /// </summary>
    static void Bustle(TestGame game)
    {
        var machines = WorldIso
            .instance.GetMachines()
            .Cast<Machine>()
            .OrderBy(static machine => machine.RestockOnStart)
            .ToArray();
        for (var i = 0; i < machines.Length; i += 3)
            machines[i].AutoTriggerProd(force: true);
        game.Play(9);
        for (var i = 1; i < machines.Length; i += 3)
            machines[i].AutoTriggerProd(force: true);
        for (var i = 2; i < machines.Length; i += 3)
            if (!machines[i].RestockOnStart)
                machines[i].Broke(sfx: false);
        foreach (
            var guest in Scenes
                .FindAll<CustomerConsumer>()
                .Where(static guest => guest.TakeOrder is { CanTakeOrder: true })
                .Take(2)
        )
            guest.TakeOrder!.AutoTakeOrder();
        // Spawn one guest for each seat in the wifi corner.
        for (var i = 0; i < Seats; i++)
            ObjectSpawner.instance.Spawn(ObjectSpawnerId.Cinephile);
        game.Play(1.2f);
    }

    /// <summary>Marks these spots as upgraded since the last day, so that they appear with an effect.</summary>
    static void Improve(params ReadOnlySpan<string> spots)
    {
        foreach (var spot in spots)
            SpotManager.instance.GetItem(spot)!.IsEnter = true;
    }

    /// <summary>Sends the cook back to an oven that has only been working for a few seconds.</summary>
    static void ComeTooEarly(TestGame game)
    {
        GenericLogic.instance.GameRun();
        game.Tap("spot-oven");
        game.Play(3);
        game.Tap("spot-oven");
        game.Play(.12f);
    }

    /// <summary>Gives the cook an egg and several errands, and shows all effects for earnings and repairs.</summary>
    static void SendCook(TestGame game)
    {
        GenericLogic.instance.GameRun();
        game.Tap("spot-eggs");
        game.PlayUntil(static () => PlayerManager.instance.Player1?.Carry.Count > 0, what: "an egg in the cook's hand");
        foreach (var name in new[] { "spot_maccaffe_usa", "spot-oven", "deco-trash", "spot_maccaffe_usa", "spot-ribs" })
            game.Tap(name);
        Vector2 at = new(-330, 120);
        foreach (
            var effect in new[]
            {
                EffectId.Money,
                EffectId.MoneyCombo,
                EffectId.MoneyTip,
                EffectId.MoneyGems,
                EffectId.MoneySupplies,
                EffectId.RouterHit,
                EffectId.MachineBroke,
                EffectId.MachineFix,
                EffectId.MachineFastDone,
                EffectId.EmpoweredTray,
            }
        )
            EffectsManager.instance.AddEffectWithParameters(
                effect,
                new Parameters().AddInt("money", 12),
                at += new Vector2(70, 0)
            );
        game.Play(.25f);
    }
}
