namespace Kettlorum.Game.Events;

/// <summary>One cup with its two prizes, and a button to fill the next cup, which costs gems.</summary>
public sealed class PopupGlobalEventWelcomeMilestone : Component
{
    const string Cup = "interface/season/cup";
    const float Pitch = 146;
    const float FadeSeconds = .3f;
    const float QuietSeconds = .2f;

    /// <summary>
    /// When the sound of a full cup was last played. If several cups fill up at the same time, it's only played for one
    /// of them.
    /// </summary>
    static readonly PerGame<double> last_open_sfx = new(static () => double.MinValue);

    SceneObject cup = null!;
    SceneObject? skipButton;

    public required PopupGlobalEventWelcomePrizesTable parent { get; init; }
    public required int index { get; init; }
    public required string colours { get; init; }
    public required bool hasGoldenPass { get; init; }

    internal PopupGlobalEventWelcomePrize normal_prize { get; private set; } = null!;
    internal PopupGlobalEventWelcomePrize golden_prize { get; private set; } = null!;

    static IReadOnlyList<HarvestEventManager.HarvestEventDTO.MilestoneDTO> All =>
        HarvestEventManager.instance.GetHarvestEvent().milestones;

    internal HarvestEventManager.HarvestEventDTO.MilestoneDTO milestone => All[index];
    internal HarvestEventManager.HarvestEventDTO.MilestoneDTO? next_milestone => All.ElementAtOrDefault(index + 1);

    protected override void Created()
    {
        normal_prize = Prize("free", milestone.prize_free, isFree: true, 137);
        golden_prize = Prize("golden", milestone.prize_paid, isFree: false, -119);
        cup = Object.Picture(Cup, 68, 5, 8);
        cup.GetRequired<Sprite>().Show(Cup, new("empty") { Colours = colours });
        Object.Display($"{index + 1}", 22, y: 4);
        if (next_milestone is not null && milestone.skipPrice.value > 0)
            BuildSkip();
    }

    PopupGlobalEventWelcomePrize Prize(string name, HarvestEventPrizeDTO prize, bool isFree, float y)
    {
        var place = Object.AddChild(name);
        place.Y = y;
        return place.Add(
            new PopupGlobalEventWelcomePrize
            {
                parent = parent,
                prize = prize,
                index = index,
                isFree = isFree,
                Locked = !isFree && !hasGoldenPass,
            }
        );
    }

    void BuildSkip()
    {
        var skipPrice = milestone.skipPrice;
        Object
            .Box()
            .Button(
                $"{MathF.Round(skipPrice.value)}",
                () => parent.Skip(this, skipButton!.GetInChildren<Label>()!),
                icon: CurrencyIcons.Of(skipPrice.currency_id),
                height: 36,
                width: 78
            )
            .Get(out skipButton)
            .Named("skip")
            .At(Pitch / 2, -38);
        skipButton.Active = false;
    }

    /// <summary>Shows that the cup is full, and that its prizes can be taken.</summary>
    internal void Open(bool animated)
    {
        cup.GetRequired<Sprite>().State = "full";
        normal_prize.Open();
        golden_prize.Open();
        if (!animated)
            return;
        cup.Bump();
        Object
            .AddChild(
                "steam",
                static steam =>
                    steam.Add(
                        new Particles
                        {
                            Faces = [Pictures.Get(Pieces.Kit + "dot")],
                            Size = new(8, 16),
                            Life = new(.5f, .9f),
                            Speed = new(30, 60),
                            Gravity = new(0, 60),
                            SortOrder = 1,
                        }
                    ),
                new(0, 30)
            )
            .GetRequired<Particles>()
            .Emit(5);
        if (Time.RealNow - last_open_sfx.Value < QuietSeconds)
            return;
        last_open_sfx.Value = Time.RealNow;
        SoundManager.instance.PlayFx("collect-item");
    }

    /// <summary>Shows the button that fills the next cup, if this cup is full and the next one isn't.</summary>
    /// <param name="harvest">The amount of tea, in tokens.</param>
    internal void ShowSkip(float harvest)
    {
        if (skipButton is null || harvest < milestone.target || harvest >= next_milestone?.target)
            return;
        skipButton.Active = true;
        skipButton.FadeTo(1, FadeSeconds);
    }

    internal void HideSkip() => skipButton?.Active = false;
}
