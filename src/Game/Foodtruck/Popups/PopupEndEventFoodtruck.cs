namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Shown when the road is finished or the race is over. Two dials show how far the player has come, and a text explains
/// what starts next.
/// </summary>
public sealed class PopupEndEventFoodtruck : UiPopup
{
    const float CountsPerSecond = 120;
    const float MaxCountingSeconds = 5;
    const float WaitSeconds = 1.5f;

    /// <summary>True if the race is over, false if only the road is finished.</summary>
    bool isEndEvent;

    /// <summary>True once the player has pressed something, which skips the animation.</summary>
    bool isSkipped;
    long openedFrame;

    string temp_click_id = "";
    SceneObject confirm = null!;
    readonly List<SoundSource> countingSounds = [];

    static FoodtruckProgressController Progress => FoodtruckProgressController.instance;

    public void SetData(bool isEndEvent) => this.isEndEvent = isEndEvent;

    protected override void Created()
    {
        // Shows the player's coins, so that they can be compared with the price of the next road.
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Coins));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        openedFrame = Time.Frame;
        var textPrefix =
            !isEndEvent ? "ftr_end_road"
            : FoodtruckEventController.instance.IsEndCurrentTournament() ? "ftr_end_tour"
            : "ftr_end_season";
        var isOver = !FoodtruckEventController.instance.HasRemoteEventConfig();
        var days = LevelManagerFoodtruck.instance.DayBest - 1;
        var daysSum = isEndEvent ? Progress.getCurrentDayComplete + days : days;
        var fuelSum = isEndEvent ? Progress.getTotalFuelCollected : Progress.getCurrentFuelCollected;
        Dial? road = null,
            tank = null;
        Object
            .Popup(680)
            .Ribbon(new Words($"{textPrefix}_title"))
            .Close(() => OnClick("close"))
            .Footer(foot =>
                foot.Spring()
                    .Button("ftr_end_stay", () => OnClick("close"), Tone.Quiet, height: 62, width: 180)
                    .Named("stay")
                    .Gap(28)
                    .Next(
                        new Words(isOver ? "ftr_end_leave" : $"{textPrefix}_btn"),
                        () => OnClick("confirm_close"),
                        icon: "arrow",
                        height: 66
                    )
                    .Named("confirm")
                    .Get(out confirm)
                    .Spring()
            )
            .Text(
                new(
                    $"{textPrefix}_desc",
                    ("[n]", $"\n"),
                    ("[0]", $"{GameConfigFoodtruck.GetFreePassPrice().value:N0}")
                ),
                20
            )
            .Row(row =>
                row.Spring()
                    .Piece(
                        "days",
                        190,
                        204,
                        on => road = on.Add(new Dial("calendar", "ftr_end_days", Math.Max(30, daysSum)))
                    )
                    .Spring()
                    .Piece(
                        "fuel",
                        190,
                        204,
                        on => tank = on.Add(new Dial("truck-fuel", "ftr_end_fuel", Math.Max(24_000, fuelSum)))
                    )
                    .Spring()
            );
        confirm.Add(
            new Group
            {
                Opacity = 0,
                Interactable = false,
                BlocksPointer = false,
            }
        );
        Enter();
        StartRoutine(Present((road!, daysSum), (tank!, fuelSum)));
    }

    /// <summary>A press skips the animation, except for the press that opened the popup.</summary>
    protected override void Step() => isSkipped |= Pointer.WasPressed && Time.Frame > openedFrame;

    /// <summary>Lets the dials count up, then enables the button that continues.</summary>
    IEnumerator<object?> Present(params (Dial Dial, int Sum)[] dials)
    {
        yield return Pause(WaitSeconds);
        var seconds = 0f;
        foreach (var (dial, sum) in dials)
            seconds = Math.Max(seconds, Count(dial, sum));
        yield return Pause(seconds);
        if (isSkipped)
            Array.ForEach(dials, static dial => dial.Dial.Finish());
        yield return Pause(.5f);
        var group = confirm.GetRequired<Group>();
        group.Interactable = true;
        group.BlocksPointer = true;
        confirm.FadeTo(1, .3f);
    }

    /// <summary>Waits until the time is over or the player has pressed something.</summary>
    Wait Pause(float seconds)
    {
        var end = Time.RealNow + seconds;
        return Wait.Until(() => isSkipped || Time.RealNow >= end);
    }

    /// <returns>Seconds that the animation takes.</returns>
    float Count(Dial dial, int to)
    {
        if (to == 0)
            return 0;
        var seconds = Math.Min(MaxCountingSeconds, to / CountsPerSecond);
        var sound = SoundManager.instance.PlayFx("ui-score-counter", loop: true);
        if (sound is not null)
            countingSounds.Add(sound);
        dial.RunTo(to, seconds).Then(() => sound?.Stop());
        return seconds;
    }

    void StopAllSounds() => countingSounds.ForEach(static sound => sound.Stop());

    public override void OnClick(string id)
    {
        StopAllSounds();
        SoundManager.instance.PlayFx("ui-click");
        temp_click_id = id;
        cg.Interactable = false;
        if (id == "confirm_close")
            Confirm();
        Exit();
    }

    void Confirm()
    {
        if (!isEndEvent)
        {
            // If the race has ended while the player was reading, the map is about to show its end. The player then
            // starts a new race, not just a new road.
            if (FoodtruckManager.IsNewSeason())
                return;
            FoodtruckManager.instance.ConfirmCompleteRoad();
            FoodtruckManager.NewFoodtruckTransition();
            return;
        }
        FoodtruckManager.instance.ConfirmEndWeekEvent();
        if (!FoodtruckEventController.instance.HasRemoteEventConfig())
        {
            ScreenLevelMapFoodtruck.ReturnToCafeMap();
            return;
        }
        // Continues whatever the server answers, because the next race has already started.
        LoadingManager.instance.ShowLoading();
        FTR_SaveSystem.instance.LoadWinners(
            static (_, _) =>
            {
                LoadingManager.instance.HideLoading();
                FoodtruckManager.NewFoodtruckTransition();
            }
        );
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED)
            ByeBye();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        StopAllSounds();
    }

    /// <summary>A dial whose needle rises with the number.</summary>
    /// <param name="maximum">The number at the end of the scale.</param>
    sealed class Dial(string icon, string text, float maximum) : Component
    {
        const float StartAngle = 140;

        SceneObject needle = null!;
        Counter number = null!;
        Tween? rotation;
        Tween? count;

        protected override void Created()
        {
            Object.Picture("interface/truck/dial", 172, y: 16);
            Object.Picture(icon, 36, y: 52);
            needle = Object.Picture("interface/truck/needle", 172, y: 16);
            needle.Rotation = StartAngle;
            number = Object
                .Nine("currency", width: 128, height: 36, x: 0, y: -41)
                .Object.Display("", 20)
                .Object.Add(new Counter());
            Object.Read(new(text), 18, y: -92);
        }

        internal Tween RunTo(int sum, float seconds)
        {
            rotation = needle
                .RotateTo(StartAngle - 2 * StartAngle * sum / maximum, seconds)
                .WithEase(Ease.Linear)
                .InRealTime();
            return count = number.RunTo(sum, seconds).InRealTime();
        }

        internal void Finish()
        {
            rotation?.Kill(complete: true);
            count?.Kill(complete: true);
        }
    }
}
