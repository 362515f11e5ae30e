namespace Kettlorum.Game.Online;

/// <summary>
/// A note below the rival's portrait that introduces them when the duel starts. Also says how long the duel lasts.
/// </summary>
public sealed class HudMessageYourOP : Component
{
    const float LIFETIME = 4;
    const float DropSeconds = .24f;
    const float Width = 246;
    const float Height = 102;

    public required Label txt_name;
    public required Label txt_time;
    public required Portrait avatar_selfie;

    public OmniPlayerVS omniPlayerVS = OmniPlayerVS.Rival;

    internal static void Build(SceneObject root)
    {
        root.Add(new Anchored { Top = 104 });
        root.Size = new(Width, Height);
        root.X = 343;
        var note = root.AddChild("note");
        note.Size = new(Width, Height + 16);
        note.Add(new NineSprite("interface/duel/note"));
        var face = note.AddChild("face", static face => face.Add(new Portrait(Frame.Rival)), new(-73, -4));
        face.Scale = new(.8f);
        var caption = note.Read("duel_your_rival", 17, -25, 24, align: 0);
        caption.Tint = Palette.FadedPlum;
        var name = note.Read("", 20, -25, 1, align: 0).Fit(126);
        note.Picture("clock", 28, -11, -27);
        root.Add(
            new HudMessageYourOP
            {
                txt_name = name,
                txt_time = note.Read("", 19, 10, -27, align: 0),
                avatar_selfie = face.GetRequired<Portrait>(),
            }
        );
    }

    protected override void Created()
    {
        if (omniPlayerVS.loadedMatch is { } match)
        {
            txt_name.Words = $"{omniPlayerVS.user_name}";
            txt_time.Text = $"{(int)match.time / 60:00}:{(int)match.time % 60:00}";
            SelfieProfile.onRender += OnSelfieTaken;
            SelfieProfile.instance.TakeSelfie("op", match.datax, persist: false);
        }
        var note = Object.Children[0];
        note.Y += 80;
        note.Scale = new(.5f);
        note.MoveYTo(note.Y - 80, DropSeconds).WithEase(Ease.OutBack);
        note.ScaleTo(1, DropSeconds).WithEase(Ease.OutBack);
        After(LIFETIME, ByeBye);
    }

    protected override void Destroyed() => SelfieProfile.onRender -= OnSelfieTaken;

    public void OnSelfieTaken(string id, Picture? sprite)
    {
        if (id == "op")
            avatar_selfie.Show(sprite);
    }

    public void ByeBye() => Object.Destroy();
}
