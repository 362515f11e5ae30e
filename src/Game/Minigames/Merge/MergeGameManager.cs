namespace Kettlorum.Game.Minigames;

/// <summary>
/// The merge game's rules and save. Start reading here. In this game, a pot gives products for tokens, and two of the
/// same kind merge into a better one. Guests order products and pay with hearts, which win prizes. <see
/// cref="MergeGridManager"/> is the board, <see cref="MergeTwoManager"/> handles merging, each <see
/// cref="MergeOrderSlot"/> is a guest, and <see cref="MergeMiniGameWindow"/> contains all of them.
/// </summary>
/// <remarks>
/// Every action of the player takes effect and is saved in the same frame, and is only animated afterwards. So nothing
/// is lost if the game is closed during an animation.
/// </remarks>
public sealed partial class MergeGameManager : OnePerGame<MergeGameManager>
{
    /// <param name="tierId">The tier of the product that the merge has made.</param>
    /// <param name="Weight">
    /// How likely a certain outcome of such a merge is, for example a bubble, compared with the other outcomes.
    /// </param>
    public readonly record struct TierProb(TierId tierId, float Weight);

    readonly Saved<MergeGameSaveData> save = new("&&saveData_minigame_MergeGame&&", new());
    readonly Saved<int> current_version = new("&&saveData_minigame_MergeGame_version&&", -1);

    /// <summary>
    /// For each bubble's ID, the Unix timestamp at which the bubble appeared. This isn't saved, so bubbles don't
    /// survive a restart of the game.
    /// </summary>
    readonly Dictionary<string, int> temp_timer_items = [];

    /// <summary>
    /// True if the player has served a guest, but hasn't seen the parade at the end of the season yet.
    /// </summary>
    readonly Saved<bool> isParadeDue = new("merge_party_due", false);

    bool fisrtLoad = true;

    /// <summary>True during a lesson. The player can then only touch what the lesson points at.</summary>
    public bool TutoActionActive { get; set; }

    internal MergeTable Table { get; } = MergeTable.Read();

    /// <summary>The saved state. Call <see cref="SaveData"/> after changing it.</summary>
    public MergeGameSaveData save_data => save.Value;

    public IReadOnlyList<MiniGameProgressBarRewardDTO> PrizeSlots => Table.prizeSlots;

    public StructConfig.ExchangePacksDTO[] ExchangePacks =>
        Array.ConvertAll(Table.exchangePacks, static pack => pack.Offer);

    /// <summary>
    /// True only when it's read for the first time after the game was started. Even reading it in a debugger counts.
    /// </summary>
    public bool FisrtLoad
    {
        get
        {
            var isFirst = fisrtLoad;
            fisrtLoad = false;
            return isFirst;
        }
    }

    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);
        MiniGameManager.instance.onNewVersion += OnNewVersion;
        MiniGameManager.instance.ProgressRestored += OnProgressRestored;
    }

    protected override void InstanceDestroyed()
    {
        if (!MiniGameManager.Exists)
            return;
        MiniGameManager.instance.onNewVersion -= OnNewVersion;
        MiniGameManager.instance.ProgressRestored -= OnProgressRestored;
    }

    void OnLoadData()
    {
        if (current_version.Value != Table.versionGame)
            ResetGame();
        MergeProductManager.instance.Load();
    }

    void OnNewVersion(MiniGame game)
    {
        if (game != MiniGame.MergeGame)
            return;
        isParadeDue.Value = false; // The parade would be for a party that ended months ago.
        ResetGame();
        MergeProductManager.instance.Load();
    }

    static void OnProgressRestored(MiniGame game)
    {
        if (game == MiniGame.MergeGame)
            MergeProductManager.instance.Load();
    }

    void ResetGame()
    {
        current_version.Value = Table.versionGame;
        save.Value = new() { fixed_orders = [.. Table.fixed_orders], resetTable = true };
        SaveData();
    }

    /// <summary>
    /// Saves all changes to <see cref="save_data"/>, together with everything else that has changed in this frame.
    /// </summary>
    public void SaveData()
    {
        save.Value = save.Value;
        SaveManager.instance.Save(saveCloud: false, "merge game");
    }

    public void UnLockElement(string set_id, string element_id)
    {
        save_data.UnLockElement(set_id, element_id);
        SaveData();
    }

    public int LevelElement(string set_id, string element_id, int default_data) =>
        save_data.LevelElement(set_id, element_id, default_data);

    /// <summary>Counts a served guest. The caller has to save.</summary>
    public void OrderComplete()
    {
        save_data.ordersComplete++;
        isParadeDue.Value = true;
    }

    /// <summary>
    /// Shows the parade once, if the merge game's season has ended since the player served guests. Returns false if
    /// there is nothing to show.
    /// </summary>
    internal bool TryShowParade()
    {
        if (!isParadeDue.Value || MiniGameManager.instance.current_minigame_id == MiniGame.MergeGame)
            return false;
        isParadeDue.Value = false;
        SaveManager.instance.Save(saveCloud: false, "merge party");
        PopupManager.instance.ShowPopup(static root => root.Add(new PopupEndEventMerge()));
        return true;
    }

    public int OrdersAttended() => save_data.ordersComplete;

    public float GetBubbleProb(TierId tierId) => Weight(Table.bubbleItems_prob, tierId);

    public float GetSuppliesProb(TierId tierId) => Weight(Table.suppliesItems_prob, tierId);

    static float Weight(List<TierProb> weights, TierId tier) => weights.Find(row => row.tierId == tier).Weight;

    /// <summary>Records when a bubble appeared. Only the first call for an ID counts.</summary>
    public void RegisterTempTimer(string id, int time) => temp_timer_items.TryAdd(id, time);

    /// <summary>
    /// Returns when a bubble appeared. If that's unknown, returns 0, which makes the bubble burst immediately.
    /// </summary>
    public int GetTempTimer(string id) => temp_timer_items.GetValueOrDefault(id);

    /// <summary>Removes all recorded times, because there's only one bubble at a time.</summary>
    public void RemoveTempTimer() => temp_timer_items.Clear();
}
