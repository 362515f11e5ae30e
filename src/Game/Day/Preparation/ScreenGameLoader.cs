namespace Kettlorum.Game.Day;

/// <summary>
/// Between a map and a day, both ways, behind the closed curtain. Whoever sends the player here says first where he goes. On the way in,
/// the day's gifts are handed out and everybody who plays is made ready.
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

    /// <summary>The way leads out of a day, not into one.</summary>
    public static bool FLAG_UNLOAD
    {
        get => ticket.Value.Unload;
        set => ticket.Value.Unload = value;
    }

    /// <summary>The coffee game comes first.</summary>
    public static bool FLAG_MINIGAME
    {
        get => ticket.Value.MiniGame;
        set => ticket.Value.MiniGame = value;
    }

    /// <summary>The player is in a day, or on the way into one.</summary>
    public static bool IN_GAME
    {
        get => ticket.Value.InGame;
        private set => ticket.Value.InGame = value;
    }

    /// <summary>What kind of day: see <see cref="DayKind"/>.</summary>
    public static Destination destination
    {
        get => DayKind.Today.Destination;
        set => DayKind.Today = DayKind.Of(value);
    }

    /// <summary>Takes the player into a day of this kind.</summary>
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

    /// <summary>Who plays this time.</summary>
    public IReadOnlyList<OmniPlayer> omni_players => DayKind.Today.Players;

    /// <summary>What will flash over the level, still to be prepared.</summary>
    readonly Queue<string> messages = [];
    bool messagesReady;

    protected override void Started()
    {
        IN_GAME = !FLAG_UNLOAD;
        FLAG_UNLOAD = false;
        Run(IN_GAME ? ILoad() : IUnload());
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

    /// <summary>What the last scene kept for later is not needed in the next.</summary>
    static IEnumerator<object?> IClean()
    {
        Pool.ClearAll();
        yield return null;
    }

    /// <summary>Hands out the day's gifts, then makes every player ready.</summary>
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

    /// <summary>Makes a player ready: his luck, his skills, his recipes.</summary>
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

    /// <summary>Null on a day without a gift.</summary>
    static string? GiftMessage()
    {
        var (spot, product) = DayGift.OfToday;
        if (spot is not ("" or "MacNone"))
            return "you-have-a-gift";
        if (product is "" or "None")
            return null;
        return DayKind.Today.RecipeMessage;
    }

    /// <summary>One after the other.</summary>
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
        if (DayKind.Today.FetchNews() is { } news)
            yield return news;
        GameManager.instance.GotoScene(DayKind.Today.SceneAfter);
    }
}
