namespace Kettlorum.Game.Events;

/// <summary>
/// The season's cups along a pipe. Above each cup is the prize for everybody, and below it, under glass, the prize for
/// players with the season pass. Tea that was earned since the last visit is poured while the player watches.
/// </summary>
public sealed class PopupGlobalEventWelcomePrizesTable : Component
{
    internal const float KettleTurn = -14;

    const float Width = 892;
    const float Height = 452;
    const float FirstCup = 92;
    const float Pitch = 146;
    const float PipeY = 3;
    const float TeaFrom = -16;
    const float PourSeconds = 1;
    const float Tip = 10;
    const float NextGlassSeconds = .2f;

    readonly List<PopupGlobalEventWelcomeMilestone> milestones = [];
    readonly string colours = PopupGlobalEventWelcome.Look.Colours;

    ScrollView scroll = null!;
    SceneObject shelf = null!;
    SceneObject tea = null!;
    SceneObject hand = null!;
    PopupGlobalEventWelcomeMinibar minibar = null!;

    /// <summary>Index of the next cup to fill.</summary>
    int i_milestone;

    /// <summary>
    /// True once the prizes of the season pass are shown without glass covers, because the player has the pass.
    /// </summary>
    bool hasGoldenPass;

    /// <summary>Number of invisible covers that block input, for example while tea is poured.</summary>
    int inputBlocks;

    public required PopupGlobalEventWelcome popup { get; init; }
    public required PopupGlobalEventWelcomeMain window { get; init; }

    /// <summary>The kettle that pours the tea.</summary>
    internal SceneObject? Kettle { private get; set; }

    public IReadOnlyList<PopupGlobalEventWelcomeMilestone> Milestones => milestones;

    static HarvestEventManager.HarvestEventDTO Cups => HarvestEventManager.instance.GetHarvestEvent();

    /// <summary>
    /// The number of tokens that the player sees as tea. While tea is being poured, the player already owns more.
    /// </summary>
    public float Current_harvest
    {
        get;
        private set
        {
            field = value;
            var reached = PlaceOf(value);
            tea.Size = tea.Size with { X = reached - TeaFrom };
            minibar.OnHarvestUpdate(value, reached);
            for (var last = GetMilestoneIndex((int)MathF.Floor(value)); i_milestone <= last; i_milestone++)
                milestones[i_milestone].Open(isPouring);
        }
    }

    bool isPouring;

    protected override void Created()
    {
        hasGoldenPass = PopupGlobalEventWelcome.Season.IsPassOwned && !popup.IsPassNew;
        Object.Size = new(Width, Height);
        Object.Add<ClipGroup>();
        foreach (var y in new[] { 62f, -194 })
            AddStretched(Object, "shelf", new(Width + 20, 26), new(0, y));
        shelf = Object.AddChild("shelf");
        shelf.Size = new(2 * FirstCup + (Cups.milestones.Count - 1) * Pitch, Height);
        AddStretched(shelf, "pipe", new(shelf.Size.X, 40), new(-26, PipeY));
        tea = AddStretched(shelf, "tea", new(0, 23), new(TeaFrom, PipeY + 2), colours);
        foreach (var pipe in new[] { tea, shelf.Children[0] })
        {
            pipe.Pivot = new(0, .5f);
            pipe.X = pipe.X - shelf.Size.X / 2;
        }
        for (var i = 0; i < Cups.milestones.Count; i++)
        {
            var column = shelf.AddChild($"cup {i}");
            column.X = FirstCup + i * Pitch - shelf.Size.X / 2;
            column.Size = new(Pitch, Height);
            milestones.Add(
                column.Add(
                    new PopupGlobalEventWelcomeMilestone
                    {
                        parent = this,
                        index = i,
                        colours = colours,
                        hasGoldenPass = hasGoldenPass,
                    }
                )
            );
        }
        minibar = shelf.AddChild("minibar").Add(new PopupGlobalEventWelcomeMinibar());
        hand = shelf.Picture(Pieces.Kit + "hand", 46);
        hand.Add(new AnimateOnStart(static hand => hand.PunchScale(new(.12f), 1.2f, vibrato: 2).Loop().InRealTime()));
        scroll = Object.Add(
            new ScrollView
            {
                Content = shelf,
                Horizontal = true,
                Vertical = false,
            }
        );
        Current_harvest = Cups.CurrentWatched;
        ScrollToPrizes();
        ShowSkip();
    }

