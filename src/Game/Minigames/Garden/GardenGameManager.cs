namespace Kettlorum.Game.Minigames;

/// <summary>
/// The rules of the breakfast garden. When a box is watered, all its prizes are given and saved immediately, before the
/// player sees any of them. If it was the last flower, the garden's end is saved too. <see cref="GardenGameWindow"/>
/// then shows the result.
/// </summary>
public sealed class GardenGameManager : OnePerGame<GardenGameManager>
{
    readonly GardenTable table = GardenTable.Read();
    readonly Saved<GardenGameSaveData> garden = new("&&saveData_minigame_GardenGame&&", new());

    /// <summary>Picks random small prizes. Each is picked once before any of them is repeated.</summary>
    readonly RandomSelector<MiniGameProgressBarRewardDTO> miniRewards_selector;

    /// <summary>What the player gets for watering a box.</summary>
    /// <param name="Box">
    /// The watered box. It's passed along because the garden may already have been replaced by a new one.
    /// </param>
    /// <param name="Place">The index of the found flower in the basket, or null if the box hid no flower.</param>
    /// <param name="Won">
    /// The prize from the box, or null if there is none. The player already has it, but it still has to be shown.
    /// </param>
    /// <param name="Basket">The prize for a full basket, or null if this flower hasn't filled it.</param>
    public sealed record WateringResult(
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

    protected override void Started() => MiniGameManager.instance.onNewVersion += ResetGarden;

    protected override void InstanceDestroyed()
    {
        if (MiniGameManager.Exists)
            MiniGameManager.instance.onNewVersion -= ResetGarden;
    }

    void ResetGarden(MiniGame game)
    {
        if (game == MiniGame.GardenGame)
            garden.Value = new();
    }

    /// <summary>Lays out a garden if there is none yet.</summary>
    public void EnsureSown()
    {
        if (save_data.table_saveData.Count == 0)
            garden.Change(record => record.Sow(table.MiniRewards));
    }

    /// <summary>
    /// Waters a closed box. Must happen in the same frame as the payment, so that both are saved together.
    /// </summary>
    /// <param name="isGuided">
    /// If true, a lesson is showing the player how to play. This box then holds a small prize, and the next box that
    /// they water will be beside the flower.
    /// </param>
    public WateringResult Water(int index, bool isGuided = false)
    {
        WateringResult? result = null;
        garden.Change(record =>
        {
            if (isGuided)
                record.table_saveData[index] = new() { has_miniRewardHidden = true };
            else if (record.isTutoActionActive)
                record.SowBeside(index, table.MiniRewards);
            record.isTutoActionActive = isGuided;
            record.Open(index);
            var box = record.table_saveData[index];
            result = box.has_itemHidden
                ? Pick(record, box)
                : new(box, Won: box.has_miniRewardHidden ? Give(miniRewards_selector.SelectWrap(1)[0]) : null);
        });
        MiniGameManager.instance.EndMiniGamePlay();
        return result!;
    }

    WateringResult Pick(GardenGameSaveData record, GardenGameSaveData.GardenTableSaveData box)
    {
        var result = new WateringResult(
            box,
            record.currentItemsFoundPicnick,
            Give(table.PrizeItemsHide[record.currentItemsFoundPicnick])
        );
        if (++record.currentItemsFoundPicnick == table.PrizeItemsHide.Length)
        {
            record.currentItemsFoundPicnick = 0;
            result = result with { Basket = Give(table.PrizeSlots[record.currentItemsCompleteProgressBar++]) };
        }
        if (record.currentItemsCompleteProgressBar < table.PrizeSlots.Length)
            record.Sow(table.MiniRewards);
        else
            MiniGameManager.instance.EndMinigame();
        return result;
    }

    static PopupClaimPrizeDTO Give(MiniGameProgressBarRewardDTO prize)
    {
        var package = prize.Pack();
        package.Give();
        return package;
    }
}
