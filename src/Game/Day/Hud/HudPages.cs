namespace Kettlorum.Game.Day;

/// <summary>
/// Picture book pages (screenshots for visual checks) of the HUD in the diner: in the middle of a day, in its last
/// seconds, and with each message.
/// </summary>
sealed class HudPages : Pages
{
    public HudPages()
    {
        Page("hud", static () => Open(day: 12), seconds: .1f, play: Rush);
        Page(
            "hud-last-seconds",
            static () => Open(day: 12),
            seconds: .1f,
            play: static game =>
            {
                var hud = HudManager.instance;
                hud.SetMoney(1200);
                hud.CrisisStart(0, 12);
                hud.UpdateTime(9, .9f);
                hud.UpdateCustomers(3);
                game.Play(1);
            }
        );
        foreach (var message in new[] { "ready", "go", "complete", "bad", "rule-broken", "fast-level" })
            Page($"hud-{message}", static () => Open(day: 12), seconds: .1f, play: game => Say(game, message, 1));
        Page(
            "hud-gift-dish",
            static () => Open(day: 13),
            seconds: .1f,
            play: static game => Say(game, "gift-recipe", 5)
        );
        Page(
            "hud-gift-machine",
            static () => Open(day: 26),
            seconds: .1f,
            play: static game => Say(game, "gift-recipe", 5)
        );
        Page(
            "money-flies",
            static () =>
            {
                Opening.Begin();
                Scenes.Load("StageMap");
            },
            seconds: .5f,
            play: Fly
        );
    }

    static void Open(int day)
    {
        TestCafe
            .Open(StageId.Usa, 2, () => LevelManager.instance.GetStage()!.Day = day)
            .SetTrackTarget("attend-customers", 18);
        ProductChartManager.instance.CreateBranches(OmniPlayer.Human);
        SceneObject.Build("hud", LevelHud.Build);
    }

    static void Rush(TestGame game)
    {
        var hud = HudManager.instance;
        hud.SetMoney(DayTargets.Current()[1] - 20);
        hud.UpdateTime(84, .4f);
        hud.UpdateCustomers(7);
        for (var guests = 1; guests <= 3; guests++)
            hud.UpdateCombo(guests, default);
        hud.UpdateComboTime(.35f);
        game.Play(1);
    }

    /// <summary>
    /// Loads the text of a message, as the loading screen of a level does, and then shows the message.
    /// </summary>
    static void Say(TestGame game, string message, float seconds)
    {
        Rush(game);
        SceneObject.Build("words", static root => root.Add(new TextCache()));
        foreach (var name in new[] { message, "new-recipe", "you-have-a-gift" })
        {
            var isLoaded = false;
            BitmapFactory.instance.Load(name, () => isLoaded = true);
            game.PlayUntil(() => isLoaded);
        }
        HudManager.instance.ShowMessage(message);
        game.Play(seconds);
    }

    static void Fly(TestGame game)
    {
        // The first tick fills up the player's supplies, and no loaded scene has triggered that tick yet.
        RefillManager.instance.OnRealTick();
        HudBalanceMesh.instance.Init();
        game.Play(.1f);
        ParticleRewardManager.instance.Emit(
            CurrencyId.Coins,
            25,
            new(-200, -100),
            TrackingAnalManager.SOURCE_PLAY_SCORE,
            pay: true
        );
        ParticleRewardManager.instance.Emit(
            CurrencyId.Nails,
            3,
            new(100, -150),
            TrackingAnalManager.SOURCE_PLAY_SCORE,
            pay: true
        );
        game.Play(.8f);
        EffectsManager.instance.Chachin(new(-420, -60), [new(CurrencyId.Gems, 12)]);
        game.Play(.3f);
    }
}
