namespace Kettlorum.Game.Machines;

/// <summary>An attraction that only differs from others in its durations and its sound.</summary>
/// <param name="seconds">How long a guest plays.</param>
/// <param name="sound">The sound while a guest plays, or null if the attraction is silent.</param>
/// <param name="wait">Seconds between the guest's arrival and the start of play.</param>
/// <param name="isOpenToCook">If true, the cook can play, too.</param>
public abstract class PlainArcade(float seconds, ArcadeSound? sound = null, float wait = 0, bool isOpenToCook = false)
    : Arcade
{
    protected override float PlaySeconds => seconds;
    protected override ArcadeSound? Sound => sound;
    protected override float SecondsBeforePlay => wait;
    protected override bool IsOpenToCook => isOpenToCook;
}

// There's a class for each attraction, because the tables in content/cafes refer to attractions by the names of their
// classes.
public sealed class ArcadeLlamaPeru() : PlainArcade(5, new("arcade-llama"));

public sealed class ArcadeSapoPeru() : PlainArcade(5, new("arcade-sapo"));

public sealed class ArcadeFulbitoRussia() : PlainArcade(3.7f, new("arcade-fulbito", Loops: true));

public sealed class ArcadeSlotsRussia() : PlainArcade(6.3f, new("arcade-slots"));

public sealed class ArcadeBedThailand() : PlainArcade(9.7f, new("arcade-massage", Loops: true));

public sealed class ArcadeChairThailand() : PlainArcade(4.7f, new("arcade-massage", Loops: true));

public sealed class ArcadeBoxerUsa() : PlainArcade(6.5f);

public sealed class ArcadeRacingUsa() : PlainArcade(5.5f);

public sealed class ArcadeLoveLettersVal()
    : PlainArcade(4.45f, new("arcade-padlock", After: 1.73f, Stops: false), isOpenToCook: true);

public sealed class ArcadeSkyLanternVal()
    : PlainArcade(7.3f, new("arcade-wind", After: .55f, Stops: false), isOpenToCook: true);

public sealed class ArcadeScooterVegan() : PlainArcade(5.7f, new("arcade-scooter"));

public sealed class ArcadeStandVegan() : PlainArcade(3, new("cupcaker-grab"));

public sealed class ArcadeMascotxmas23() : PlainArcade(2.75f, new("arcade-xmas-magical", Volume: .4f));

public sealed class ArcadeSouvenirxmas23() : PlainArcade(3.3f, new("cupcaker-grab"));

public sealed class Arcade_Customer() : PlainArcade(5, isOpenToCook: true);

public sealed class ArcadeHockeyBra() : PlainArcade(5.19f, new("arcade-futbol-player", Loops: true));

public sealed class ArcadeDanceUk() : PlainArcade(2.2f, new("arcade-dancing", Loops: true));

public sealed class ArcadePcUk() : PlainArcade(3, new("arcade-pc", Loops: true));

public sealed class ArcadeCandyFra() : PlainArcade(4.5f, new("arcade-sweets"));

public sealed class ArcadePingpongFra() : PlainArcade(2.7f, new("arcade-ping-pong"));

public sealed class ArcadeArcadeHw() : PlainArcade(5, new("arcade-pinball", Loops: true));

public sealed class ArcadeShipHw() : PlainArcade(5, new("arcade-claw"));

public sealed class ArcadeHammerHall23() : PlainArcade(3.1f, new("arcade-hammer", Volume: .6f));

public sealed class ArcadeJugglerHall23() : PlainArcade(5.1f, new("arcade-juggler", Volume: .5f));

public sealed class ArcadeArcadeInd() : PlainArcade(10, new("arcade-pinball", Loops: true));

public sealed class ArcadeBilliardsInd() : PlainArcade(7, new("arcade-billiards", Stops: false));

public sealed class ArcadeDeliveryItaly() : PlainArcade(3.5f, new("arcade-scooter"));

public sealed class ArcadeTableItaly() : PlainArcade(5, new("arcade-dominoes"));

public sealed class ArcadeGachaJap() : PlainArcade(4.7f, new("arcade-vending", Stops: false), wait: 1);

public sealed class ArcadeTaikoJap() : PlainArcade(6.5f, new("arcade-taiko", Stops: false), wait: 1);

public sealed class ArcadeCatKorea() : PlainArcade(7, new("arcade-cat"));

public sealed class ArcadePhotoKorea() : PlainArcade(3, new("ui-camera", After: 1.2f));

public sealed class ArcadeDartsMexico() : PlainArcade(5, new("arcade-darts"));

public sealed class ArcadeLuchaLibreMexico() : PlainArcade(6, new("arcade-arcade", Loops: true));
