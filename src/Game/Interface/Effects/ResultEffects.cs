namespace Kettlorum.Game.Interface;

/// <summary>The effects of a result: sparks where a star lands, and confetti if there are three stars.</summary>
static class ResultEffects
{
    const int SparksPerStar = 30;
    const int ConfettiPieces = 140;

    internal static void Build(SceneObject popup)
    {
        AddSparks(popup);
        for (var i = 0; i < Confetti.Colours.Length; i++)
        {
            popup
                .AddChild($"confetti {i}")
                .Add(
                    new Particles
                    {
                        Faces = [Confetti.Paper],
                        IsEmitting = false,
                        Area = new(View.Size.X, 40),
                        Speed = new(20, 160),
                        Heading = new(240, 300),
                        Life = new(2.5f, 4),
                        Size = new(13, 20),
                        Rotation = new(0, 360),
                        Spin = new(-300, 300),
                        Gravity = new(0, -90),
                        Colours = [Confetti.Colours[i], Confetti.Colours[i], Confetti.Colours[i].Fade(0)],
                        SortOrder = 1,
                    }
                );
        }
    }

    /// <summary>Adds an emitter for little stars, which emits nothing by itself.</summary>
    internal static Particles AddSparks(SceneObject parent) =>
        parent
            .AddChild("sparks")
            .Add(
                new Particles
                {
                    Faces = [Pictures.Get(Pieces.ArtOf("star"))],
                    IsEmitting = false,
                    Speed = new(160, 420),
                    Life = new(.4f, .8f),
                    Size = new(10, 22),
                    Spin = new(-360, 360),
                    Gravity = new(0, -500),
                    Sizes = [1, 1, 0],
                    SortOrder = 1,
                }
            );

    internal static void EmitSparks(SceneObject popup, Vector2 at) =>
        popup.Find("sparks")!.GetRequired<Particles>().Emit(SparksPerStar, at);

    internal static void EmitConfetti(SceneObject popup)
    {
        for (var i = 0; i < Confetti.Colours.Length; i++)
            popup
                .Find($"confetti {i}")!
                .GetRequired<Particles>()
                .Emit(ConfettiPieces / Confetti.Colours.Length, new(0, View.Size.Y / 2));
    }
}
