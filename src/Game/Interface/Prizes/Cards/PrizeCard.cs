namespace Kettlorum.Game;

/// <summary>What happens to a card on its way.</summary>
public interface IPopupPrize
{
    /// <summary>It turns over.</summary>
    void OnPreArrive();

    /// <summary>It lies in its place.</summary>
    void OnArrive();
}

/// <summary>
/// One thing that was won. The card springs out of the chest face down, turns over in the air and sparkles where it lands. It only shows:
/// what is on it is the player's already. To write one, derive from this and fill <see cref="Paint(string, string)"/> in a SetData of your own.
/// </summary>
public abstract class PrizeCard : Component, IPopupPrize
{
    const float FlightSeconds = .46f, RiseSeconds = .322f, TurnsAfter = .22f, TurnSeconds = .2f, ArcHeight = 40;
    const int Stars = 30;

    const string Art = "interface/prize/";
    static readonly Vector2 windowSize = new(74, 68);

    SceneObject leaf = null!, back = null!, front = null!, window = null!;
    Particles sparks = null!;

    /// <summary>Flies to its bar when the player takes the card. Null for what no bar counts, and when it has flown.</summary>
    protected CurrencySTO? flying;

    /// <summary>Below the picture.</summary>
    protected Label txt_value { get; private set; } = null!;

    /// <summary>Clothes want to be looked at.</summary>
    internal virtual bool IsLarge => false;

    /// <summary>For what else is on the card: a mark, a badge.</summary>
    private protected SceneObject OnFront => front;

    /// <summary>Worth a cheer.</summary>
    protected virtual bool IsBigDeal => false;

    protected virtual string Sound => "ui-chest-prize-open";

    protected override void Created()
    {
        leaf = Object.Child("leaf");
        back = leaf.Picture(Art + "card-back");
        front = leaf.Picture(Art + "card-front");
        window = front.Child("window");
        (window.Y, window.Size) = (18, windowSize);
        window.Add<ClipGroup>();
        txt_value = front.Read("", 20, y: -38);
        (txt_value.MostWidth, txt_value.Shrinks) = (70, true);
        sparks = Party.Sparks(Object);
        front.Active = false;
        Object.Scale = default;
    }

    /// <summary>What the card says: a picture, and a word or a sum.</summary>
    protected void Paint(string art, string text) => Paint(Pictures.Get(Pieces.ArtOf(art)), text);

    private protected void Paint(Picture picture, string text)
    {
        var room = windowSize - new Vector2(8);
        window.Child("picture", root => root.Add(new Sprite(picture))).Size = picture.Size * Math.Min(room.X / picture.Size.X, room.Y / picture.Size.Y);
        txt_value.Text = text;
    }

    /// <summary>The same with something that moves in place of a picture.</summary>
    protected void Paint(Template build, string text)
    {
        window.Child("show", build);
        txt_value.Text = text;
    }

    protected static string Plus(float amount) => $"+{Numbers.Text(amount)}";

    internal void FlyTo(Vector2 slot, float size)
    {
        var peak = Math.Max(slot.Y, Object.Y) + ArcHeight;
        Tweens.Sequence(this)
            .Insert(0, Object.ScaleTo(size, FlightSeconds).By(Ease.OutBack))
            .Insert(0, Object.MoveXTo(slot.X, FlightSeconds).By(Ease.Linear))
            .Insert(0, Object.MoveYTo(peak, RiseSeconds).By(Ease.OutSine))
            .Insert(RiseSeconds, Object.MoveYTo(slot.Y, FlightSeconds - RiseSeconds).By(Ease.InSine))
            .Call(TurnsAfter, OnPreArrive)
            .Call(FlightSeconds, OnArrive);
    }

    /// <summary>It is there at once, and says nothing: the player has no time.</summary>
    internal virtual void LieAt(Vector2 slot, float size)
    {
        Tweens.Kill(this);
        Tweens.Kill(leaf);
        (Object.Position, Object.Scale, leaf.Scale) = (slot, new(size), Vector2.One);
        FaceUp();
        OnArrive();
    }

    public virtual void OnPreArrive()
    {
        TurnOver();
        SoundManager.instance.PlayFx(IsBigDeal ? "ui-wao" : Sound);
    }

    public virtual void OnArrive() => sparks.Emit(IsBigDeal ? Stars : Stars / 3);

    void TurnOver()
    {
        leaf.ScaleTo(new Vector2(0, 1), TurnSeconds / 2).By(Ease.InSine).Then(() =>
        {
            FaceUp();
            leaf.ScaleTo(1, TurnSeconds / 2).By(Ease.OutSine);
        });
    }

    void FaceUp() => (back.Active, front.Active) = (false, true);

    /// <summary>The player takes it.</summary>
    public virtual void EmitPrize()
    {
        if (flying is not { } money) return;
        flying = null;
        ParticleRewardManager.instance.Emit(money.currency_id, money.value, Object.WorldPosition, money.tag, pay: false);
    }

    /// <summary>Nobody has taken it. Its bar has waited for it all the same.</summary>
    protected override void Destroyed()
    {
        if (flying is { } money && BalanceManager.Exists) BalanceManager.instance.UpdateCurrency(money.currency_id);
    }
}
