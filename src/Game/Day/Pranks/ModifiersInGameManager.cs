namespace Kettlorum.Game.Day;

/// <summary>
/// What pranks and presents do within a day: how small a small cook is, what shines over a giant dish, who follows whom. A day that has begun
/// uses up one of each that works in it.
/// </summary>
public sealed partial class ModifiersInGameManager : OnePerScene<ModifiersInGameManager>
{
    /// <summary>The player whose day has these pranks.</summary>
    public required OmniPlayer omniPlayer;

    /// <summary>The signs of the pranks. Null where there are none.</summary>
    public ModifiersInGameBar? InGameBar;

    /// <summary>The size of a cook who has shrunk.</summary>
    public float size_player = .6f;

    /// <summary>What is seen over a dish that has grown.</summary>
    public Template? radioactive_fx = GlowingDish.Build;

    /// <summary>Follows the cook.</summary>
    public Template storm_fab = StormPrank.Build;

    /// <summary>What the cook has in the hand that he cannot use, or around it.</summary>
    public Picture fab_cast = Pictures.Get(CafeTable.Of(LevelManager.instance.Stage)?.Hand ?? "interface/season/cast");

    /// <summary>The first of many machines that broke at once was heard.</summary>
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

    /// <summary>A road tells its rules, a house has customs.</summary>
    protected override void Started()
    {
        var customs = DayKind.Today is { Challenge: null, Rules: var rules } ? rules : [];
        var mine = DayPranks.All.Where(omniPlayer.HasModifier).Except(customs).ToList();
        InGameBar?.Active(mine.Count > 0);
        mine.ForEach(id => InGameBar?.AddIcon(id));
        if (
            mine.Contains(DayRules.EverybodyServed)
            && Scenes.FindAll<RoomSprite>().FirstOrDefault(static piece => piece.Object.Name == "door") is { } door
        )
            Lock(door);
    }

    /// <summary>Nobody may leave today before he has eaten.</summary>
    static void Lock(RoomSprite door)
    {
        var padlock = door.Object.Picture(Pieces.Kit + "lock", 38, -36, 30).Need<Sprite>();
        padlock.Layer = door.Layer;
        padlock.SortOrder = door.SortOrder + 1;
    }

    protected override void Destroyed() => GenericLogic.onGameRun -= OnGameRun;

    void OnGameRun()
    {
        var used = DayPranks.All.Except(DayKind.Today.Rules).Where(ConsumeModifier).ToList();
        // Whoever closes the game now has begun the day all the same.
        if (used.Count > 0)
            SaveManager.instance.Save(saveCloud: false, "pranks");
        if (!omniPlayer.HasModifier(DayRules.Balloons))
            return;
        SpawnBalloonBatch(0);
        SpawnBalloonContinuous();
    }

    /// <summary>Uses one up. False when the cook has none of it.</summary>
    public bool ConsumeModifier(string id)
    {
        if (!omniPlayer.HasModifier(id))
            return false;
        ModifiersManager.instance.ConsumeModifier(id, 1);
        return true;
    }

    public Template GetStorm() => storm_fab;

    /// <summary>The clothes of a cook who has turned into a zombie.</summary>
    /// <param name="gender">"boy" or "girl".</param>
    public static string ZombieSuitId(string gender) => $"suit_{gender}_zombie";
}
