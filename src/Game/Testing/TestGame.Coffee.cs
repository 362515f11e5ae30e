namespace Kettlorum.Game.Testing;

/// <summary>Plays the bonus game that comes before some days.</summary>
public partial class TestGame
{
    /// <summary>The chip of the coffee game that can be dropped or is falling, or null if there is none.</summary>
    public static CoffeeChip? Chip =>
        (GenericLogic.Current as MGCoffeeLogic)?.coffee_reel.coffee is { IsDestroyed: false } chip ? chip : null;

    /// <summary>Waits until a chip of the coffee game can be dropped, and drops it at this x position.</summary>
    public void ReleaseChip(float x)
    {
        PlayUntil(static () => Chip is { IsRelease: false } && GenericLogic.instance.IsRunning, what: "a chip to drop");
        Tap(new Vector2(x, 0));
    }

    /// <summary>
    /// Drops a chip of the coffee game at this x position, and waits until it has landed in one of the coffee mills.
    /// </summary>
    public void DropChip(float x)
    {
        ReleaseChip(x);
        var chip = Chip;
        PlayUntil(() => Chip != chip, atMost: 20, what: "the chip in a mill");
    }

    static bool CanDecline => Sees<PopupRewardMoreLives>();

    /// <summary>Plays the whole bonus game, and declines the advert that would bring more chips.</summary>
    public void DropAllChips()
    {
        PlayUntil(static () => IsIn("MinigameCoffee"), what: "the board of the bonus game");
        var chips = (int)GenericLogic.instance.FindTracker("lives")!.target;
        for (var i = 0; i < chips; i++)
            DropChip(-200 + 160 * i);
        PlayUntil(static () => !IsIn("MinigameCoffee") || CanDecline, what: "the end of the bonus game");
        if (CanDecline)
            Tap("no");
    }
}