    static SceneObject AddStretched(SceneObject parent, string art, Vector2 size, Vector2 at, string colours = "")
    {
        var root = parent.AddChild(art);
        root.Size = size;
        root.Position = at;
        root.Add(new NineSprite("interface/season/" + art))
            .Show("interface/season/" + art, new() { Colours = colours });
        return root;
    }

    protected override void Started()
    {
        scroll.Scrolled += UpdateHands;
        UpdateHands();
    }

    void BlockInput()
    {
        inputBlocks++;
        LoadingManager.instance.ShowFake(this);
    }

    void UnblockInput()
    {
        inputBlocks--;
        LoadingManager.instance.HideFake(this);
    }

    /// <summary>Returns the index of the last cup that this much tea fills, or -1 if it fills none.</summary>
    static int GetMilestoneIndex(int harvest)
    {
        Cups.GetMilestone(harvest, out var index, out _);
        return index;
    }

    /// <summary>Returns how far this much tea reaches along the pipe.</summary>
    static float PlaceOf(float harvest)
    {
        const float Cup = 34;
        var reached = Cups.GetMilestone((int)MathF.Floor(harvest), out var index, out var next);
        if (reached is null)
            return TeaFrom;
        var share = next is null ? 0 : (harvest - reached.target) / (next.target - reached.target);
        return FirstCup + index * Pitch + Cup + share * (Pitch - 2 * Cup);
    }

    /// <summary>Shows the player that they have received the welcome present.</summary>
    internal void ShowPresent()
    {
        milestones[0].normal_prize.UpdateCheck();
        SoundManager.instance.PlayFx("ui-star-2");
        window.RefreshTabs();
    }

    /// <summary>Scrolls to the first prize that can be taken. If there is none, scrolls to the last full cup.</summary>
    internal void ScrollToPrizes() =>
        scroll.ScrollPosition = new(ScrollOf(FirstWaiting ?? GetMilestoneIndex((int)Current_harvest)), 0);

    int? FirstWaiting => milestones.Find(static cup => cup.normal_prize.Available || cup.golden_prize.Available)?.index;

    /// <summary>
    /// Returns the scroll position that has this cup in the middle, or as close to it as the shelf's ends allow.
    /// </summary>
    float ScrollOf(int cup) => Math.Clamp(FirstCup + Math.Max(0, cup) * Pitch - Width / 2, 0, scroll.MaxScroll.X);

    internal void TryWatch()
    {
        if (inputBlocks > 0)
            return;
        var gain = Cups.Watch();
        var delay = UnlockGoldenPrizes();
        if (gain > 0)
            Pour(Cups.CurrentWatched, delay);
    }

    void Pour(float to, float delay)
    {
        BlockInput();
        isPouring = true;
        foreach (var cup in milestones)
            cup.HideSkip();
        scroll.GlideTo(new(ScrollOf(GetMilestoneIndex((int)to)), 0));
        Kettle?.RotateTo(KettleTurn - Tip, .3f).Delay(delay).InRealTime();
        AfterReal(delay, static () => SoundManager.instance.PlayFx("ui-bar-fill"));
        Tweens
            .To(this, () => Current_harvest, value => Current_harvest = value, to, PourSeconds)
            .Delay(delay)
            .WithEase(Ease.OutQuad)
            .InRealTime()
            .Then(() =>
            {
                isPouring = false;
                Kettle?.RotateTo(KettleTurn, .3f).InRealTime();
                ShowSkip();
                Refresh();
                if (FirstWaiting is { } cup)
                    scroll.GlideTo(new(ScrollOf(cup), 0));
                UnblockInput();
            });
    }

