namespace Kettlorum.Game.Day;

/// <summary>
/// The loading screen between a map and a day, in both directions. The loading happens while the curtain is closed.
/// <see cref="Enter"/> and <see cref="Leave"/> lead here, after setting where the player goes. On the way into a day,
/// it hands out the gifts of the day and prepares all players.
/// </summary>
public sealed class ScreenGameLoader : Component
{
    public enum Destination
    {
        Single,
        AI,
        VS,
        AI_Endless,
        RTF,
        Decoration,
        Foodtruck,
    }

    sealed class Ticket
    {
        public bool Unload;
        public bool MiniGame;
        public bool InGame;
    }

    static readonly PerGame<Ticket> ticket = new(static () => new());

    /// <summary>True if the player is leaving a day, not entering one.</summary>
    public static bool FLAG_UNLOAD
    {
        get => ticket.Value.Unload;
        set => ticket.Value.Unload = value;
    }

    /// <summary>True if the coffee game comes before the day.</summary>
    public static bool FLAG_MINIGAME
    {
        get => ticket.Value.MiniGame;
        set => ticket.Value.MiniGame = value;
    }

    /// <summary>True while the player is in a day, or on the way into one.</summary>
    public static bool IN_GAME
    {
        get => ticket.Value.InGame;
        private set => ticket.Value.InGame = value;
    }

    /// <summary>The kind of the day, see <see cref="DayKind"/>.</summary>
    public static Destination destination
    {
        get => DayKind.Today.Destination;
        set => DayKind.Today = DayKind.Of(value);
    }

    /// <summary>Takes the player into a day of the given kind.</summary>
    public static void Enter(Destination day)
    {
        destination = day;
        GameManager.instance.GotoScene("GameLoader");
    }

    /// <summary>Takes the player out of the day.</summary>
    public static void Leave()
    {
        FLAG_UNLOAD = true;
        GameManager.instance.GotoScene("GameLoader");
    }

    public IReadOnlyList<OmniPlayer> omni_players_single => DayKind.Of(Destination.Single).Players;
    public IReadOnlyList<OmniPlayer> omni_players_vs => DayKind.Of(Destination.VS).Players;
    public IReadOnlyList<OmniPlayer> omni_players_ai => DayKind.Of(Destination.AI).Players;
    public IReadOnlyList<OmniPlayer> omni_players_ai_endless => DayKind.Of(Destination.AI_Endless).Players;

    /// <summary>The players of the coming day.</summary>
    public IReadOnlyList<OmniPlayer> omni_players => DayKind.Today.Players;

    /// <summary>The names of the messages, such as "ready", that still have to be drawn into pictures.</summary>
    readonly Queue<string> messages = [];
    bool messagesReady;

    protected override void Started()
    {
        IN_GAME = !FLAG_UNLOAD;
        FLAG_UNLOAD = false;
        StartRoutine(IN_GAME ? ILoad() : IUnload());
        AddressableSuitsManager.instance.Unload();
    }

    IEnumerator<object?> ILoad()
    {
        yield return PopupManager.instance.Preload(PopupManager.PreloadSet.Game);
        var isUnloaded = false;
        MiniGameManager.instance.UnloadAsset(() => isUnloaded = true);
        yield return Wait.Until(() => isUnloaded);
        yield return IClean();
        yield return IProcessBranches();
        PrepareMessages();
        yield return Wait.Until(() => messagesReady);
        if (omni_players.Count > 1)
            foreach (var player in omni_players)
                SelfieProfile.instance.TakeSelfie(player.spot_suffix, player, persist: true);
        var isMiniGame = FLAG_MINIGAME;
        FLAG_MINIGAME = false;
        GameManager.instance.GotoScene(isMiniGame ? "MinigameCoffee" : DayKind.Today.Scene);
    }

    /// <summary>Clears all pools, because the next scene doesn't need the objects in them.</summary>
    static IEnumerator<object?> IClean()
    {
        Pool.ClearAll();
        yield return null;
    }

    /// <summary>Hands out the gifts of the day, then prepares every player.</summary>
    IEnumerator<object?> IProcessBranches()
    {
        if (DayKind.Today.IsWorkingDay)
        {
            SpotManager.instance.EvalPreviousGifts();
            ProductManager.instance.EvalPreviousGifts();
            SpotManager.instance.EvalDefaultRecipes();
            SpotManager.instance.EvalGift();
            ProductManager.instance.EvalGift();
        }
        GlobalBuffManager.instance.RemoveAll();
        foreach (var player in omni_players.Reverse())
            Prepare(player);
        yield return null;
    }

    /// <summary>Prepares a player for the day: random numbers, skills and recipes.</summary>
    static void Prepare(OmniPlayer player)
    {
        var stage = LevelManager.instance.Stage;
        player.PrepareData();
        SkillManager.instance.SetBuffs(stage, player);
        if (DayKind.Today is { IsAlone: true, IsWorkingDay: true })
            SpotManager.instance.SetBuff(stage, "Warranty", player);
        ProductChartManager.instance.CreateBranches(player);
    }

    public void PrepareMessages()
    {
        foreach (var message in new[] { "complete", "bad", "rule-broken", "ready", "go", "take-order" })
            messages.Enqueue(message);
        if (FLAG_MINIGAME)
            foreach (var message in new[] { "level-bonus", "bonus-complete" })
                messages.Enqueue(message);
        if (GiftMessage() is { } gift)
            messages.Enqueue(gift);
        Load();
    }

    /// <summary>The message that announces the gift of the day, or null if there is none.</summary>
    static string? GiftMessage()
    {
        var (spot, product) = DayGift.OfToday;
        if (spot is not ("" or "MacNone"))
            return "you-have-a-gift";
        if (product is "" or "None")
            return null;
        return DayKind.Today.RecipeMessage;
    }

    /// <summary>Loads the next message. The one after it follows in <see cref="OnLoad"/>.</summary>
    public void Load() => BitmapFactory.instance.Load(messages.Dequeue(), OnLoad);

    public void OnLoad()
    {
        if (messages.Count > 0)
            Load();
        else
            messagesReady = true;
    }

    static IEnumerator<object?> IUnload()
    {
        yield return null;
        yield return PopupManager.instance.Preload(PopupManager.PreloadSet.LevelMap);
        yield return IClean();
        AdsManager.instance.RequestInterstitialManually();
        if (DayKind.Today.LoadForSceneAfter() is { } loading)
            yield return loading;
        GameManager.instance.GotoScene(DayKind.Today.SceneAfter);
    }
}
