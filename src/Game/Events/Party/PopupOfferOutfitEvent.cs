namespace Kettlorum.Game.Events;

/// <summary>
/// The popup for a cafe's birthday. The cafe's stars light candles on a cake, and each candle makes the party suit
/// cheaper. The last one makes it free.
/// </summary>
public sealed class PopupOfferOutfitEvent : UiPopup
{
    const float SignWidth = 176;
    const float CakeScale = .66f;
    const float CakeFoot = 222;
    const float NextCandle = 79;
    const float MaxCountingSeconds = 1;
    const float HoverSeconds = .4f;
    const int MaxFlyingStars = 50;

    /// <summary>The number of stars that the player last saw in this popup, by cafe.</summary>
    static readonly PerGame<Dictionary<StageId, int>> dict_lastProgress = new(static () => []);

    readonly List<SceneObject> milestoneStars = [];
    readonly List<Label> targetStarsText = [];

    TimeSign txt_time = null!;
    Label current_stars = null!;
    Label text = null!;
    Label candlesText = null!;
    SceneObject pricePlace = null!;
    Particles emitter_ingredient = null!;
    ParticleAttractor attractor_ingredient = null!;
    SceneObject? buy;
    UiPlayerWrapper? cook;

    /// <summary>Index of the last candle that is shown burning, or -1 if none is.</summary>
    int milestone = -1;

