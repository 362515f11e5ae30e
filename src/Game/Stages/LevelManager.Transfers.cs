namespace Kettlorum.Game.Stages;

/// <remarks>What older versions of the game have saved in another way is put right when it is first loaded.</remarks>
public sealed partial class LevelManager
{
    readonly Saved<bool> chestFixed = new("TranferBeautyChest_2023", false);
    readonly Saved<bool> openSeasonFixed = new("_opsefx_2023", false);
    readonly Saved<bool> tutosVistosFixed = new("TranferTutosVistos_2024", false);

    /// <summary>The lessons seen in all cafes, from when they had one list.</summary>
    readonly Saved<string> tutos_visto = new("tutos_visto", "");

    void CheckTransfers()
    {
        CheckTransferBeautyChest();
        CheckTransferLocalEventProgress();
        CheckTransferOpenSeason();
        CheckTranferTutosVistos();
    }

    /// <summary>Chests once grew with the decoration, and are upgraded on their own now.</summary>
    void CheckTransferBeautyChest() => Once(chestFixed, static cafe => cafe.TransferBeautyChest());

    /// <summary>With every load: stars may have come from elsewhere. Where there is no party, nobody asks, and the cafe's days need not be read.</summary>
    static void CheckTransferLocalEventProgress()
    {
        foreach (var party in LocalEventManager.instance.events.Where(static party => party.IsAvailable()))
            party.SetCurrentProgress();
    }

    /// <summary>A season that was bought is open for good.</summary>
    void CheckTransferOpenSeason() => Once(openSeasonFixed, static cafe => cafe.TransferOpenSeason());

    void CheckTranferTutosVistos() => Once(tutosVistosFixed, cafe => cafe.FixTutosVistos(tutos_visto.Value));

    void Once(Saved<bool> done, Action<StageDTO> transfer)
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
        /// <summary>Feasts that came every year had one decoration, which stands under the name of the last.</summary>
        static readonly (StageId Last, RecollectId[] Chests)[] families =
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
            var decorated = Array.Find(families, family => family.Chests.Contains(recollect_id)).Last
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

        /// <param name="lastTutos">The names of all that were seen, anywhere in it.</param>
        internal void FixTutosVistos(string lastTutos)
        {
            foreach (var lesson in TutorialGroupDict.Game.FindTutorialGroup(stage_id)?.tutoos ?? [])
                if (lastTutos.Contains(lesson.name, StringComparison.Ordinal))
                    SetTutoVisto(lesson.name);
        }
    }
}
