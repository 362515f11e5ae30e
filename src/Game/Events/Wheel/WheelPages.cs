namespace Kettlorum.Game.Events;

/// <summary>
/// Screenshots for the developers' picture book: April's carousel at rest, spinning, without pranks, and with a full
/// jar.
/// </summary>
sealed class WheelPages : Pages
{
    public WheelPages()
    {
        Wheel("wheel", static _ => { });
        Wheel("wheel-help", Tap(1, "info"));
        Wheel("wheel-turning", Tap(2, "spin-token"));
        Wheel("wheel-no-pranks", static _ => { }, pranklessSpins: 2);
        Wheel(
            "wheel-prank",
            static game =>
            {
                PopupGlobalEventWelcome2.instance!.bot_window.ShowMessage("tiny_player");
                game.Play(.6f);
            }
        );
        Wheel("wheel-full-jar", Tap(.6f, "preview 1/preview"), jam: 100);
        Wheel(
            "wheel-chances",
            static game =>
            {
                PopupWheelChances.Open();
                game.Play(1);
            }
        );
    }

    void Wheel(string page, Action<TestGame> play, int jam = 37, int pranklessSpins = 0) =>
        Page(
            page,
            static () => EventPages.Map(4),
            StartSeconds,
            game =>
            {
                Open(game, jam, pranklessSpins);
                play(game);
            }
        );

    /// <summary>Opens the carousel from the map of cafes in April.</summary>
    internal static void Open(TestGame game, int jam = 37, int pranklessSpins = 0)
    {
        Chance.Seed(7);
        var wheel = TokenEventManager.instance.GetTokenEvent();
        for (var i = 0; i < jam; i++)
            wheel.AddCurrentPity();
        wheel.AddPranklessSpins(pranklessSpins);
        BalanceManager.instance.AddCurrency(CurrencyId.TokenAF22, 64, "test");
        GlobalEventManager.instance.GetEvent()!.IsWelcomed = true;
        game.PlayUntil(() => game.CanTap("season"), what: "the whale");
        game.Tap("season");
        game.Play(3);
    }
}
