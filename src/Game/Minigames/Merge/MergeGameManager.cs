namespace Kettlorum.Game.Minigames;

/// <summary>
/// Begin here. In the merge game a pot brings things for tokens, two alike become something better, guests ask for what has become of them, and
/// their hearts win prizes. This remembers all of it. The board is <see cref="MergeGridManager"/>, what becomes of two things decides
/// <see cref="MergeTwoManager"/>, guests are <see cref="MergeOrderSlot"/>s, and all of it stands in a <see cref="MergeMiniGameWindow"/>.
/// </summary>
/// <remarks>
/// Whatever the player does is done, and saved, in the frame in which he does it; things that fly and hearts that rise only show it. So the game may
/// end at any moment, and is found as it was.
/// </remarks>
public sealed partial class MergeGameManager : OnePerGame<MergeGameManager>
{
    /// <param name="tierId">Of what was made.</param>
    /// <param name="Weight">Beside the other things that may happen.</param>
    public readonly record struct TierProb(TierId tierId, float Weight);

    readonly Saved<MergeGameSaveData> save = new("&&saveData_minigame_MergeGame&&", new());
    readonly Saved<int> current_version = new("&&saveData_minigame_MergeGame_version&&", -1);

    /// <summary>Since when bubbles float, in seconds since 1970. They burst when the game ends.</summary>
    readonly Dictionary<string, int> temp_timer_items = [];

    /// <summary>The player was there, and has not yet seen the grandest things ride past.</summary>
    readonly Saved<bool> isPartyDue = new("merge_party_due", false);

    bool fisrtLoad = true;

    /// <summary>A lesson is given: only what it points at can be touched.</summary>
    public bool TutoActionActive { get; set; }

    internal MergeTable Table { get; } = MergeTable.Read();

    /// <summary>Change it, and then say <see cref="SaveData"/>.</summary>
    public MergeGameSaveData save_data => save.Value;

    public IReadOnlyList<MiniGameProgressBarRewardDTO> PrizeSlots => Table.prizeSlots;

    public StructConfig.ExchangePacksDTO[] ExchangePacks =>
        Array.ConvertAll(Table.exchangePacks, static pack => pack.Offer);

    /// <summary>True for the first who asks since the game was started.</summary>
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
        MiniGameManager.instance.TakenUp += OnTakenUp;
    }

    protected override void Gone()
    {
        if (!MiniGameManager.Exists)
            return;
        MiniGameManager.instance.onNewVersion -= OnNewVersion;
        MiniGameManager.instance.TakenUp -= OnTakenUp;
    }

    void OnLoadData()
    {
        if (current_version.Value != Table.versionGame)
            BeginAnew();
        MergeProductManager.instance.Load();
    }

    void OnNewVersion(MiniGame game)
    {
        if (game != MiniGame.MergeGame)
            return;
        BeginAnew();
        MergeProductManager.instance.Load();
    }

    static void OnTakenUp(MiniGame game)
    {
        if (game == MiniGame.MergeGame)
            MergeProductManager.instance.Load();
    }

    void BeginAnew()
    {
        current_version.Value = Table.versionGame;
        save.Value = new() { fixed_orders = [.. Table.fixed_orders], resetTable = true };
        SaveData();
    }

    /// <summary>Makes safe, together with all else that has changed in this frame, what was changed in <see cref="save_data"/>.</summary>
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

    /// <summary>One more guest was served. Whoever tells of it saves.</summary>
    public void OrderComplete()
    {
        save_data.ordersComplete++;
        isPartyDue.Value = true;
    }

    /// <summary>Whoever comes by when the toy box has gone sees the parade, once.</summary>
    internal bool TryCelebrate()
    {
        if (!isPartyDue.Value || MiniGameManager.instance.current_minigame_id == MiniGame.MergeGame)
            return false;
        isPartyDue.Value = false;
        SaveManager.instance.Save(saveCloud: false, "merge party");
        PopupManager.instance.ShowPopup(static root => root.Add(new PopupEndEventMerge()));
        return true;
    }

    public int OrdersAttended() => save_data.ordersComplete;

    public float GetBubbleProb(TierId tierId) => Weight(Table.bubbleItems_prob, tierId);

    public float GetSuppliesProb(TierId tierId) => Weight(Table.suppliesItems_prob, tierId);

    static float Weight(List<TierProb> weights, TierId tier) => weights.Find(row => row.tierId == tier).Weight;

    /// <summary>The first time counts.</summary>
    public void RegisterTempTimer(string id, int time) => temp_timer_items.TryAdd(id, time);

    /// <summary>0 when there is none: that was long ago.</summary>
    public int GetTempTimer(string id) => temp_timer_items.GetValueOrDefault(id);

    /// <summary>All of them go: there is one bubble at a time.</summary>
    public void RemoveTempTimer() => temp_timer_items.Clear();
}
