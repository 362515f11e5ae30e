namespace Kettlorum.Game;

/// <summary>The four helpers at work.</summary>
sealed class PowerUpPages : Pages
{
    public PowerUpPages()
    {
        Page("power-drone", static () => Open(), play: static game => Use(game, "deus_ex_machina", 1.2f));
        Page("power-bomb", static () => Open(), play: static game => Use(game, "happy_bomb", 1.05f));
        Page("power-freeze", static () => Open(), play: static game => Use(game, "combo_freeze", 1.5f));
        Page("power-fast", static () => Open(), play: static game => Use(game, "fast_forward", 1.5f));
    }

    static void Open(int day = 25)
    {
        TestCafe.Reach(StageId.Usa, day);
        HudBalanceMesh.instance.Init();
        Scenes.Load("GameLoader");
    }

    /// <summary>Three guests sit at the desks; two have ordered.</summary>
    static void Use(TestGame game, string kind, float seconds)
    {
        Take(game, kind);
        game.PlayUntil(static () => Scenes.FindAll<CustomerConsumer>().Count(static guest => guest.TakeOrder is { CanTakeOrder: true }) > 2, 60, "three guests");
        foreach (var guest in Scenes.FindAll<CustomerConsumer>().Where(static guest => guest.TakeOrder is { CanTakeOrder: true }).Take(2).ToList()) guest.TakeOrder!.AutoTakeOrder();
        for (var i = 0; i < 3; i++) GenericLogic.instance.ChainCombo(ComboId.AttendCustomer, default);
        game.Play(1);
        ((ManualPowerUp)PowerUpIngameManager.instance!.GetPowerUpLogics(OmniPlayer.Human)[0]!).Activate();
        game.Play(seconds);
    }

    static void Take(TestGame game, string kind)
    {
        PowerUpManager.instance.SetSelection(0, kind);
        game.AwaitDay();
        GameModeManager.instance.PowerUpInGameManager.Active = true;
        game.Play(.5f);
    }
}
