namespace Kettlorum.Game.Maps;

/// <summary>
/// The chest beside an open cafe. A press empties it when there is enough in it; else it tells what a better one would hold
/// (<see cref="UpgradeStageButtonCollect"/>).
/// </summary>
public sealed class StageButtonCollect : Component
{
    const float ScaleSeconds = .8f;
    const float Pause = .5f;
    const float NextChest = .12f;
    const int MostCoins = 30;

    public required RecollectManager.RecollectDTO Recollect { get; init; }
    public required Label txt_reward { get; init; }

    UpgradeStageButtonCollect? upgradeButtonCollect;

    /// <summary>What was in it when it was looked at last; -1 before that.</summary>
    float last_value = -1;

    /// <summary>The chest is being emptied.</summary>
    bool flag_tweening;

    protected override void Created()
    {
        var button = Object.Add<Button>();
        button.Clicked += OnClick;
        button.StateChanged += Object.Children[0].Answer;
        // How much is in it is told under the pointer. Who sees it open need not count.
        button.StateChanged += state =>
            txt_reward.Object.Active = state is ControlState.PointedAt or ControlState.Pressed;
    }

    protected override void Started()
    {
        UpdateTime();
        RecollectManager.instance.onTick += UpdateTime;
    }

    protected override void Destroyed()
    {
        if (RecollectManager.Exists)
            RecollectManager.instance.onTick -= UpdateTime;
    }

    /// <summary>The chest that this one can become.</summary>
    public void ConfigUpgradeButtonCollect(UpgradeStageButtonCollect upgradeButtonCollect) =>
        this.upgradeButtonCollect = upgradeButtonCollect;

    public void OnClick()
    {
        if (flag_tweening || ScreenStageMap.instance.MapWorld.IsDrag())
            return;
        Pieces.Click();
        if (Recollect.CanCollect)
        {
            DoCollect(force_collect: false, save: true);
            EmptyOthers();
        }
        else
            upgradeButtonCollect?.OnClick("Upgrade");
    }

    /// <summary>Whoever empties one empties all that are full, on all pages.</summary>
    void EmptyOthers()
    {
        if (Recollect.CanCollect)
            return; // He was asked something instead.
        var turn = 0;
        foreach (var chest in Scenes.FindAll<StageButtonCollect>())
            if (chest.Recollect.CanCollect)
                chest.After(++turn * NextChest, () => chest.DoCollect(force_collect: false, save: true));
    }

    /// <param name="force_collect">Also when there is hardly anything in it.</param>
    /// <param name="save">Make it safe at once.</param>
    public void DoCollect(bool force_collect, bool save)
    {
        if (!force_collect)
            GuideManager.instance.HideGuide(GuideManager.GuideId.MapRecollect);
        if (OffersDouble() || (!Recollect.CanCollect && !force_collect))
            return;
        last_value = 0;
        var prize = Recollect.Collect();
        UpdateTime();
        ParticleRewardManager.instance.Emit(
            prize.currency_id,
            prize.value,
            Object.WorldPosition,
            TrackingAnalManager.SOURCE_MAP,
            pay: true
        );
        if (save)
            SaveManager.instance.Save(saveCloud: false, "collect chest");
        EffectsManager.instance.Emit(
            EffectId.CollectPiggy,
            Math.Clamp((int)prize.value, 0, MostCoins),
            Object.WorldPosition
        );
        SoundManager.instance.PlayFx("coin-cash");
        Jump(ScaleSeconds, UpdateTime);
    }

    /// <summary>All chests together, twice, for an advert.</summary>
    static bool OffersDouble()
    {
        var chests = RecollectManager.instance;
        if (PopupManager.instance.FindPopup(PopupId.RewardDoubleChest) is null || !chests.CanShowDoubleReward())
            return false;
        chests.show_double_reward = true;
        PopupManager.instance.ShowPopup(PopupId.RewardDoubleChest);
        return true;
    }

    /// <summary>Shrinks to nothing, changes, and comes back.</summary>
    internal void Jump(float seconds, Action change)
    {
        flag_tweening = true;
        Tweens.Kill(this);
        Tweens
            .Sequence(this)
            .Append(Object.ScaleTo(0, seconds).By(Ease.InBack))
            .Call(() =>
            {
                flag_tweening = false;
                change();
            })
            .Wait(Pause)
            .Append(Object.ScaleTo(1, seconds).By(Ease.OutBack));
    }

    /// <summary>Looks how much is in it. What has come since the last look pops up under the pointer.</summary>
    public void UpdateTime()
    {
        if (!Recollect.enabled)
            return;
        var value = Recollect.CurrValue;
        txt_reward.Text = $"{Numbers.Say(value)}/{Numbers.Say(Recollect.LevelData.recollect_max_value)}";
        var gain = (int)(value - last_value);
        if (last_value >= 0 && gain > 0 && !flag_tweening && Object.Need<Button>().IsPointedAt)
            EffectsManager.instance.AddEffectWithParameters(
                EffectId.Money,
                new Parameters().AddInt("money", gain),
                default,
                isLocalPosition: true,
                Object
            );
        last_value = value;
        upgradeButtonCollect?.ReSkinChest();
    }

    /// <summary>The cafe around it was decorated.</summary>
    public void PrepareAnimateBeauty() => UpdateTime();
}
