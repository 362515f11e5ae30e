namespace Kettlorum.Game.Prizes;

/// <summary>What happens to a card on its way.</summary>
public interface IPopupPrize
{
    /// <summary>The card turns over.</summary>
    void OnPreArrive();

    /// <summary>The card lies in its place.</summary>
    void OnArrive();
}

/// <summary>
/// One thing that was won. The card springs out of the chest face down, turns over in the air and sparkles where it lands. It only shows:
/// what is on it is the player's already, and has drawn itself.
/// </summary>
public sealed class PrizeCard(Prize prize) : Component, IPopupPrize
{
    const float FlightSeconds = .46f;
    const float RiseSeconds = .322f;
    const float TurnsAfter = .22f;
    const float TurnSeconds = .2f;
    const float ArcHeight = 40;
    const float RefundAfter = .9f;
    const float RefundSeconds = .3f;
    const int Stars = 30;

    /// <summary>The size of the window where somebody shows what was won.</summary>
    internal static readonly Vector2 LargeWindow = new(92, 70);

    /// <summary>How high a note on the picture is.</summary>
    internal const float NoteHeight = 22;

    const string Art = "interface/prize/";
    SceneObject leaf = null!;
    SceneObject back = null!;
    SceneObject front = null!;
    SceneObject window = null!;
    Label txt_value = null!;
    Particles sparks = null!;

    /// <summary>Null for what everybody knows.</summary>
    Label? name;

    /// <summary>Null while nothing comes back, and once it is seen.</summary>
    SceneObject? duplicated_bonus;

    public Prize Prize => prize;

    protected override void Created()
    {
        var (art, windowSize, windowY, textSize, textY) = prize.IsLarge
            ? (Art + "card-large-", LargeWindow, 20f, new Vector2(96, 30), -40)
            : (Art + "card-", new(74, 68), 18, new(70, 18), -38);
        leaf = Object.Child("leaf");
        back = leaf.Picture(art + "back");
        front = leaf.Picture(art + "front");
        window = front.Child("window");
        window.Y = windowY;
        window.Size = windowSize;
        window.Add<ClipGroup>();
        txt_value = front.Read("", prize.IsLarge ? 12.5f : 20, y: textY);
        txt_value.Object.Size = textSize;
        txt_value.Wraps = prize.IsLarge;
        txt_value.Shrinks = true;
        sparks = Party.Sparks(Object);
        front.Active = false;
        Object.Scale = default;
        prize.Draw(this);
    }

    /// <summary>What the card says: a picture, and a word or a sum.</summary>
    internal void Paint(string art, string text)
    {
        var picture = Pictures.Get(Pieces.ArtOf(art));
        var room = window.Size - new Vector2(8);
        window.Child("picture", root => root.Add(new Sprite(picture))).Size =
            picture.Size * Math.Min(room.X / picture.Size.X, room.Y / picture.Size.Y);
        txt_value.Text = text;
    }

    /// <summary>What the card says: something that moves, and a word or a sum.</summary>
    internal void Paint(Template build, string text)
    {
        window.Child("show", build);
        txt_value.Text = text;
    }

    /// <summary>Something that can be collected: what it is called, and whether the player had it before.</summary>
    internal void Paint(Template build, Words name, bool isRepeated)
    {
        Paint(build, name.ToString());
        var tag = front.Child("tag");
        tag.Position = new(-38, 64);
        tag.Turn = 8;
        var face = tag.Nine(isRepeated ? "plate-locked" : "badge", 0, 26);
        var label = tag.Display(isRepeated ? "txt_repeated" : "txt_new", 13).Fit(54);
        face.Object.Size = new(MathF.Ceiling(label.PreferredSize.X) + 16, 26);
    }

    /// <summary>Writes its name below it: not everybody knows it by its picture.</summary>
    internal void Name(Words name)
    {
        this.name = front.Display(name, 16, y: -98).Fill(new(122, 44));
        this.name.Align = new(.5f, 1);
    }

    /// <summary>Hides the name: another row of cards lies there.</summary>
    internal void HideName() => name?.Object.Active = false;

    internal void Mark(OutfitManager.RarityId rarity) => front.Picture(RarityMark.Of(rarity), 30, 44, 62);

    /// <summary>Puts something into the corner that one has to know.</summary>
    internal void AddMark(string icon) => front.Picture(icon, 34, 46, 26);

    /// <summary>Says more of it, over the lower edge of its picture.</summary>
    internal void AddNote(Action<Box> fill)
    {
        var note = front.Child("note");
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

    /// <summary>Seen a moment later: what came back for a thing that the player had before.</summary>
    internal void AddRefund(CurrencySTO refund)
    {
        duplicated_bonus = front.Child("duplicate");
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
            .Insert(0, Object.ScaleTo(size, FlightSeconds).By(Ease.OutBack))
            .Insert(0, Object.MoveXTo(slot.X, FlightSeconds).By(Ease.Linear))
            .Insert(0, Object.MoveYTo(peak, RiseSeconds).By(Ease.OutSine))
            .Insert(RiseSeconds, Object.MoveYTo(slot.Y, FlightSeconds - RiseSeconds).By(Ease.InSine))
            .Call(TurnsAfter, OnPreArrive)
            .Call(FlightSeconds, OnArrive);
    }

    /// <summary>Lies there at once, and says nothing: the player has no time.</summary>
    internal void LieAt(Vector2 slot, float size)
    {
        Tweens.Kill(this);
        Tweens.Kill(leaf);
        Object.Position = slot;
        Object.Scale = new(size);
        leaf.Scale = Vector2.One;
        FaceUp();
        OnArrive();
        if (!HasCall(nameof(ShowDuplicated)))
            ShowDuplicated();
    }

    public void OnPreArrive()
    {
        TurnOver();
        SoundManager.instance.PlayFx(prize.IsBigDeal ? "ui-wao" : prize.Sound);
        After(RefundAfter, ShowDuplicated);
    }

    public void OnArrive() => sparks.Emit(prize.IsBigDeal ? Stars : Stars / 3);

    void TurnOver()
    {
        leaf.ScaleTo(new Vector2(0, 1), TurnSeconds / 2)
            .By(Ease.InSine)
            .Then(() =>
            {
                FaceUp();
                leaf.ScaleTo(1, TurnSeconds / 2).By(Ease.OutSine);
            });
    }

    void FaceUp()
    {
        back.Active = false;
        front.Active = true;
    }

    void ShowDuplicated()
    {
        if (duplicated_bonus is not { } badge)
            return;
        duplicated_bonus = null;
        var rest = badge.Y;
        badge.Y -= 30;
        badge.MoveYTo(rest, RefundSeconds).By(Ease.OutBack);
        badge.ScaleTo(1, RefundSeconds).By(Ease.OutBack);
    }

    /// <summary>Nobody has taken it. Its bar has waited for it all the same.</summary>
    protected override void Destroyed() => prize.Settle();
}
