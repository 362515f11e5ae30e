namespace Kettlorum.Game.Minigames;

/// <summary>
/// Shows the player's hearts, and the prizes for them on a train. <see cref="Earn"/> adds hearts immediately. <see
/// cref="CompleteOrder"/> then shows them flying here.
/// </summary>
public sealed class MergeGameProgressBar : MiniGameProgressBar
{
    const float Width = 218;
    const float CountSeconds = .5f;
    const float UnlockSeconds = 2.5f;
    const float HeartSize = 30;
    const float Beat = .2f;
    const float BeatSeconds = .5f;

    /// <summary>The icon that hearts fly to.</summary>
    SceneObject heart = null!;
    Label PrizeIndexText = null!;
    Counter TargetValueText = null!;
    Bar TargetValueImage = null!;

    /// <summary>For each prize, the total number of hearts that the player needs.</summary>
    int[] targets_values = [];

    /// <summary>How many of the player's hearts have been shown so far.</summary>
    int shownHearts;

    /// <summary>A prize that the player already owns, but hasn't seen yet. Null if there is none.</summary>
    PopupClaimPrizeDTO? unshownPrize;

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
        var bar = Object.AddChild("hearts");
        TargetValueImage = bar.Add(new Bar(bar, BarKind.Berry, Width, 26));
        TargetValueText = bar.Display("", 19, y: 2).Object.Add(new Counter());
        heart = Object.AddChild("heart");
        heart.X = -Width / 2 - 31;
        heart.Picture("heart", 58);
        PrizeIndexText = heart.Display("", 24, y: 3);
    }

    /// <summary>
    /// Returns the total number of hearts at which each prize is won. The number of hearts between one prize and the
    /// next grows by <paramref name="increment_Value"/> each time.
    /// </summary>
    public static int[] GenerateTargetPrize(int init_Value, int increment_Value, int intervals) =>
        [.. Enumerable.Range(0, intervals).Select(i => (i + 1) * init_Value + increment_Value * i * (i + 1) / 2)];

    /// <summary>
    /// The index of the prize that the player is working towards. Once all are won, it's the last one.
    /// </summary>
    int Current => Math.Min(currentItemsComplete, targets_values.Length - 1);

    int Target => targets_values[Current];

    /// <summary>
    /// The number of hearts to display. It stops at the target, because the rest counts towards the next prize.
    /// </summary>
    int DisplayedHearts => Math.Min(shownHearts, Target);

    float GetTargetNormalized(int hearts)
    {
        var previousTarget = Current == 0 ? 0 : targets_values[Current - 1];
        return Target == previousTarget ? 1 : (hearts - previousTarget) / (float)(Target - previousTarget);
    }

    void UpdateViewValues()
    {
        TargetValueText.Format = $"{{0}}/{Target}";
        TargetValueText.Value = DisplayedHearts;
        TargetValueImage.Share = GetTargetNormalized(shownHearts);
        PrizeIndexText.Words = $"{Current + 1}";
    }

    /// <summary>
    /// Adds hearts, and gives the next prize if there are enough. It never gives two prizes at once: the second one
    /// comes with the next hearts. The caller has to save.
    /// </summary>
    /// <returns>The prize, which should be shown together with the hearts, or null if there is none.</returns>
    internal PopupClaimPrizeDTO? Earn(int ammount)
    {
        Save.currentValueTargetProgressBar += ammount;
        var next = Save.currentItemsCompleteProgressBar;
        if (next >= slots.Count || Save.currentValueTargetProgressBar < targets_values[next])
            return null;
        unshownPrize = slots[next].prize.Pack();
        unshownPrize.Give();
        if (++Save.currentItemsCompleteProgressBar == slots.Count)
            MiniGameManager.instance.EndMinigame();
        return unshownPrize;
    }

    /// <summary>Shows hearts flying to the bar, and then the prize that they have won.</summary>
    /// <param name="ammount">The number of hearts.</param>
    /// <param name="won">The prize that was returned by <see cref="Earn"/>, or null.</param>
    /// <param name="pos_init">The screen position from which the hearts fly.</param>
    /// <param name="onComplete">
    /// Called when the player has taken the prize, or when the hearts have arrived if there is none. Never called after
    /// the last prize.
    /// </param>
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
        if (IsDestroyed)
            return;
        shownHearts += ammount;
        TargetValueText.RunTo(DisplayedHearts, CountSeconds).WithEase(Ease.OutCubic);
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
                unshownPrize = null;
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
        unshownPrize?.UpdateBarsAtOnce();
    }

    static void Hearts(SceneObject root)
    {
        ParticleFlight.AddParticles(root, Pieces.ArtOf("heart"), HeartSize);
        root.Add(new ParticleAttract());
    }
}

/// <summary>
/// A wagon of the train, with one prize. Its look shows whether the player has won that prize, is working towards it,
/// or will get to it later.
/// </summary>
public sealed class MergeGameProgressBarSlot : MiniGameProgressBarSlot
{
    Sprite wagon = null!;
    Sprite glow = null!;

    internal static void Build(SceneObject root)
    {
        var glow = root.Picture("merge/shine", 78, y: 17).GetRequired<Sprite>();
        var prize = root.Picture("gift", 42, y: 9);
        var wagon = root.Picture("merge/train-wagon").GetRequired<Sprite>();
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
