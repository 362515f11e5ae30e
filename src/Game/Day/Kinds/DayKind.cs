using static Kettlorum.Game.Day.ScreenGameLoader;

namespace Kettlorum.Game.Day;

/// <summary>
/// A kind of day: the cafe's own, a duel, the fame road, the truck. Whatever differs between them is asked of <see cref="Today"/> and
/// answered in one file a kind, which lies in the folder that it belongs to and says only what is special about it. Here is the way there and who plays, in
/// DayKind.Terms.cs what the day is like, in DayKind.Result.cs what it leaves behind, and in DayKind.All.cs which kinds there are.
/// </summary>
/// <remarks>It remembers nothing: days, targets and scores stay with those who save them.</remarks>
abstract partial class DayKind
{
    static readonly PerGame<DayKind> today = new(static () => Of(Destination.Single));

    /// <summary>What the player is in, goes to or comes from. On a map, what he could begin there.</summary>
    internal static DayKind Today
    {
        get => today.Value;
        set => today.Value = value;
    }

    /// <summary>What the player is working in. Null on maps and wherever else nobody works.</summary>
    internal static DayKind? Playing => In(Scenes.Current);

    internal static DayKind? In(Scene scene) => All.FirstOrDefault(kind => kind.Scene == scene.Name);

    internal static DayKind Of(Destination destination) => All.First(kind => kind.Destination == destination);

    internal static IEnumerable<string> SceneNames => All.Select(static kind => kind.Scene);

    /// <summary>The name by which others ask for it.</summary>
    internal abstract Destination Destination { get; }

    internal abstract string Scene { get; }

    /// <summary>Puts the scene together. Null while this kind is closed.</summary>
    internal virtual Template? Build => null;

    /// <summary>Runs a day that one player plays alone.</summary>
    internal virtual GameLogicExtraTime MakeLogic() => new GameLogic();

    /// <summary>The scene in which the next day is chosen, or the result of this one shown.</summary>
    internal virtual string SceneAfter => "LevelMap";

    /// <summary>What must be known there.</summary>
    internal virtual IEnumerator<object?>? FetchNews() => null;

    /// <summary>The cafe that it is played in, or the truck.</summary>
    internal virtual StageId Stage => LevelManager.instance.Stage;

    /// <summary>Null on the truck, and where the player is in no cafe.</summary>
    protected static LevelManager.StageDTO? Cafe => LevelManager.instance.GetStage();

    /// <summary>Null when the player may go there.</summary>
    internal virtual string? WhyClosed => Cafe is null ? "Can't Open LevelMap, because Stage is NUll" : null;

    /// <summary>Tunes the days anew. False when they cannot be read.</summary>
    internal virtual bool RefreshDays() => Cafe?.RefreshLevels() == true;

    /// <summary>The human comes first.</summary>
    internal virtual IReadOnlyList<OmniPlayer> Players => [OmniPlayer.Human];

    /// <summary>Nobody minds when the human stops the time.</summary>
    internal virtual bool IsAlone => true;

    /// <summary>The cafe opens. Else the player only looks round in it.</summary>
    internal virtual bool IsWorkingDay => true;

    /// <summary>The player sees what he could make more beautiful.</summary>
    internal virtual bool ShowsDecorationsToCome => false;
}
