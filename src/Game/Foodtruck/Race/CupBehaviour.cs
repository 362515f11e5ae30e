namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The coffee cup behind the finish line, which is the prize of the race. It's full once the player has opened the
/// road, and golden if they have the golden ticket.
/// </summary>
public sealed class CupBehaviour : OnePerScene<CupBehaviour>
{
    const string art = "interface/truck/cup";

    SceneObject coffee = null!;
    Sprite cup = null!;

    protected override void Created()
    {
        Object.Size = new(216, 235);
        cup = Object.Add(new Sprite(art, new("porcelain")));
        coffee = Object.AddChild("coffee");
        var steam = coffee.AddChild("steam");
        steam.Y = 84;
        steam.Add(
            new Particles
            {
                Faces = [Pictures.Get("furniture/steam")],
                Rate = 1.4f,
                Area = new(70, 4),
                Life = new(1.2f, 1.8f),
                Speed = new(22, 38),
                Heading = new(80, 100),
                Size = new(26, 40),
                Sizes = [.4f, 1, 1.2f],
                Colours = [Color.White.Fade(0), Color.White.Fade(.6f), Color.White.Fade(0)],
            }
        );
        for (var i = 0; i < Confetti.Colours.Length; i++)
            Object
                .AddChild($"firework {i}")
                .Add(
                    new Particles
                    {
                        Faces = [Pictures.Get(Pieces.ArtOf("star"))],
                        IsEmitting = false,
                        Speed = new(160, 420),
                        Life = new(.7f, 1.3f),
                        Size = new(10, 22),
                        Spin = new(-360, 360),
                        Gravity = new(0, -260),
                        Colours = [Confetti.Colours[i], Confetti.Colours[i], Confetti.Colours[i].Fade(0)],
                        SortOrder = 4,
                    }
                );
        foreach (
            var id in (ReadOnlySpan<string>)
                [GameConfigFoodtruck.FREE_ROAD_PASS_ID, GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID]
        )
            UnlockReward(id, FoodtruckEventController.instance.IsTrackUnlocked(id));
    }

    public void UnlockReward(string trackId, bool active)
    {
        if (trackId == GameConfigFoodtruck.FREE_ROAD_PASS_ID)
            coffee.Active = active;
        else
            cup.State = active ? "gold" : "porcelain";
    }

    /// <summary>Sets off fireworks, one after the other.</summary>
    internal void Celebrate()
    {
        for (var i = 0; i < 2 * Confetti.Colours.Length; i++)
        {
            var firework = Object.Find($"firework {i % Confetti.Colours.Length}")!.GetRequired<Particles>();
            var place = new Vector2(-330 + i * 67 % 420, 150 + i * 41 % 90);
            After(.35f * i, () => firework.Emit(26, place));
        }
    }
}
