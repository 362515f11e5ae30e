namespace Kettlorum.Game.Foodtruck;

/// <summary>A stop on the road: completed, next or still ahead. Guests wait at the next one.</summary>
public sealed class LevelButtonFoodtruck : Component
{
    const float FaceSize = 66;
    const float CurrentSize = 76;
    const float FaceY = -64;
    const float Digits = 26;
    const float CurrentDigits = 31;
    const float FlagDigits = 22;
    const float DigitsY = 2;

    /// <summary>The guests who wait at the next stop.</summary>
    static readonly string[] guests = ["office", "student", "tourist"];

    SceneObject face = null!;
    Label digits_level = null!;
    SceneObject? waiting;

    public int level { get; private set; }

    protected override void Created()
    {
        face = Object.Picture("interface/map/day-done", FaceSize, y: FaceY);
        digits_level = face.Display("", Digits, y: DigitsY);
        var button = face.Add<Button>();
        button.Clicked += OnClick;
        button.StateChanged += face.ScaleForState;
    }

    public void SetLevel(int level, bool isLock)
    {
        this.level = level;
        digits_level.Words = $"{level}";
        Show(isLock ? "day-locked" : "day-done", isLock ? Palette.Asleep : Color.White);
    }

    void Show(string art, Color text)
    {
        face.GetRequired<Sprite>().Show($"interface/map/{art}");
        digits_level.Tint = text;
    }

    /// <summary>
    /// Marks the stop as the next one, without an animation. Used if it already was the next one on the player's last
    /// visit.
    /// </summary>
    public void HasAlreadyCurrent()
    {
        ShowAsNext();
        waiting!.GetRequired<Group>().Opacity = 1;
    }

    /// <summary>Marks the stop as completed. Called when its day has just been won.</summary>
    public void SetComplete()
    {
        SoundManager.instance.PlayFx("merge-motherday-complete-bar");
        waiting?.FadeTo(0, .3f).Then(waiting.Destroy);
        waiting = null;
        face.Size = new(FaceSize);
        digits_level.LetterSize = Digits;
        Show("day-done", Color.White);
        face.Bump();
        ResultEffects.AddSparks(face).Emit(14);
    }

    /// <summary>Marks the stop as the next one. Called when the truck has just arrived there.</summary>
    public void SetCurrent()
    {
        SoundManager.instance.PlayFx("merge-motherday-heart-fill-bar");
        ShowAsNext();
        face.Bump();
        waiting!.FadeTo(1, .4f);
    }

    void ShowAsNext()
    {
        Show("day-done", Color.White);
        face.Size = new(CurrentSize);
        face.Y = FaceY;
        digits_level.LetterSize = CurrentDigits;
        digits_level.Object.Y = DigitsY;
        waiting = Object.AddChild(
            "waiting",
            waiting =>
            {
                waiting.Add(new Group { Opacity = 0 });
                var glow = waiting.Picture("interface/kit/halo", 150, y: FaceY);
                glow.Pulse();
                foreach (var (i, name) in guests.Index())
                    waiting.AddChild(
                        name,
                        guest =>
                        {
                            guest.Scale = new Vector2(i == 2 ? -1 : 1, 1) * .46f;
                            guest
                                .Add(new Puppet(name) { Mood = i == 1 ? "happy" : "delighted" })
                                .Play(i == 1 ? "wait-happy" : "wait-delighted", i * .3f);
                        },
                        new(i * 30 - 34, i == 1 ? 29 : 32)
                    );
                var pin = waiting.Picture("pin", 40, y: -8);
                pin.MoveYTo(0, .6f).WithEase(Ease.InOutSine).Loop(yoyo: true);
            }
        );
        // Drawn first, so that the glow is behind the stop and the guests are behind the road's fence.
        waiting.SiblingIndex = 0;
    }

    /// <summary>Puts a flag on the last stop of the road.</summary>
    public void SetLast()
    {
        face.GetRequired<Sprite>().Show("interface/truck/day-last");
        face.Size = new(70, 93);
        face.Y = FaceY + 7;
        digits_level.Tint = Color.White;
        digits_level.LetterSize = FlagDigits;
        digits_level.Object.Y = -21;
    }

    public void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        if (!RewardTrackUIManager.instance.IsUnlocked())
            GoldenPassFoodtruckButton.instance.OpenPopupGoldenPass();
        else if (!ConnectionManager.instance.IsConnected)
            ConnectionManager.instance.ShowLostConnection();
        else if (level == LevelManagerFoodtruck.instance.DayBest)
        {
            ScreenLevelMapFoodtruck.instance.MapWorld.SelectLevel(level);
            SoundManager.instance.PlayFx("ui-click");
        }
    }
}
