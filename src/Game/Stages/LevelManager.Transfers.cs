namespace Kettlorum.Game.Stages;

/// <remarks>
/// This file converts data that older versions of the game saved in another form. Most of it happens once, when such a
/// save is first loaded.
/// </remarks>
public sealed partial class LevelManager
{
    readonly Saved<bool> chestFixed = new("TranferBeautyChest_2023", false);
    readonly Saved<bool> openSeasonFixed = new("_opsefx_2023", false);
    readonly Saved<bool> tutosVistosFixed = new("TranferTutosVistos_2024", false);

    /// <summary>
    /// The lessons seen in all cafes. Only old saves contain this list: now there's one for each cafe.
    /// </summary>
    readonly Saved<string> tutos_visto = new("tutos_visto", "");

    void CheckTransfers()
    {
        CheckTransferBeautyChest();
        CheckTransferLocalEventProgress();
        CheckTransferOpenSeason();
        CheckTranferTutosVistos();
    }

    /// <summary>
    /// Gives each tip chest the level of its cafe's decoration. Chests always used to have that level, but now they
    /// have upgrades of their own.
    /// </summary>
    void CheckTransferBeautyChest() => TransferOnce(chestFixed, static cafe => cafe.TransferBeautyChest());

    /// <summary>
    /// Updates the stars that count towards the cafes' birthday parties. This is done on every load, because stars may
    /// come from another device. Cafes without a party are left out, so that their days don't have to be read.
    /// </summary>
    static void CheckTransferLocalEventProgress()
    {
        foreach (var party in LocalEventManager.instance.events.Where(static party => party.IsAvailable()))
            party.SetCurrentProgress();
    }

    /// <summary>
    /// Permanently opens the seasonal cafes that the player bought when seasons still had to be bought.
    /// </summary>
    void CheckTransferOpenSeason() => TransferOnce(openSeasonFixed, static cafe => cafe.TransferOpenSeason());

    void CheckTranferTutosVistos() => TransferOnce(tutosVistosFixed, cafe => cafe.FixTutosVistos(tutos_visto.Value));

    void TransferOnce(Saved<bool> done, Action<StageDTO> transfer)
    {
        if (done.Value)
            return;
        done.Value = true;
        foreach (var cafe in stages)
            transfer(cafe);
        SaveManager.instance.Save(saveCloud: false, done.Id);
    }

    public sealed partial class StageDTO
    {
        /// <summary>
        /// Cafes of the same yearly event used to share a decoration, which is saved under the name of the latest cafe.
        /// </summary>
        static readonly (StageId Last, RecollectId[] Chests)[] eventCafes =
        [
            (
                StageId.XMAS22,
                [RecollectId.StageXmas, RecollectId.StageXmas20, RecollectId.StageXMAS21, RecollectId.StageXMAS22]
            ),
            (
                StageId.VAL22,
                [
                    RecollectId.StageValentine,
                    RecollectId.StageValentine21,
                    RecollectId.StageVAL22,
                    RecollectId.StageVAL23,
                ]
            ),
            (StageId.HW22, [RecollectId.StageHalloween, RecollectId.StageHW21, RecollectId.StageHW22]),
        ];

        internal void TransferBeautyChest()
        {
            var decorated = Array.Find(eventCafes, cafes => cafes.Chests.Contains(recollect_id)).Last
                is not StageId.None
                    and var last
                ? last
                : stage_id;
            var level = SpotManager.instance.GetItem($"Beauty{decorated}")?.GetLevel(decorated) ?? 0;
            RecollectManager.instance.GetRecollect(recollect_id)?.RaiseTo(level);
        }

        internal void TransferOpenSeason()
        {
            if (!adquire_season.Value)
                return;
            last_refurbish.Start = Moment.Never;
            WarpAcquire();
        }

        /// <param name="lastTutos">A string with the names of all lessons that the player has seen.</param>
        internal void FixTutosVistos(string lastTutos)
        {
            foreach (var lesson in TutorialGroupDict.Game.FindTutorialGroup(stage_id)?.tutoos ?? [])
                if (lastTutos.Contains(lesson.name, StringComparison.Ordinal))
                    SetTutoVisto(lesson.name);
        }
    }
}