    static LocalEventManager.LocalEventDTO? Party => LocalEventManager.instance.GetEvent();

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Gems));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        if (Party is not { } party)
        {
            ByeBye();
            return;
        }
        new OfferLayout
        {
            Wall = "morning",
            GoodsHeight = 212,
            Host = (230, place => BuildCook(place, party)),
            Row = (74, BuildWords),
            Signs = BuildSigns,
            Goods =
            [
                new((place, _) => BuildCake(place, party))
                {
                    Instead = place => place.Piece("price", 0, 0, static _ => { }).Get(out pricePlace).At(0, 0),
                },
            ],
        }.Open(Object, party.Title, () => OnClick("close"), "offer_no_thanks");
        cook!.SetOutfits(party.Look);
        // A player who has started the cafe over has fewer stars than last time.
        Show(
            Math.Min(
                dict_lastProgress.Value.GetValueOrDefault(party.stageId, int.MaxValue),
                party.GetCurrentProgress()
            ),
            isNew: false
        );
        RealTimer.instance.onTick += OnTick;
        OnTick();
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    void BuildCook(SceneObject place, LocalEventManager.LocalEventDTO party)
    {
        place.Picture("interface/season/pedestal", 150, -62, 28);
        var stand = place.Place("cook", new(-62, 46));
        stand.Scale = new(1.35f);
        cook = stand.Add(new UiPlayerWrapper());
        place.SkillsOf(party.Clothes, 8, 112);
    }

    void BuildSigns(Box signs)
    {
        signs
            .TimeLeft("", width: SignWidth)
            .Get(out txt_time!)
            .At(SignWidth / 2, 0)
            .Piece(
                "stars",
                0,
                0,
                stars =>
                {
                    attractor_ingredient = stars
                        .Picture("star", 36, 22)
                        .Add(new ParticleAttractor { pSys = emitter_ingredient, IsOn = false });
                    current_stars = stars.Display("", 28, 48, align: 0);
                }
            )
            .At(0, -50);
    }

    void BuildCake(SceneObject parent, LocalEventManager.LocalEventDTO party)
    {
        var place = parent.Place("cake", new(0, CakeFoot * CakeScale));
        place.Scale = new(CakeScale);
        emitter_ingredient = place
            .Picture(CafeIds.HousePicture(party.stageId), 136, 0, 64)
            .AddChild("stars")
            .Add(
                new Particles
                {
                    Faces = [Pictures.Get(Pieces.ArtOf("star"))],
                    IsEmitting = false,
                    Speed = new(60, 260),
                    Life = 2,
                    Size = new(18, 28),
                    SortOrder = 1,
                }
            );
        place
            .Picture("interface/season/birthday", 440, 0, -100)
            .GetRequired<Sprite>()
            .Show("interface/season/birthday", new() { Colours = party.Colours });
        for (var i = 0; i < party.milestones.Count; i++)
        {
            var x = (i - (party.milestones.Count - 1) / 2f) * NextCandle;
            milestoneStars.Add(place.Picture("interface/season/candle", 33, x, -70));
            place.Picture("star", 20, x - 16, -146);
            targetStarsText.Add(place.Display($"{party.milestones[i].targetStar}", 17, x + 10, -146));
        }
    }

    void BuildWords(SceneObject place)
    {
        text = place.Read("", 20, y: 12).FitInto(new(600, 52));
        candlesText = place.Read("", 20, y: -28);
    }

    void OnTick()
    {
        if (Party is not { } party)
            return;
        // Once the party is over, the countdown is replaced by a text that says so. The popup can still be open then,
        // because the player may have a free suit to collect.
        txt_time.Show(
            party.GetETA() is > 0 and var left
                ? LocalizationManager.instance.GetTimeShort(left)
                : $"{(Words)"outfit_event_caption_end"}",
            isLow: false
        );
    }

    /// <summary>Shows a number of stars, and the candles that they light.</summary>
    /// <param name="isNew">If true, a newly lit candle is animated.</param>
    void Show(int stars, bool isNew)
    {
        if (Party is not { } party)
            return;
        dict_lastProgress.Value[party.stageId] = stars;
        current_stars.Words = $"{Math.Max(0, stars)}";
        var reached = party.GetCurrentMilestone(stars)?.index ?? -1;
        for (var i = 0; i < milestoneStars.Count; i++)
            milestoneStars[i].GetRequired<Sprite>().State = i <= reached ? "on" : "off";
        if (reached == milestone && buy is not null)
            return;
        milestone = reached;
        FixPrice(party);
        if (!isNew)
            return;
        milestoneStars[reached].Bump();
        SoundManager.instance.PlayFx("pick-gem");
    }

    bool IsLast => milestone == milestoneStars.Count - 1;

    void FixPrice(LocalEventManager.LocalEventDTO party)
    {
        var cafe = LevelManager.instance.GetStage(party.stageId)?.GetNameLocalized() ?? "";
        text.Text = $"{new Words(IsLast ? "party_text_last" : "party_text", ("[0]", $"{cafe}"))}";
        var price = GameConfig.GetOutfitEventPrice(milestone);
        var discount = MathF.Round(100 * (1 - price.value / GameConfig.GetOutfitEventPrice(-1).value));
        var isOwned = party.Clothes.All(static item => item.IsCollected);
        candlesText.Text =
            IsLast || isOwned
                ? ""
                : $"{new Words("party_candles", ("[0]", $"{milestone + 1}"), ("[1]", $"{discount}"))}";
        buy?.Destroy();
        buy = pricePlace.AddChild("buy");
        var isFree = IsLast && party.milestones[milestone].isFree;
        if (isFree)
            buy.Box().Next("party_take", () => OnClick("buy"), icon: "gift", height: 68, width: 240).Named("take");
        else if (isOwned)
            buy.Box().Row(static row => row.Picture(Pieces.Kit + "check", 34).Text("season_pass_owned", 22)).At(0, 0);
        else if (IsLast)
            buy.Box()
                .Button($"{party.GetPriceStamp()}", () => OnClick("buy"), Tone.Green, "gift", 62, 240)
                .Named("take");
        else
            buy.Box().Button($"{price.value:N0}", () => OnClick("buy"), Tone.Green, "gem", 62, 240).Named("take");
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED)
            CountStars();
        if (name == EXITING)
            cook?.ClearBody();
        if (name == EXITED)
            ByeBye();
    }

    /// <summary>
    /// Lets the stars that were earned since the last visit fly out of the cafe. They light their
    /// candles when they arrive.
    /// </summary>
    void CountStars()
    {
        if (Party is not { } party)
            return;
        var from = dict_lastProgress.Value[party.stageId];
        var to = party.GetCurrentProgress();
        if (to <= from)
            return;
        cg.Interactable = false;
        emitter_ingredient.Emit(Math.Min(to - from, MaxFlyingStars));
        After(HoverSeconds, () => attractor_ingredient.IsOn = true);
        attractor_ingredient.onFirstParticleReach += () => CountUp(from, to);
    }

    void CountUp(int from, int to) =>
        Tweens
            .To(
                this,
                () => from,
                value => Show((int)MathF.Floor(value), isNew: true),
                to,
                Math.Min((to - from) * .1f, MaxCountingSeconds)
            )
            .WithEase(Ease.Linear)
            .InRealTime()
            .Then(() => cg.Interactable = true);

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "buy")
            Buy();
        Exit();
    }

    void Buy()
    {
        if (Party is not { } party)
            return;
        if (IsLast)
        {
            party.Claim();
            return;
        }
        var item = $"outfitev_{party.stageId}_{milestone}";
        var price = GameConfig.GetOutfitEventPrice(milestone);
        PopupClaimPrizeDTO? suit = null;
        var payment = new Price(price, buy?.GetInChildren<Label>())
        {
            CannotAfford = () =>
            {
                OutfitEventButton.instance?.SetReOpenPopUp();
                MallerManager.instance.ShowMallerMenu(item, "", [new(price)]);
            },
        };
        if (
            Checkout.Sell(item, TrackingAnalManager.SINK_EVENT_OUTFIT, payment, () => suit = party.GrantSuit())
            && suit is not null
        )
            PopupClaimPrize.CreateSequence(suit);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }
}
