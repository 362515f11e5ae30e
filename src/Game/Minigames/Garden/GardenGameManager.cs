namespace Kettlorum.Game.Minigames;

/// <summary>
/// The rules of the breakfast garden. A box is watered in one step: whatever it brings, up to the end of the garden, is the player's and is written down before
/// anything is seen of it. <see cref="GardenGameWindow"/> then shows it.
/// </summary>
public sealed class GardenGameManager : OnePerGame<GardenGameManager>
{
    readonly GardenTable table = GardenTable.Read();
    readonly Saved<GardenGameSaveData> garden = new("&&saveData_minigame_GardenGame&&", new());

    /// <summary>Which small prize comes next: all of them once before one comes twice.</summary>
    readonly RandomSelector<MiniGameProgressBarRewardDTO> miniRewards_selector;

    /// <summary>What watering a box has brought.</summary>
    /// <param name="Box">As it was laid out: by now there may be another garden.</param>
    /// <param name="Place">Where a flower goes in the basket, from 0 on. Null when it hid none.</param>
    /// <param name="Won">What was in it. Given, and still to be shown. Null for nothing.</param>
    /// <param name="Basket">The prize of the line, when the basket is full.</param>
    public sealed record Dig(
        GardenGameSaveData.GardenTableSaveData Box,
        int? Place = null,
        PopupClaimPrizeDTO? Won = null,
        PopupClaimPrizeDTO? Basket = null
    );

    public GardenGameManager() => miniRewards_selector = new(table.PrizeMiniRewards);

    public GardenGameSaveData save_data => garden.Value;

    public IReadOnlyList<MiniGameProgressBarRewardDTO> PrizeSlots => table.PrizeSlots;
    public IReadOnlyList<MiniGameProgressBarRewardDTO> PrizeItemsHide => table.PrizeItemsHide;
    internal int TokensForGem => table.TokensForGem;

    protected override void Started() => MiniGameManager.instance.onNewVersion += BeginAnew;

    protected override void Gone()
    {
        if (MiniGameManager.Exists)
            MiniGameManager.instance.onNewVersion -= BeginAnew;
    }

    void BeginAnew(MiniGame game)
    {
        if (game == MiniGame.GardenGame)
            garden.Value = new();
    }

    /// <summary>Sows the garden, if there is none yet.</summary>
    public void EnsureSown()
    {
        if (save_data.table_saveData.Count == 0)
            garden.Change(record => record.Sow(table.MiniRewards));
    }

    /// <summary>Waters a closed box. To be saved together with what it has cost.</summary>
    /// <param name="index">Which.</param>
    /// <param name="isGuided">The player is being shown how it is done: this box brings something small, and the next one is beside the flower.</param>
    public Dig Water(int index, bool isGuided = false)
    {
        Dig? dig = null;
        garden.Change(record =>
        {
            if (isGuided)
                record.table_saveData[index] = new() { has_miniRewardHidden = true };
            else if (record.isTutoActionActive)
                record.SowBeside(index, table.MiniRewards);
            record.isTutoActionActive = isGuided;
            record.Open(index);
            var box = record.table_saveData[index];
            dig = box.has_itemHidden
                ? Pick(record, box)
                : new(box, Won: box.has_miniRewardHidden ? Give(miniRewards_selector.SelectWrap(1)[0]) : null);
        });
        MiniGameManager.instance.EndMiniGamePlay();
        return dig!;
    }

    Dig Pick(GardenGameSaveData record, GardenGameSaveData.GardenTableSaveData box)
    {
        var dig = new Dig(
            box,
            record.currentItemsFoundPicnick,
            Give(table.PrizeItemsHide[record.currentItemsFoundPicnick])
        );
        if (++record.currentItemsFoundPicnick == table.PrizeItemsHide.Length)
        {
            record.currentItemsFoundPicnick = 0;
            dig = dig with { Basket = Give(table.PrizeSlots[record.currentItemsCompleteProgressBar++]) };
        }
        if (record.currentItemsCompleteProgressBar < table.PrizeSlots.Length)
            record.Sow(table.MiniRewards);
        else
            MiniGameManager.instance.EndMinigame();
        return dig;
    }

    static PopupClaimPrizeDTO Give(MiniGameProgressBarRewardDTO prize)
    {
        var package = prize.Pack();
        package.Give();
        return package;
    }
}
