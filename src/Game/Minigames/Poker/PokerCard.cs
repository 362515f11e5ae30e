namespace Kettlorum.Game.Minigames;

/// <summary>A card on the snowman's table.</summary>
public sealed class PokerCard : Component
{
    const float FlipSeconds = .25f;
    const float HoldSeconds = .25f;
    const float Rise = 30;

    /// <summary>How many seconds it takes to move a card.</summary>
    internal const float moveTarget_time = .3f;

    public required bool IsPlayer { get; init; }

    /// <summary>The card's position before the hands are sorted at the end of the game.</summary>
    public required Vector2 Home { get; init; }
    public required Action<PokerCard> Clicked { get; init; }

    /// <summary>
    /// Enabled only while the player may choose. Otherwise, the first click that counts could look like the second half
    /// of a double click.
    /// </summary>
    readonly Button button = new() { Interactable = false };

    SceneObject parent = null!;
    SceneObject held_parent = null!;
    SceneObject hold_upper_parent = null!;
    SceneObject glow = null!;
    Sprite face = null!;

    /// <summary>True if the player wants to keep this card.</summary>
    public bool isSelect { get; private set; }

    protected override void Created()
    {
        var width = IsPlayer ? 106 : 78;
        Object.Size = new(width, width * 148 / 112f);
        parent = Object.AddChild("card");
        glow = parent.Art("memory/glow", width: width * 1.21f);
        face = parent.Art("poker/back", IsPlayer ? "player" : "bot", width).GetRequired<Sprite>();
        held_parent = parent.Art("poker/held", width: 64, at: new(0, 72));
        hold_upper_parent = parent.Art("poker/hint", width: 40, at: new(0, 70));
        glow.Active = held_parent.Active = hold_upper_parent.Active = false;
        Object.Add(button).Clicked += () =>
        {
            if (!Pointer.IsDoubleClick) // The second click would undo the first.
                Clicked(this);
        };
    }

    internal void MoveToTarget(Vector2 target_position, float delay = 0) =>
        Object.MoveTo(target_position, moveTarget_time).WithEase(Ease.InSine).Delay(delay);

    /// <summary>Turns the card face up.</summary>
    internal void Show(PokerCard_Prob card, float delay = 0) => Flip($"poker/card-{card.CARD_ID}", null, delay);

    internal void Hide() => Flip("poker/back", IsPlayer ? "player" : "bot", 0);

    void Flip(string art, string? state, float delay) =>
        parent
            .ScaleTo(new Vector2(0, 1), FlipSeconds)
            .WithEase(Ease.OutQuad)
            .Delay(delay)
            .Then(() =>
            {
                face.Show(art, new(state));
                parent.ScaleTo(1, FlipSeconds).WithEase(Ease.OutQuad);
            });

    /// <summary>Lets the player choose whether to keep the card.</summary>
    internal void AskToKeep() => button.Interactable = hold_upper_parent.Active = true;

    internal void Select(bool isHeld)
    {
        isSelect = held_parent.Active = isHeld;
        hold_upper_parent.Active = !isHeld;
        parent.MoveYTo(isHeld ? Rise : 0, HoldSeconds);
    }

    /// <summary>Moves the card back down and removes its marks. Called when the player has finished choosing.</summary>
    internal void Release()
    {
        isSelect = button.Interactable = held_parent.Active = hold_upper_parent.Active = false;
        parent.MoveYTo(0, HoldSeconds);
    }

    internal void SetGlow(bool isOn) => glow.Active = isOn;
}
