namespace Kettlorum.Game.Day;

/// <summary>
/// What modifiers need during a day, such as the size of a tiny cook, the glow over an oversized dish, and the storm
/// that follows the cook. When a day begins, this class also uses up one day of every modifier that works during a day.
/// </summary>
public sealed partial class ModifiersInGameManager : OnePerScene<ModifiersInGameManager>
{
    /// <summary>The player whose day has these modifiers.</summary>
    public required OmniPlayer omniPlayer;

    /// <summary>The icons of the modifiers, or null if there are none.</summary>
    public ModifiersInGameBar? InGameBar;

    /// <summary>The scale of a cook who has shrunk.</summary>
    public float size_player = .6f;

    /// <summary>The template of the glow over an oversized dish.</summary>
    public Template? radioactive_fx = GlowingDish.Build;

    /// <summary>The template of the storm that follows the cook.</summary>
    public Template storm_fab = StormPrank.Build;

    /// <summary>
    /// What covers the hand that the cook can't use. This is a plaster cast, unless the cafe has a picture of its own.
    /// </summary>
    public Picture fab_cast = Pictures.Get(CafeTable.Of(LevelManager.instance.Stage)?.Hand ?? "interface/season/cast");

    /// <summary>
    /// True once the sound of a breaking machine has been played. If many machines break at the same time, only the
    /// first one is heard.
    /// </summary>
    public bool sound_played;

    internal static void Build(SceneObject root)
    {
        root.Add(
            new ModifiersInGameManager
            {
                omniPlayer = DayKind.Today.Players[0],
                InGameBar = SceneObject.Build<ModifiersInGameBar>("modifiers", ModifiersInGameBar.Build, root),
            }
        );
    }

    protected override void Created() => GenericLogic.onGameRun += OnGameRun;

    /// <summary>
    /// Shows the icons of the day's modifiers. The rules of a challenge are included, but not the modifiers that always
    /// apply in a cafe.
    /// </summary>
    protected override void Started()
    {
        var dayRules = DayKind.Today is { Challenge: null, Rules: var rules } ? rules : [];
        var modifiers = DayModifiers.All.Where(omniPlayer.HasModifier).Except(dayRules).ToList();
        InGameBar?.Active(modifiers.Count > 0);
        modifiers.ForEach(id => InGameBar?.AddIcon(id));
        if (
            modifiers.Contains(ModifierIds.EverybodyServed)
            && Scenes.FindAll<RoomSprite>().FirstOrDefault(static piece => piece.Object.Name == "door") is { } door
        )
            Lock(door);
    }

    /// <summary>Hangs a padlock on the door, because every guest must be served today.</summary>
    static void Lock(RoomSprite door)
    {
        var padlock = door.Object.Picture(Pieces.Kit + "lock", 38, -36, 30).GetRequired<Sprite>();
        padlock.Layer = door.Layer;
        padlock.SortOrder = door.SortOrder + 1;
    }

    protected override void Destroyed() => GenericLogic.onGameRun -= OnGameRun;

    void OnGameRun()
    {
        var used = DayModifiers.All.Except(DayKind.Today.Rules).Where(ConsumeModifier).ToList();
        // Save at once, so that the modifiers are used up even if the player closes the game now.
        if (used.Count > 0)
            SaveManager.instance.Save(saveCloud: false, "pranks");
        if (!omniPlayer.HasModifier(ModifierIds.Balloons))
            return;
        SpawnBalloonBatch(0);
        SpawnBalloonContinuous();
    }

    /// <summary>Uses up one day or one use of a modifier. Returns false if the player doesn't have it.</summary>
    public bool ConsumeModifier(string id)
    {
        if (!omniPlayer.HasModifier(id))
            return false;
        ModifiersManager.instance.ConsumeModifier(id, 1);
        return true;
    }

    public Template GetStorm() => storm_fab;

    /// <summary>Returns the id of the suit for a cook who has turned into a zombie.</summary>
    /// <param name="gender">"boy" or "girl".</param>
    public static string ZombieSuitId(string gender) => $"suit_{gender}_zombie";
}
