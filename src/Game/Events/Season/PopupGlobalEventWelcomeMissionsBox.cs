/*
 * Shows the mission group that the list last passed to SetData, and offers either the claim button
 * or the advert button. Show copies the group's current mission into the labels, mug and prize
 * boxes, and RefreshStateAds keeps the advert button current on timer ticks. Claiming runs through
 * the parent, which pays first and then calls OnClaim here for the effects. A finished advert also
 * ends in the parent's Refresh, which comes back through SetData.
 */
namespace Kettlorum.Game.Events;

/// <summary>The selected mission: its description, a mug that shows the progress, and the reward.</summary>
public sealed class PopupGlobalEventWelcomeMissionsBox : Component
{
    const string AD_ZONE = "reward_ads_missionVAL22";
    const float Width = 470;
    const float Height = 436;
    const float FadeSeconds = .15f;
    const float ButtonY = -164;
    const PrizeId ad_prize = PrizeId.RewardAdsGems;

    /// <summary>
    /// Index 0 shows the reward itself and index 1 its doubled share. The claim position relies on
    /// this order.
    /// </summary>
    readonly PrizeBox[] prize_boxes = new PrizeBox[2];

    /// <summary>
    /// Null until the first SetData, and Show does nothing until then.
    /// </summary>
    MissionGroupDTO? m_group;

    Label txt_description = null!;
    Label txt_progress = null!;
    Label txt_cooldown = null!;
    Label txt_all = null!;
    SeasonMug mug = null!;
    SceneObject btn_claim = null!;
    SceneObject btn_ads = null!;

    public required PopupGlobalEventWelcomeMissions parent { get; init; }

    static bool IsDoubled => PopupGlobalEventWelcome.Season.IsMultiplierActive();

    /// <summary>Where the tokens start flying: at the first prize box, or between the two if both are paid.</summary>
    internal Vector2 claim_pivot =>
        (prize_boxes[0].Object.WorldPosition + prize_boxes[IsDoubled ? 1 : 0].Object.WorldPosition) / 2;

    protected override void Created()
    {
        Object.Size = new(Width, Height);
        Object.Nine("row-active", Width, Height);
        txt_description = Object.Read("", 20, align: 0);
        txt_description.Align = new(0, 1);
        txt_description.FitInto(new(414, 84));
        txt_description.Object.Position = new(0, 152);
        mug = Object.AddChild("mug").Add(new SeasonMug());
        mug.Object.Position = new(-88, -4);
        txt_progress = Object.Display("", 32, -112, -10);
        for (var i = 0; i < prize_boxes.Length; i++)
        {
            var place = Object.AddChild($"prize {i}");
            // The centres lie at 50 and -34, so boxes 70 high leave a gap of 14.
            place.Position = new(134, 50 - 84 * i);
            prize_boxes[i] = place.Add(new PrizeBox { isDouble = i > 0 });
        }
        txt_all = Object.Read("", 17, 134, 99).Fit(186);
        // Both buttons occupy the same spot, which works because Show never activates them
        // together.
        Object
            .Box()
            .Next("season_claim", parent.Claim, icon: "gift", height: 80)
            .PressableAtOnce()
            .Named("claim")
            .Get(out SceneObject claim)
            .At(0, ButtonY)
            .Button("season_card", Watch, icon: "play", height: 62)
            .Named("advert")
            .Get(out SceneObject advert)
            .At(0, ButtonY);
        btn_claim = claim;
        btn_ads = advert;
        txt_cooldown = Object.Read("", 17, 0, ButtonY + 46);
    }

    protected override void Enabled() => RealTimer.instance.onTick += RefreshStateAds;

