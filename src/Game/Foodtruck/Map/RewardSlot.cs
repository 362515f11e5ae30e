namespace Kettlorum.Game.Foodtruck;

/// <summary>A gift beside the road, on a crate below its stop.</summary>
public class RewardSlotBase : Component
{
    private protected const float BasicRowY = -154;
    private protected const float GoldenRowY = 140;

    /// <summary>
    /// Distance from the screen's left edge to the end of the row's sign. Gifts fade out before they scroll behind the
    /// sign.
    /// </summary>
    const float SignEnds = 150;
    const float FadeWidth = 50;

    SceneObject content = null!;
    Group fadeGroup = null!;
    Sprite card = null!;
    Group gift = null!;
    SceneObject check = null!;
    SceneObject lockMark = null!;
    SceneObject? name;

    private protected virtual float PlaceY => BasicRowY;
    private protected virtual string LockedLook => "later";

    /// <summary>True if the gift's row is open.</summary>
    public bool isUnlocked { get; private set; }

    public RewardSlotDataDTO data { get; private set; } = new();

    /// <summary>Adds the crate on which the gift stands, or the string of lights from which it hangs.</summary>
    private protected virtual void BuildSupport(SceneObject parent) =>
        parent.Picture("interface/truck/crate", 92, y: PlaceY - 59);

    /// <param name="data">The gift. One without a valid ID is invisible.</param>
    /// <param name="onClaimRequest">Called when the player wants to take a gift that is ready.</param>
    internal void Init(RewardSlotDataDTO data, Action onClaimRequest)
    {
        this.data = data;
        if (RewardClaimBatch.PictureOf(data.id) is not { } icon)
            return;
        var row = Object.AddChild("row");
        fadeGroup = row.Add<Group>();
        BuildSupport(row);
        content = row.AddChild("gift");
        content.Size = new(82, 92);
        content.Y = PlaceY;
        card = content.Add(new Sprite("interface/truck/slot", new(LockedLook)));
        var inside = content.AddChild("inside");
        gift = inside.Add<Group>();
        inside.Picture(icon, 40, y: 12);
        if (data.ammount > 0)
            inside.Display($"{data.ammount}", 20, y: -25);
        check = content.Picture("interface/kit/check", 32, 33, 34);
        lockMark = content.Picture("interface/kit/lock", 28, 34, 36);
        check.Active = false;
        content.Add(new Button { IgnoresEarlyClicks = true }).Clicked += () =>
        {
            if (!isUnlocked)
                GoldenPassFoodtruckButton.instance.OpenPopupGoldenPass();
            else if (CanClaim())
                onClaimRequest();
            else
                ShowName();
        };
    }

    /// <summary>
    /// Shows the gift's name for a moment. Called when the player presses a gift that can't be taken.
    /// </summary>
    void ShowName()
    {
        const float Seconds = 2;
        Pieces.Click();
        if (name is null)
            content.Box().Tooltip(RewardClaimBatch.NameOf(data.id), 200).At(0, 76).Get(out name);
        name!.Active = true;
        CancelCalls(nameof(ShowName));
        After(Seconds, () => name.Active = false, nameof(ShowName));
    }

    bool IsEmpty => RewardClaimBatch.PictureOf(data.id) is null;

    public bool CanClaim() => !IsEmpty && data.state == RewardSlotState.INPROGRESS && isUnlocked;

    public virtual void SetState(RewardSlotState state)
    {
        if (IsEmpty)
            return;
        var isNewlyClaimed =
            state == RewardSlotState.CLAIMED && data.state != RewardSlotState.CLAIMED && card.State == "waiting";
        data.state = state;
        check.Active = state == RewardSlotState.CLAIMED;
        if (isNewlyClaimed)
        {
            check.Scale = default;
            check.ScaleTo(1, .5f).WithEase(Ease.OutBack).InRealTime();
        }
        UpdateLook();
    }

    protected override void LateStep()
    {
        if (!IsEmpty)
            fadeGroup.Opacity = Math.Clamp((Object.WorldPosition.X + View.Size.X / 2 - SignEnds) / FadeWidth, 0, 1);
    }

    public void Unlock(bool isOpen)
    {
        if (IsEmpty)
            return;
        isUnlocked = isOpen;
        UpdateLook();
    }

    void UpdateLook()
    {
        card.State =
            data.state == RewardSlotState.CLAIMED ? "taken"
            : CanClaim() ? "waiting"
            : LockedLook;
        gift.Opacity = card.State == "later" ? .75f : 1;
        lockMark.Active = !isUnlocked;
    }
}

/// <summary>A golden gift, which hangs above the road. It has a padlock until the player has opened its row.</summary>
public sealed class PremiumRewardSlot : RewardSlotBase
{
    /// <summary>Height of the string of lights that runs above the golden row from post to post.</summary>
    internal const float SpanY = 132;

    private protected override float PlaceY => GoldenRowY;
    private protected override string LockedLook => "gold";

    private protected override void BuildSupport(SceneObject parent)
    {
        Object.Picture("interface/truck/span", y: SpanY);
        foreach (var x in (ReadOnlySpan<float>)[-22, 22])
        {
            var rope = parent.AddChild("rope");
            rope.Position = new(x, 186);
            rope.Size = new(3, 14);
            rope.Add(new Fill(Color.Hex("#6B4A6E")));
        }
    }
}

/// <summary>The sign at the beginning of a row, with its name and, while it's closed, a padlock.</summary>
public sealed class RewardPrizeSign(bool isGold) : Component
{
    SceneObject locked = null!;

    protected override void Created()
    {
        Object.Size = new(156, 74);
        Object.Add(new Anchored { Left = 4 });
        Object.Y = isGold ? 140 : -154;
        Object.Add(new NineSprite($"interface/truck/{(isGold ? "sign-gold" : "sign-free")}") { CornerScale = 1 });
        Object.Display(isGold ? "ftr_road_gold" : "ftr_road_basic", 19, 2).Wrap(104, shrinks: true);
        locked = Object.Picture("interface/kit/lock", 38, -62, -34);
        Object.Add<Button>().Clicked += () =>
        {
            if (locked.Active)
                GoldenPassFoodtruckButton.instance.OpenPopupGoldenPass();
        };
    }

    internal void Show(bool isOpen) => locked.Active = !isOpen;
}
