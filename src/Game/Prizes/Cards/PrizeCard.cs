namespace Kettlorum.Game.Prizes;

/// <summary>Callbacks for the steps of a card's animation.</summary>
public interface IPopupPrize
{
    /// <summary>Called when the card turns over.</summary>
    void OnPreArrive();

    /// <summary>Called when the card has reached its place.</summary>
    void OnArrive();
}

/// <summary>
/// A card that shows one prize. It flies out of the chest face down, turns over in the air and sparkles when it lands.
/// The card is only for show: the player already has the prize.
/// </summary>
public sealed class PrizeCard(Prize prize) : Component, IPopupPrize
{
    const float FlightSeconds = .46f;
    const float RiseSeconds = .322f;
    const float TurnDelay = .22f;
    const float TurnSeconds = .2f;
    const float ArcHeight = 40;
    const float RefundDelay = .9f;
    const float RefundSeconds = .3f;
    const int SparkCount = 30;

    /// <summary>The size of the window on a large card, in which a figure shows the prize.</summary>
    internal static readonly Vector2 LargeWindow = new(92, 70);

    /// <summary>The height of a note, which covers the lower edge of the picture.</summary>
    internal const float NoteHeight = 22;

    const string Art = "interface/prize/";
    SceneObject cardBody = null!;
    SceneObject back = null!;
    SceneObject front = null!;
    SceneObject window = null!;
    Label txt_value = null!;
    Particles sparks = null!;

    /// <summary>The name below the card. Null if the picture says enough.</summary>
    Label? name;

    /// <summary>
    /// The badge with what the player gets instead of something that they already had. Null if there is none, or once
    /// it has been shown.
    /// </summary>
    SceneObject? duplicated_bonus;

    public Prize Prize => prize;

    protected override void Created()
    {
        var (art, windowSize, windowY, textSize, textY) = prize.IsLarge
            ? (Art + "card-large-", LargeWindow, 20f, new Vector2(96, 30), -40)
            : (Art + "card-", new(74, 68), 18, new(70, 18), -38);
        cardBody = Object.AddChild("leaf");
        back = cardBody.Picture(art + "back");
        front = cardBody.Picture(art + "front");
        window = front.AddChild("window");
        window.Y = windowY;
        window.Size = windowSize;
        window.Add<ClipGroup>();
        txt_value = front.Read("", prize.IsLarge ? 12.5f : 20, y: textY);
        txt_value.Object.Size = textSize;
        txt_value.Wraps = prize.IsLarge;
        txt_value.Shrinks = true;
        sparks = ResultEffects.AddSparks(Object);
        front.Active = false;
        Object.Scale = default;
        prize.Draw(this);
    }

    /// <summary>Fills the card with a picture and a text, such as a name or an amount.</summary>
    internal void Paint(string art, string text)
    {
        var picture = Pictures.Get(Pieces.ArtOf(art));
        var maxSize = window.Size - new Vector2(8);
        window.AddChild("picture", root => root.Add(new Sprite(picture))).Size =
            picture.Size * Math.Min(maxSize.X / picture.Size.X, maxSize.Y / picture.Size.Y);
        txt_value.Text = text;
    }

    /// <summary>Fills the card with animated objects and a text, such as a name or an amount.</summary>
    internal void Paint(Template build, string text)
    {
        window.AddChild("show", build);
        txt_value.Text = text;
    }

    /// <summary>
    /// Fills the card for something that can be collected. A tag says whether it's new or the player already had it.
    /// </summary>
    internal void Paint(Template build, Words name, bool isDuplicate)
    {
        Paint(build, name.ToString());
        var tag = front.AddChild("tag");
        tag.Position = new(-38, 64);
        tag.Rotation = 8;
        var face = tag.Nine(isDuplicate ? "plate-locked" : "badge", 0, 26);
        var label = tag.Display(isDuplicate ? "txt_repeated" : "txt_new", 13).Fit(54);
        face.Object.Size = new(MathF.Ceiling(label.PreferredSize.X) + 16, 26);
    }

    /// <summary>
    /// Writes the prize's name below the card, for things that not everyone recognises by their picture.
    /// </summary>
    internal void Name(Words name)
    {
        this.name = front.Display(name, 16, y: -98).FitInto(new(122, 44));
        this.name.Align = new(.5f, 1);
    }

