using static Kettlorum.Game.Day.ScreenGameLoader;

namespace Kettlorum.Game.Day;

/// <summary>
/// A kind of day: one in a cafe, a duel, the fame road or the truck. Code that works for all of them uses
/// <see cref="Today"/> to get everything that differs. Each kind has a subclass in the folder that it belongs to, which
/// only overrides what is special about it. This file contains how the player gets to the day and who plays.
/// DayKind.Terms.cs adds the guests, gifts and targets, DayKind.Result.cs adds what is earned and saved, and
/// DayKind.All.cs lists the kinds.
/// </summary>
/// <remarks>
/// A kind of day has no state of its own. Days, targets and scores belong to the classes that save them.
/// </remarks>
abstract partial class DayKind
{
    static readonly PerGame<DayKind> today = new(static () => Of(Destination.Single));

    /// <summary>
    /// The kind of day that the player is playing, is about to play, or has just played. On a map, the kind that can be
    /// started there.
    /// </summary>
    internal static DayKind Today
    {
        get => today.Value;
        set => today.Value = value;
    }

    /// <summary>The kind of the day that the player is working in. Null on maps and in other scenes.</summary>
    internal static DayKind? Playing => FindByScene(Scenes.Current);

    internal static DayKind? FindByScene(Scene scene) => All.FirstOrDefault(kind => kind.Scene == scene.Name);

    internal static DayKind Of(Destination destination) => All.First(kind => kind.Destination == destination);

    internal static IEnumerable<string> SceneNames => All.Select(static kind => kind.Scene);

    /// <summary>The value by which other code selects this kind of day.</summary>
    internal abstract Destination Destination { get; }

    internal abstract string Scene { get; }

    /// <summary>The template of the scene. Null while this kind of day isn't available.</summary>
    internal virtual Template? Build => null;

    /// <summary>Creates the logic of a day that one player plays alone.</summary>
    internal virtual GameLogicExtraTime MakeLogic() => new GameLogic();

    /// <summary>The scene after the day, in which the player sees the result or chooses the next day.</summary>
    internal virtual string SceneAfter => "LevelMap";

    /// <summary>Loads the data from the server that <see cref="SceneAfter"/> needs. Null if it needs none.</summary>
    internal virtual IEnumerator<object?>? LoadForSceneAfter() => null;

    /// <summary>The cafe where the day is played, or the truck.</summary>
    internal virtual StageId Stage => LevelManager.instance.Stage;

    /// <summary>The current cafe. Null on the truck, and while the player isn't in a cafe.</summary>
    protected static LevelManager.StageDTO? Cafe => LevelManager.instance.GetStage();

    /// <summary>The reason why the player can't enter this kind of day, or null if they can.</summary>
    internal virtual string? WhyClosed => Cafe is null ? "Can't Open LevelMap, because Stage is NUll" : null;

    /// <summary>Updates the settings of the days. Returns false if they can't be read.</summary>
    internal virtual bool RefreshDays() => Cafe?.RefreshLevels() == true;

    /// <summary>Everybody who plays. The human player comes first.</summary>
    internal virtual IReadOnlyList<OmniPlayer> Players => [OmniPlayer.Human];

    /// <summary>True if the player plays alone, so that a pause doesn't affect anybody else.</summary>
    internal virtual bool IsAlone => true;

    /// <summary>True if the cafe opens for guests. False if the player only looks around in it.</summary>
    internal virtual bool IsWorkingDay => true;

    /// <summary>True if the cafe also shows the decorations that the player doesn't have yet.</summary>
    internal virtual bool ShowsDecorationsToCome => false;
}