    /// <summary>
    /// The timer may be gone before this component is disabled, so its existence is checked before
    /// unsubscribing.
    /// </summary>
    protected override void Disabled()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= RefreshStateAds;
    }

    internal void SetData(MissionGroupDTO group, bool animated)
    {
        m_group = group;
        if (!animated)
        {
            Show();
            return;
        }
        // The old mission stays visible until the fade-out ends. Show then reads the field, not
        // the argument, so after two quick selections the later group appears.
        Object
            .FadeTo(0, FadeSeconds)
            .Then(() =>
            {
                Show();
                Object.FadeTo(1, FadeSeconds);
            });
    }

    void Show()
    {
        if (m_group?.GetCurrentMission() is not { } mission)
            return;
        txt_description.Text = $"{mission.GetDescription()}";
        txt_progress.Words = $"{mission.objective_progress}/{mission.objective_target}";
        // The cast prevents integer division: 3 of 10 fills the mug to 0.3 instead of 0.
        mug.Fill((float)mission.objective_progress / mission.objective_target);
        btn_claim.Active = mission.IsClaimable();
        // One press claims the whole list, so a claimable mission shows the combined sum. With
        // rewards of 10, 20 and 5 ready, the boxes say +35 and the line above them counts 3.
        // Otherwise only this mission's own reward appears, and the count of 1 leaves that line
        // empty.
        var (done, tokens) = btn_claim.Active ? parent.Claimable : (1, mission.reward_value);
        txt_all.Words = done > 1 ? new Words("season_missions_done", ("[0]", $"{done}")) : "";
        foreach (var box in prize_boxes)
            box.SetData(tokens, IsDoubled, wasClaimed: !mission.active);
        btn_ads.Active = txt_cooldown.Object.Active = mission is { active: true, IsAdvert: true } && !btn_claim.Active;
        // Must follow the line that sets the button's visibility, since the method returns early
        // while the button is hidden. Waiting for the next tick would leave an old countdown on
        // screen.
        RefreshStateAds();
    }

    /// <summary>Shows that an advert is available, or when the next one will be.</summary>
    void RefreshStateAds()
    {
        if (!btn_ads.Active)
            return;
        var prize = PrizeManager.instance.GetPrize(ad_prize);
        var isReady = prize is { CanClaim: true } && AdsManager.instance.CanReward($"{ad_prize}");
        btn_ads.GetRequired<Button>().Interactable = isReady;
        // A wait of at least 1 is shown as a countdown. With no prize, or a shorter wait while no
        // advert is ready, the out-of-stock text appears.
        txt_cooldown.Text =
            isReady ? ""
            : prize?.GetETA() is >= 1 and var left ? LocalizationManager.instance.GetTimeShort(left)
            : $"{(Words)"iap_out_of_stock"}";
    }

    void Watch()
    {
        SoundManager.instance.PlayFx("ui-click");
        AdsManager.instance.Watch(
            $"{ad_prize}",
            AD_ZONE,
            success =>
            {
                // Only a successful advert counts, but saving happens either way. The window may
                // have closed meanwhile, so the count and the save come before the check that
                // guards the refresh.
                if (success)
                    MissionCount.WatchAds.Add(1);
                SaveManager.instance.Save(saveCloud: false, "mission advert");
                if (!IsDestroyed)
                    parent.Refresh(gotoFirstItem: false, animated: false);
            }
        );
    }

    /// <summary>Empties the mug and ticks off the reward.</summary>
    internal void OnClaim()
    {
        // Hidden at once, because the parent refreshes the list only after the mug has had time to
        // empty.
        btn_claim.Active = false;
        mug.DrinkUp();
        foreach (var box in prize_boxes)
            box.OnClaim();
    }

    /// <summary>
    /// The tokens for a mission. The second box holds the same number again, and is locked unless tokens are doubled.
    /// </summary>
    sealed class PrizeBox : Component
    {
        Label txt_quantity = null!;
        SceneObject img_token = null!;
        SceneObject img_check = null!;
        /// <summary>
        /// Stays null in the first box, which therefore never counts as locked.
        /// </summary>
        SceneObject? img_lock;

        public required bool isDouble { get; init; }

        protected override void Created()
        {
            Object.Nine("well", 164, 70);
            img_token = Object.Picture(SeasonLook.Token, 46, -44);
            txt_quantity = Object.Display("", 28, 14);
            img_check = Object.Picture(Pieces.Kit + "check", 34, 64, -14);
            if (!isDouble)
                return;
            Object.Display($"x2", 17, 64, 21);
            img_lock = Object.Picture(Pieces.Kit + "lock", 32, 64, -14);
        }

        bool IsLocked => img_lock?.Active == true;

        internal void SetData(int quantity, bool isDoubled, bool wasClaimed)
        {
            txt_quantity.Words = $"+{quantity}";
            // The lock is set first because IsLocked reads its state in the next two lines.
            // Without doubling, the second box shows a faded token and no tick, even for a claimed
            // mission.
            img_lock?.Active = !isDoubled;
            img_token.FadeTo(IsLocked ? .5f : 1, 0);
            img_check.Active = wasClaimed && !IsLocked;
        }

        internal void OnClaim()
        {
            // A locked box paid nothing, so it gets no tick.
            if (IsLocked)
                return;
            img_check.Active = true;
            img_check.DropIn();
        }
    }
}