    /// <summary>Hides the name, because there is another row of cards where it would be.</summary>
    internal void HideName() => name?.Object.Active = false;

    internal void Mark(OutfitManager.RarityId rarity) => front.Picture(RarityMark.Of(rarity), 30, 44, 62);

    /// <summary>
    /// Adds an icon in the corner for something important, such as a clock if the clothes are only lent.
    /// </summary>
    internal void AddMark(string icon) => front.Picture(icon, 34, 46, 26);

    /// <summary>Adds a note with more details over the lower edge of the picture.</summary>
    internal void AddNote(Action<Box> fill)
    {
        var note = front.AddChild("note");
        note.Y = -13;
        note.Size = new(0, NoteHeight);
        note.Nine("plate-locked", 0, 0, corners: .5f).Object.Add(Anchored.ToAllEdges());
        note.Add(
            new RowLayout
            {
                Spacing = 2,
                Padding = new(8, 0),
                FitsWidth = true,
            }
        );
        fill(note.Box());
    }

    /// <summary>
    /// Adds a badge with what the player gets instead of something that they already had. It appears a moment after the
    /// card has turned over.
    /// </summary>
    internal void AddRefund(CurrencySTO refund)
    {
        duplicated_bonus = front.AddChild("duplicate");
        duplicated_bonus.Y = -74;
        duplicated_bonus.Scale = default;
        duplicated_bonus.Nine("plate-locked", 84, 30);
        duplicated_bonus.Picture(CurrencyIcons.Of(refund.currency_id), 26, -22, 1);
        duplicated_bonus.Display($"+{refund.value}", 18, 16, 1);
    }

    internal void FlyTo(Vector2 slot, float size)
    {
        var peak = Math.Max(slot.Y, Object.Y) + ArcHeight;
        Tweens
            .Sequence(this)
            .Insert(0, Object.ScaleTo(size, FlightSeconds).WithEase(Ease.OutBack))
            .Insert(0, Object.MoveXTo(slot.X, FlightSeconds).WithEase(Ease.Linear))
            .Insert(0, Object.MoveYTo(peak, RiseSeconds).WithEase(Ease.OutSine))
            .Insert(RiseSeconds, Object.MoveYTo(slot.Y, FlightSeconds - RiseSeconds).WithEase(Ease.InSine))
            .Call(TurnDelay, OnPreArrive)
            .Call(FlightSeconds, OnArrive);
    }

    /// <summary>
    /// Puts the card in its place without an animation or a sound, and face up, because the player has skipped the
    /// animation.
    /// </summary>
    internal void PlaceAt(Vector2 slot, float size)
    {
        Tweens.Kill(this);
        Tweens.Kill(cardBody);
        Object.Position = slot;
        Object.Scale = new(size);
        cardBody.Scale = Vector2.One;
        ShowFront();
        OnArrive();
        if (!HasCall(nameof(ShowDuplicated)))
            ShowDuplicated();
    }

    public void OnPreArrive()
    {
        TurnOver();
        SoundManager.instance.PlayFx(prize.IsBigDeal ? "ui-wao" : prize.Sound);
        After(RefundDelay, ShowDuplicated);
    }

    public void OnArrive() => sparks.Emit(prize.IsBigDeal ? SparkCount : SparkCount / 3);

    void TurnOver()
    {
        cardBody
            .ScaleTo(new Vector2(0, 1), TurnSeconds / 2)
            .WithEase(Ease.InSine)
            .Then(() =>
            {
                ShowFront();
                cardBody.ScaleTo(1, TurnSeconds / 2).WithEase(Ease.OutSine);
            });
    }

    void ShowFront()
    {
        back.Active = false;
        front.Active = true;
    }

    void ShowDuplicated()
    {
        if (duplicated_bonus is not { } badge)
            return;
        duplicated_bonus = null;
        var finalY = badge.Y;
        badge.Y -= 30;
        badge.MoveYTo(finalY, RefundSeconds).WithEase(Ease.OutBack);
        badge.ScaleTo(1, RefundSeconds).WithEase(Ease.OutBack);
    }

    /// <summary>Updates the balance bar, in case the player never took the card.</summary>
    protected override void Destroyed() => prize.UpdateBarAtOnce();
}
