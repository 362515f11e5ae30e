using static Kettlorum.Game.ScreenGameLoader;

namespace Kettlorum.Game;

/// <summary>
/// A kind of day: the cafe's own, a duel, the fame road, the truck. Whatever differs between them is asked of <see cref="Today"/> and
/// answered in one file a kind, beside this one. What a kind leaves open is as on the cafe's own days.
/// </summary>
/// <remarks>It remembers nothing: days, targets and scores stay with those who save them.</remarks>
abstract class DayKind
{
    internal static IReadOnlyList<DayKind> All { get; } =
        [new CafeDay(), new BotDuel(), new RecordedDuel(), new EndlessPractice(), new FameDay(), new Decorating(), new TruckDay()];

    static readonly PerGame<DayKind> today = new(static () => Of(Destination.Single));

    /// <summary>What the player is in, goes to or comes from. On a map, what he could begin there.</summary>
    internal static DayKind Today { get => today.Value; set => today.Value = value; }

    /// <summary>The kind whose scene is shown. Null on maps, and wherever else nobody works.</summary>
    internal static DayKind? Playing => All.FirstOrDefault(static kind => kind.Scene == Scenes.Current.Name);

    internal static DayKind Of(Destination destination) => All.First(kind => kind.Destination == destination);

    /// <summary>By this name it is asked for.</summary>
    internal abstract Destination Destination { get; }

    // The way there and back.

    /// <summary>Where the player is while he plays it.</summary>
    internal virtual StageId Stage => LevelManager.instance.Stage;

    /// <summary>Null when the player may go there.</summary>
    internal virtual string? WhyClosed => Cafe is null ? "Can't Open LevelMap, because Stage is NUll" : null;

    /// <summary>Tunes the days anew. False when they cannot be read.</summary>
    internal virtual bool RefreshDays() => Cafe?.RefreshLevels() == true;

    internal abstract string Scene { get; }

    /// <summary>Puts the scene together. Null while this kind is closed.</summary>
    internal virtual Template? Build => null;

    /// <summary>Where days are chosen, or their result is shown.</summary>
    internal virtual string SceneAfter => "LevelMap";

    /// <summary>What must be known in the scene after it.</summary>
    internal virtual IEnumerator<object?>? FetchNews() => null;

    // Who plays.

    /// <summary>The human comes first.</summary>
    internal virtual IReadOnlyList<OmniPlayer> Players => [OmniPlayer.Human];

    /// <summary>Nobody minds when the human stops the time.</summary>
    internal virtual bool IsAlone => true;

    /// <summary>The cafe opens. Else the player only looks round in it.</summary>
    internal virtual bool IsWorkingDay => true;

    /// <summary>The player takes his power-ups along.</summary>
    internal virtual bool HasPowerUps => Cafe is { coffeMode: CoffeMode.SpecialWithPowerUps };

    // Which day it is, and what it brings.

    /// <summary>The cafe that the player is in. Null on the truck.</summary>
    protected static LevelManager.StageDTO? Cafe => LevelManager.instance.GetStage();

    /// <summary>Its number on the road that it belongs to.</summary>
    internal virtual int Day => Cafe?.Day ?? 1;

    /// <summary>By the number of the day. Day 0 is never played.</summary>
    internal virtual IEnumerable<DayGift> Gifts => Cafe?.level_data.levels.Select(GiftOf) ?? [];

    internal virtual DayGift Gift => Cafe?.GetLevel(-1) is { } day ? GiftOf(day) : DayGift.Nothing;

    static DayGift GiftOf(LevelData.LevelDTO day) => new(day.gift_spot, day.gift_product);

    // Guests.

    /// <summary>How many come to this player, and how they are.</summary>
    internal virtual LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => GuestsOfLevel(player);

    protected static LevelData.LevelGameplayConfigDTO GuestsOfLevel(OmniPlayer player) =>
        (player.GetLevel() ?? throw new InvalidOperationException("There is no day to play.")).GetLevelGameplayConfigDTO();

    /// <summary>Guests order the same whenever the player tries this day again. Null where they do not.</summary>
    internal virtual int? MenuSeed => null;

    // What the day asks for, and what it is worth.

    /// <summary>The sum, the chain and the rules of a day that knows no stars. Null for one that does.</summary>
    internal virtual RTFLevelData.RTFLevelDTO? Challenge => null;

    internal IReadOnlyList<string> Rules => Challenge?.GetRules() ?? [];

    /// <summary>Sums of money, the lowest first: one for each star, or the challenge's.</summary>
    internal int[] Targets =>
        Challenge is { } challenge ? [challenge.t_coins] : [.. Cafe?.GetLevel(-1)?.GetTargets().Select(static target => target.target_score) ?? []];

    /// <summary>What machines cost here.</summary>
    internal virtual CurrencyId Coins => CurrencyId.Coins;

    /// <summary>When time runs out, what still lies on the desks is the player's.</summary>
    internal virtual bool PaysLeftovers => false;

    // What is kept.

    /// <summary>Every tap is written down, so that others can play against it.</summary>
    internal virtual bool IsRecorded => false;

    /// <summary>The human's day is over: keeps what others will see of it.</summary>
    internal virtual void Keep(OmniPlayer human, StageId cafe) { }

    /// <summary>Heard while the day runs.</summary>
    internal virtual string Music => MusicOf(StageId.Xmas, StageId.Xmas20, StageId.XMAS21, StageId.XMAS22, StageId.XMAS23, StageId.XMAS24);

    /// <param name="christmas">The cafes where it is Christmas.</param>
    protected static string MusicOf(params ReadOnlySpan<StageId> christmas) => christmas.Contains(LevelManager.instance.Stage) ? "xmas-game" : "game";
}
