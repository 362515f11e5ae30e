namespace Kettlorum.Game.Menu;

/// <summary>
/// The form for an email address and a password, in the shape of a letter. It rises out of its envelope, and sinks back
/// when it's sent.
/// </summary>
sealed class MailForm : Component
{
    const float Rise = 120;
    const float RiseSeconds = .3f;

    SceneObject letter = null!;
    SceneObject envelope = null!;
    SceneObject errorText = null!;
    TextField manual_email = null!;
    TextField manual_password = null!;

    /// <summary>Called when the player sends the form: with "login", or with "signup" to create an account.</summary>
    public required Action<string> Sent { get; init; }
    public required Action Closed { get; init; }

    public string Address => manual_email.Text;
    public string Password => manual_password.Text;

    protected override void Created()
    {
        Object.DimScreen();
        envelope = Object.AddChild("envelope");
        envelope.Picture("interface/door/envelope-back", 600, 0, -126);
        letter = envelope.AddChild("paper");
        letter.Nine("row", 480, 380);
        var box = letter.Box();
        box.Text("email_greeting", 21).At(-90, 143);
        box.Piece(
                "stamp",
                60,
                60,
                static stamp =>
                {
                    stamp.Picture("interface/book/stamp", 76);
                    stamp.Picture("interface/map/kettle-gold", 44);
                    stamp.Rotation = -5;
                }
            )
            .At(190, 138);
        box.Picture("mail", 30)
            .At(-196, 64)
            .Field("email_address", static _ => { }, mostCharacters: 254, width: 380)
            .Get(out manual_email!)
            .Named("address")
            .At(22, 64);
        box.Picture("key", 30)
            .At(-196, -8)
            .Field("email_password", static _ => { }, mostCharacters: 128, width: 380)
            .Get(out manual_password!)
            .Named("password")
            .At(22, -8);
        manual_password.IsSecret = true;
        manual_password.Submitted += () => Sent("login");
        box.Text("email_wrong", 17).Get(out errorText!).At(0, -54);
        errorText.GetRequired<Label>().Tint = Color.Hex("#C93A3F");
        envelope.Picture("interface/door/envelope-front", 600, 0, -135);
        envelope
            .Box()
            .Next("email_send", () => Sent("login"), icon: "key", height: 70)
            .Named("login")
            .At(-116, -186)
            .Button("email_new", () => Sent("signup"), height: 58)
            .Named("signup")
            .At(124, -186)
            .Round(Pieces.Kit + "close", () => Closed(), Tone.Red, 56)
            .Named("close")
            .At(276, -36);
    }

    protected override void Enabled()
    {
        errorText.Active = false;
        letter.Y = 64 - Rise;
        envelope.Y = 0;
        letter.MoveYTo(64, RiseSeconds).WithEase(Ease.OutBack).InRealTime();
    }

    internal void ShowError()
    {
        errorText.Active = true;
        errorText.Shake(6, .3f).InRealTime();
    }

    internal void Send()
    {
        letter.MoveYTo(64 - Rise, RiseSeconds).WithEase(Ease.InQuad).InRealTime();
        envelope.MoveYTo(View.Height, RiseSeconds).WithEase(Ease.InQuad).Delay(RiseSeconds).InRealTime();
    }
}
