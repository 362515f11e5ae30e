namespace Kettlorum.Game.Maps;

/// <summary>
/// A stop of the fame road: won, next or locked. Next to it is a portrait of the player who has earned the most there.
/// </summary>
public sealed class RTFLevelButton : Component
{
    const float FaceSize = 74;
    const float CurrentSize = 88;
    const float PortraitSize = .79f;
    const float FrameSize = 96;
    const float FaceX = 104;
    const float PlateWidth = 152;
    const float PlateX = 226;
    const float MedalAfter = 1;

    /// <summary>
    /// The part of a plate's width that's taken up by the coin, the star and the gaps. The rest is for the numbers.
    /// </summary>
    const float IconsWidth = 72;

    static readonly PerGame<int> lastUnlocked = new(static () => -1);

    /// <summary>
    /// The day that has just been won for the first time. -1 if there's none, or once its star has been animated.
    /// </summary>
    public static int last_unlocked
    {
        get => lastUnlocked.Value;
        set => lastUnlocked.Value = value;
    }

    int level;
    SceneObject face = null!;
    RTFLevelManager.RTFStageDTO road = null!;

    /// <summary>Which side of the road the stop is on: 1 for right, -1 for left.</summary>
    int side;

    /// <summary>Shows who holds the record. Null until that's known.</summary>
    SceneObject? holder;

    internal void SetData(RTFLevelManager.RTFStageDTO road, int level, int fame_day)
    {
        this.road = road;
        this.level = level;
        side = Math.Sign(Object.X);
        var isCurrent = level == fame_day;
        if (isCurrent)
            Object.Picture("interface/kit/halo", 180).Pulse();
        face = Object.Picture(
            $"interface/fame/stop-{(isCurrent ? "now" : level < fame_day ? "done" : "locked")}",
            isCurrent ? CurrentSize : FaceSize
        );
        face.Display($"{level}", isCurrent ? 29 : 24).Tint = level > fame_day ? Palette.Asleep : Color.White;
        var button = face.Add<Button>();
        button.Interactable = level <= fame_day;
        button.Clicked += OnClick;
        button.StateChanged += face.ScaleForState;
        if (isCurrent)
            Object.AddChild("you", place => AddPortrait(place, Frame.Own), new(-96 * side, 2)).Scale = new(.83f);
    }

    /// <summary>Makes the new star of the day fly to the star count.</summary>
    internal void AnimateNewStar(SceneObject stars)
    {
        face.DropIn();
        Object.FlyCoinsInto(stars, "star", coins: 1);
    }

    /// <summary>Adds a portrait of the player's cook as they look now.</summary>
    static void AddPortrait(SceneObject place, Frame frame) =>
        place.Add(new Portrait(frame)).Show(SelfieProfile.OwnId, OwnLook);

    internal static string OwnLook
    {
        get
        {
            var look = new GameplayStorageRTF();
            look.StoreGender(GenderManager.instance.GenderId);
            look.StoreOutfitSelection(OutfitManager.instance.items);
            return look.Serialize();
        }
    }

    /// <summary>
    /// Removes the displayed record if this is the stop of the given day. Called for all stops when the record of a day
    /// has changed.
    /// </summary>
    internal void RemoveOutdatedRecord(int level)
    {
        if (level != this.level)
            return;
        holder?.Destroy();
        holder = null;
    }

    /// <summary>
    /// Shows who holds the record, if that's known. Only called for visible stops, so that portraits aren't drawn
    /// before they're needed.
    /// </summary>
    internal void ShowRecord()
    {
        if (
            holder is not null
            || RTF_SaveSystem.instance.GetDBLevel(LevelManager.instance.Stage, level) is not { } best
        )
            return;
        var hadRecord = road.IsHighscoreAtLevel(level);
        if (RTF_SaveSystem.TempAuthUser.logged_in_once)
        {
            if (best.IsMine)
                road.SetHighscoreAtLevel(level);
            else
                road.RemoveHighscoreAtLevel(level);
        }
        var hasLostRecord = hadRecord && !road.IsHighscoreAtLevel(level);
        holder = Object.AddChild("record", static holder => holder.Add(new Group { Opacity = 0 }));
        ShowFace(holder, best, hasLostRecord);
        if (best.IsMine || hadRecord)
            AnimateMedal(holder.Picture("interface/prize/medal-1", 30, 134 * side, -28), !hasLostRecord, hadRecord);
        ShowScore(holder, best);
        if (!best.IsMine)
            ShowOwnBest(holder);
        holder.FadeTo(1, 1);
    }

