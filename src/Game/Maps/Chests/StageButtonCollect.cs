namespace Kettlorum.Game.Maps;

/// <summary>
/// The chest next to an open cafe, which slowly fills with the cafe's income. Pressing it collects the income if
/// there's enough in it, and otherwise offers an upgrade (see <see cref="UpgradeStageButtonCollect"/>).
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

    /// <summary>How much the chest contained at the last update, or -1 before the first one.</summary>
    float last_value = -1;

    /// <summary>True while the chest shrinks, because it's being emptied or upgraded.</summary>
    bool flag_tweening;

    protected override void Created()
    {
        var button = Object.Add<Button>();
        button.Clicked += OnClick;
        button.StateChanged += Object.Children[0].ScaleForState;
        // The amount is only visible on hover. The picture of the open chest already shows that it can be emptied.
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

    /// <summary>Connects the component that upgrades this chest.</summary>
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

    /// <summary>Also empties all other chests that have enough in them, on all pages.</summary>
    void EmptyOthers()
    {
        if (Recollect.CanCollect)
            return; // Not emptied: the player was offered an advert instead.
        var index = 0;
        foreach (var chest in Scenes.FindAll<StageButtonCollect>())
            if (chest.Recollect.CanCollect)
                chest.After(++index * NextChest, () => chest.DoCollect(force_collect: false, save: true));
    }

    /// <param name="force_collect">If true, empties the chest even if it contains less than the usual minimum.</param>
    /// <param name="save">If true, saves the game immediately.</param>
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

    /// <summary>
    /// Offers twice the content of all chests for watching an advert. Returns false if that isn't possible now.
    /// </summary>
    static bool OffersDouble()
    {
        var chests = RecollectManager.instance;
        if (PopupManager.instance.FindPopup(PopupId.RewardDoubleChest) is null || !chests.CanShowDoubleReward())
            return false;
        chests.show_double_reward = true;
        PopupManager.instance.ShowPopup(PopupId.RewardDoubleChest);
        return true;
    }

    /// <summary>Shrinks the chest to nothing, applies a change to it, and lets it grow again.</summary>
    internal void Jump(float seconds, Action change)
    {
        flag_tweening = true;
        Tweens.Kill(this);
        Tweens
            .Sequence(this)
            .Append(Object.ScaleTo(0, seconds).WithEase(Ease.InBack))
            .Call(() =>
            {
                flag_tweening = false;
                change();
            })
            .AppendPause(Pause)
            .Append(Object.ScaleTo(1, seconds).WithEase(Ease.OutBack));
    }

    /// <summary>
    /// Updates the displayed amount. On hover, the income that was added since the last update pops up.
    /// </summary>
    public void UpdateTime()
    {
        if (!Recollect.enabled)
            return;
        var value = Recollect.CurrValue;
        txt_reward.Text = $"{Numbers.Format(value)}/{Numbers.Format(Recollect.LevelData.recollect_max_value)}";
        var gain = (int)(value - last_value);
        if (last_value >= 0 && gain > 0 && !flag_tweening && Object.GetRequired<Button>().IsPointedAt)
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

    /// <summary>Called when the cafe has been decorated.</summary>
    public void PrepareAnimateBeauty() => UpdateTime();
}
