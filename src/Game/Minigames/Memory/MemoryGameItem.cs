namespace Kettlorum.Game.Minigames;

/// <summary>A card on the cat's table. It can flip and glow, and is darkened while it can't be turned.</summary>
public sealed class MemoryGameItem : Component
{
    const float Width = 92;
    const float flip_duration = .3f;
    const float dark_alpha = .35f;
    const float DarkSeconds = .2f;
    const float anim_scale_duration = .5f;

    static readonly Color darkTint = Color.Hex("#2C1E50");

    public enum State
    {
        Hidden,
        Showing,
        Flipping,
    }

    public State state { get; private set; }

    public required int Index { get; init; }

    /// <summary>The look of the card's back.</summary>
    public required string Look { get; init; }

    public required Action<MemoryGameItem> Clicked { get; init; }

    SceneObject parent = null!;
    SceneObject show_side = null!;
    SceneObject hide_side = null!;
    SceneObject glow = null!;
    Sprite front = null!;
    Sprite back = null!;

    /// <summary>How dark the card is at the moment.</summary>
    float darkness;

    /// <summary>How dark the card will be at the end of the animation.</summary>
    float dark_effect;

    protected override void Created()
    {
        Object.Size = new(Width, Width * 148 / 112);
        glow = Object.Art("memory/glow", width: 112);
        parent = Object.AddChild("card");
        hide_side = parent.Art("memory/back", Look, Width);
        show_side = parent.Art("memory/front", "normal", Width);
        front = show_side.GetRequired<Sprite>();
        back = hide_side.GetRequired<Sprite>();
        glow.Active = show_side.Active = false;
        Object.Add(new Button { IgnoresEarlyClicks = true }).Clicked += () => Clicked(this);
    }

    /// <summary>Sets what the card shows when it's turned.</summary>
    internal void SetData(MemoryGameItemDTO data)
    {
        front.State = data.Type switch
        {
            _ when GamePrizes.IsCounted(data.Type) || data.Type == GamePrizes.NewYearSuit => data.big_prize
                ? "big"
                : "normal",
            _ => GamePrizes.RarityOf(data.Value) switch
            {
                OutfitManager.RarityId.Green => "green",
                OutfitManager.RarityId.Blue => "blue",
                OutfitManager.RarityId.Purple => "violet",
                _ => "orange",
            },
        };
        show_side.DestroyChildren();
        if (!GamePrizes.IsCounted(data.Type))
        {
            show_side.Picture(GamePrizes.IconOf(data.Type), 58, y: 3);
            return;
        }
        show_side.Picture(GamePrizes.IconOf(data.Type), 50, y: 14);
        show_side.Read($"{GamePrizes.Amount(data.Type, data.Value)}", 20, y: -26);
    }

    /// <summary>Turns the card face up or face down.</summary>
    internal void SetShow(bool showing, bool immediate = false)
    {
        if (immediate)
        {
            Swap(showing);
            return;
        }
        state = State.Flipping;
        parent
            .ScaleTo(new Vector2(0, 1), flip_duration / 2)
            .WithEase(Ease.InQuad)
            .Then(() =>
            {
                Swap(showing);
                state = State.Flipping;
                parent
                    .ScaleTo(1, flip_duration / 2)
                    .WithEase(Ease.OutQuad)
                    .Then(() => state = showing ? State.Showing : State.Hidden);
            });
    }

    void Swap(bool showing)
    {
        show_side.Active = showing;
        hide_side.Active = !showing;
        state = showing ? State.Showing : State.Hidden;
    }

    internal void SetGlow(bool isOn) => glow.Active = isOn;

    /// <summary>Makes the card dark while it can't be turned.</summary>
    internal void SetInteractable(bool clickable)
    {
        var target = clickable ? 0 : dark_alpha;
        if (target == dark_effect)
            return;
        dark_effect = target;
        Tweens.Kill(this);
        Tweens.To(
            this,
            () => darkness,
            value => front.Overlay = back.Overlay = darkTint.Fade(darkness = value),
            target,
            DarkSeconds
        );
    }

    /// <summary>Makes the card pop up on the table.</summary>
    internal void AnimateIntro(float delay)
    {
        Object.Scale = default;
        Object.ScaleTo(1, anim_scale_duration).WithEase(Ease.OutBack).Delay(delay);
    }
}