    /// <summary>
    /// Takes all available prizes. Giving them and marking them as taken happen in the same frame, and then
    /// they are shown together.
    /// </summary>
    internal void TakeAll()
    {
        if (inputBlocks > 0)
            return;
        var bundle = new PopupClaimPrizeDTO();
        foreach (var (index, isGolden, _) in Cups.Unclaimed(hasGoldenPass).ToList())
            Cups.ClaimPrize(index, isGolden, bundle);
        bundle.CombineSimilar();
        PopupClaimPrize.CreateSequence(bundle);
        SoundManager.instance.PlayFx("ui-star-2");
        foreach (var cup in milestones)
        {
            cup.normal_prize.UpdateCheck();
            cup.golden_prize.UpdateCheck();
        }
        Refresh();
    }

    /// <summary>
    /// If the player got the season pass since the last visit, lifts the glass covers. Those in view are lifted one
    /// after the other, and the others disappear without an animation.
    /// </summary>
    /// <returns>Seconds until the last cover has gone.</returns>
    float UnlockGoldenPrizes()
    {
        const int MaxDistance = 2;
        if (hasGoldenPass || !PopupGlobalEventWelcome.Season.IsPassOwned)
            return 0;
        hasGoldenPass = true;
        BlockInput();
        var delay = .5f;
        window.golden_emblem.Unlock(delay);
        var middle = GetFocusedMilestoneIndex();
        for (var i = 0; i < milestones.Count; i++)
        {
            var isSeen = Math.Abs(i - middle) <= MaxDistance;
            if (isSeen)
                delay += NextGlassSeconds;
            milestones[i].golden_prize.Unlock(isSeen ? delay : null);
        }
        AfterReal(
            delay + .5f,
            () =>
            {
                Refresh();
                UnblockInput();
            }
        );
        return delay + .5f;
    }

    /// <summary>Returns the index of the cup nearest to the middle of the view.</summary>
    int GetFocusedMilestoneIndex() =>
        Math.Clamp((int)MathF.Round((scroll.ScrollPosition.X + Width / 2 - FirstCup) / Pitch), 0, milestones.Count - 1);

    void ShowSkip()
    {
        foreach (var cup in milestones)
            cup.ShowSkip(Current_harvest);
    }

    /// <summary>
    /// Called after a prize was taken or has become available. If none in view can be taken, scrolls to the
    /// first one that can.
    /// </summary>
    internal void Refresh()
    {
        UpdateHands();
        if (!hand.Active && FirstWaiting is { } cup)
            scroll.GlideTo(new(ScrollOf(cup), 0));
        window.RefreshTabs();
    }

    /// <summary>Points at the first prize in view that can be taken. Others only glow.</summary>
    void UpdateHands()
    {
        var from = scroll.ScrollPosition.X;
        var to = scroll.ScrollPosition.X + Width;
        var first = milestones
            .Where(cup => FirstCup + cup.index * Pitch is var x && x > from && x < to)
            .SelectMany(static cup => new[] { cup.normal_prize, cup.golden_prize })
            .FirstOrDefault(static prize => prize.Available);
        hand.Active = first is not null;
        if (first is not null)
            hand.Position = shelf.ToLocal(first.Object.ToWorld(new(28, -52)));
    }

    /// <summary>Lets the player pay gems to fill the next cup immediately.</summary>
    internal void Skip(PopupGlobalEventWelcomeMilestone cup, Label price)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (inputBlocks > 0 || cup.next_milestone is not { } next)
            return;
        var missing = next.target - Cups.current_harvest;
        var skipPrice = cup.milestone.skipPrice;
        var payment = new Price(skipPrice, price)
        {
            CannotAfford = () =>
            {
                MallerManager.instance.ShowMallerMenu($"gevent_skiplvl_{cup.index + 1}", "", [new(skipPrice, price)]);
                popup.OnClick("close");
            },
        };
        if (
            missing > 0
            && Checkout.Sell(
                $"skip{cup.index + 1}",
                TrackingAnalManager.SINK_EVENT,
                payment,
                () => Cups.AddWithoutSaving(missing)
            )
        )
            TryWatch();
    }
}
