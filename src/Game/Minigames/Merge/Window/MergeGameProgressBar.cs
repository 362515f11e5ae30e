namespace Kettlorum.Game.Minigames;

/// <summary>Hearts, and the train of prizes that they move. What guests give counts at once (<see cref="Earn"/>) and is seen when it has flown here (<see cref="CompleteOrder"/>).</summary>
public sealed class MergeGameProgressBar : MiniGameProgressBar
{
    const float Width = 218;
    const float CountSeconds = .5f;
    const float UnlockSeconds = 2.5f;
    const float HeartSize = 30;
    const float Beat = .2f;
    const float BeatSeconds = .5f;

    /// <summary>What the hearts fly to.</summary>
    SceneObject heart = null!;
    Label PrizeIndexText = null!;
    Counter TargetValueText = null!;
    Bar TargetValueImage = null!;

    /// <summary>Hearts in all for each prize.</summary>
    int[] targets_values = [];

    /// <summary>All hearts that were seen.</summary>
    int shownHearts;

    /// <summary>Won, and not yet shown.</summary>
    PopupClaimPrizeDTO? unseen;

    static MergeGameManager.MergeGameSaveData Save => MergeGameManager.instance.save_data;

    internal void Init()
    {
        var table = MergeGameManager.instance.Table;
        targets_values = GenerateTargetPrize(table.initTarget, table.imcrementedValue, table.prizeSlots.Count);
        Init(table.prizeSlots, Save.currentItemsCompleteProgressBar);
        shownHearts = Save.currentValueTargetProgressBar;
        UpdateViewValues();
    }

    protected override void Created()
    {
        var bar = Object.Child("hearts");
        TargetValueImage = bar.Add(new Bar(bar, BarKind.Berry, Width, 26));
        TargetValueText = bar.Display("", 19, y: 2).Object.Add(new Counter());
        heart = Object.Child("heart");
        heart.X = -Width / 2 - 31;
        heart.Picture("heart", 58);
        PrizeIndexText = heart.Display("", 24, y: 3);
    }

    /// <summary>Each step is longer than the one before by the same.</summary>
    public static int[] GenerateTargetPrize(int init_Value, int increment_Value, int intervals) =>
        [.. Enumerable.Range(0, intervals).Select(i => (i + 1) * init_Value + increment_Value * i * (i + 1) / 2)];

    /// <summary>The prize that is played for; in the end the last.</summary>
    int Current => Math.Min(currentItemsComplete, targets_values.Length - 1);

    int Target => targets_values[Current];

    /// <summary>One guest may bring more than the next prize takes. What is over counts for those after it.</summary>
    int ToldHearts => Math.Min(shownHearts, Target);

    float GetTargetNormalized(int hearts)
    {
        var before = Current == 0 ? 0 : targets_values[Current - 1];
        return Target == before ? 1 : (hearts - before) / (float)(Target - before);
    }

    void UpdateViewValues()
    {
        TargetValueText.Format = $"{{0}}/{Target}";
        TargetValueText.Value = ToldHearts;
        TargetValueImage.Share = GetTargetNormalized(shownHearts);
        PrizeIndexText.Words = $"{Current + 1}";
    }

    /// <summary>Hearts count, and a prize that they win is won. One at a time: the next one comes with the next hearts. Whoever calls this saves.</summary>
    /// <returns>The prize, to be shown with the hearts. Null for none.</returns>
    internal PopupClaimPrizeDTO? Earn(int ammount)
    {
        Save.currentValueTargetProgressBar += ammount;
        var next = Save.currentItemsCompleteProgressBar;
        if (next >= slots.Count || Save.currentValueTargetProgressBar < targets_values[next])
            return null;
        unseen = slots[next].prize.Pack();
        unseen.Give();
        if (++Save.currentItemsCompleteProgressBar == slots.Count)
            MiniGameManager.instance.EndMinigame();
        return unseen;
    }

    /// <summary>Shows what was earned.</summary>
    /// <param name="ammount">How many hearts.</param>
    /// <param name="won">What they have won. Null for nothing.</param>
    /// <param name="pos_init">From where they fly, on the screen.</param>
    /// <param name="onComplete">All is seen, and a prize that they won is taken. Never called after the last prize.</param>
    public void CompleteOrder(int ammount, PopupClaimPrizeDTO? won, Vector2 pos_init, Action onComplete) =>
        ParticleRewardManager.instance.EmitFake(
            Hearts,
            ammount,
            pos_init,
            heart.WorldPosition,
            delay: 0,
            () => Count(ammount, won, onComplete)
        );

    void Count(int ammount, PopupClaimPrizeDTO? won, Action onComplete)
    {
        if (IsGone)
            return;
        shownHearts += ammount;
        TargetValueText.RunTo(ToldHearts, CountSeconds).By(Ease.OutCubic);
        TargetValueImage.RunTo(GetTargetNormalized(shownHearts));
        MiniGameManager.instance.PlayFx("heart-fill-bar");
        heart.PunchScale(new(Beat), BeatSeconds, vibrato: 2);
        After(
            CountSeconds,
            () =>
            {
                if (won is null)
                {
                    onComplete();
                    return;
                }
                unseen = null;
                TargetComplete(won, () => GoOn(onComplete), UnlockSeconds);
            }
        );
    }

    void GoOn(Action onComplete)
    {
        TrackingAnalManager.Instance.RegisterEventMergeClaim($"{currentItemsComplete}");
        if (isReady)
        {
            MergeMiniGameWindow.instance.EndGame();
            return;
        }
        UpdateViewValues();
        onComplete();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        unseen?.Settle();
    }

    static void Hearts(SceneObject root)
    {
        ParticleFlight.Rising(root, Pieces.ArtOf("heart"), HeartSize);
        root.Add(new ParticleAttract());
    }
}

/// <summary>A wagon of the train: its prize is taken, comes next, or later.</summary>
public sealed class MergeGameProgressBarSlot : MiniGameProgressBarSlot
{
    Sprite wagon = null!;
    Sprite glow = null!;

    internal static void Build(SceneObject root)
    {
        var glow = root.Picture("merge/shine", 78, y: 17).Need<Sprite>();
        var prize = root.Picture("gift", 42, y: 9);
        var wagon = root.Picture("merge/train-wagon").Need<Sprite>();
        root.Add(
            new MergeGameProgressBarSlot
            {
                wagon = wagon,
                glow = glow,
                currencie_img = prize,
                prize_txt = root.Display("", 17, y: -18),
                check_obj = root.Picture(Pieces.Kit + "check", 26, y: -19),
                onUnlock_fx_id = "merge-motherday-complete-bar",
            }
        );
    }

    public override void SetState(bool isComplete, bool isCurrent)
    {
        base.SetState(isComplete, isCurrent);
        prize_txt.IsOn = !isComplete;
        glow.IsOn = isCurrent;
        wagon.State =
            isComplete ? "done"
            : isCurrent ? "now"
            : "later";
    }
}