    void ShowFace(SceneObject holder, RTF_SaveSystem.RTFLevelMetadataDTO best, bool hasLostRecord)
    {
        var face = holder.Place("face", new(FaceX * side, 0));
        face.Scale = new(PortraitSize);
        face.Size = new(FrameSize);
        if (best.IsMine)
            AddPortrait(face, Frame.Gold);
        else
            face.Add(new Portrait(Frame.Plain)).Show(best.uid, best.datax);
        var info = AddExplanation(
            face,
            new(
                best.IsMine ? "fame_record_yours"
                    : hasLostRecord ? "fame_record_taken"
                    : "fame_record_theirs",
                ("[0]", $"{best.Holder}")
            )
        );
        if (hasLostRecord)
            After(
                MedalAfter,
                () =>
                {
                    if (!info.IsDestroyed)
                        info.ShowBriefly();
                }
            );
    }

    void ShowScore(SceneObject holder, RTF_SaveSystem.RTFLevelMetadataDTO best)
    {
        holder.Nine("plate", PlateWidth, 36, PlateX * side, 14).Object.Read(best.Holder, 17, y: 2).Fit(PlateWidth - 18);
        var line = holder.Nine("currency", PlateWidth, 32, PlateX * side, -22).Object.Line(4);
        line.Picture("coin", 24);
        var coins = line.Display($"{best.score:N0}", 17);
        line.Picture("star", 22);
        var stars = line.Display($"{best.stars:N0}", 17);
        // Some players have thousands of stars, so the numbers are scaled down to fit.
        var scale = Math.Min(1, (PlateWidth - IconsWidth) / (coins.TextSize.X + stars.TextSize.X));
        coins.LetterSize *= scale;
        stars.LetterSize *= scale;
    }

    /// <summary>Adds an explanation of the portrait, which appears when the portrait is pressed.</summary>
    UiInfoButton AddExplanation(SceneObject face, Words words)
    {
        var info = face.Add(new UiInfoButton { cloud = BuildBubble() });
        // Build the bubble again, because the stop may have been scrolled to the other half of the window, where
        // bubbles open in the other direction.
        info.onShow = () =>
        {
            info.cloud.Destroy();
            info.cloud = BuildBubble();
            info.cloud.Scale = default;
        };
        face.Add<Button>().Clicked += info.OnClick;
        return info;

        SceneObject BuildBubble()
        {
            var hangs = face.WorldPosition.Y > 0;
            var cloud = face.Bubble(bubble => bubble.Display(words, 21), 330, toLeft: side > 0, hangs);
            cloud.Y = hangs ? -FrameSize / 2 : FrameSize / 2;
            return cloud;
        }
    }

    /// <summary>Adds the player's own best score, for comparison with the record.</summary>
    void ShowOwnBest(SceneObject holder)
    {
        if (road.GetScoreAtLevel(level) is not (> 0 and var score))
            return;
        var ownBest = holder.AddChild("own best");
        ownBest.AddChild("you", place => AddPortrait(place, Frame.Own), new(-70 * side, 2)).Scale = new(.5f);
        var line = ownBest.Nine("currency", width: 84, height: 28, x: -132 * side, y: 0).Object.Line(3);
        line.Picture("coin", 20);
        line.Display($"{score:N0}", 15);
    }

    /// <summary>
    /// Animates a medal that the player has just won or lost. The animation starts late enough for the player to notice
    /// it.
    /// </summary>
    static void AnimateMedal(SceneObject medal, bool hasRecord, bool hadRecord)
    {
        if (hasRecord && hadRecord)
            return;
        medal.Scale = new(hasRecord ? 0 : 1);
        medal.ScaleTo(hasRecord ? 1 : 0, .3f).WithEase(hasRecord ? Ease.OutBack : Ease.InBack).Delay(MedalAfter);
    }

    public void OnClick()
    {
        // The second click of a double click may have been meant for a popup in front of the stop.
        if (Pointer.IsDoubleClick || !PopupManager.instance.TryClick())
            return;
        ScreenLevelMap.instance.MapWorld.SelectRTFLevel(level);
        SoundManager.instance.PlayFx("ui-click");
    }
}
