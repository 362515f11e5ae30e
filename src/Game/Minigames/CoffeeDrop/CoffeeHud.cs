namespace Kettlorum.Game.Minigames;

/// <summary>
/// Builds the HUD of the coffee game. The balance is in the upper right corner, so everything else is on the left.
/// </summary>
static class CoffeeHud
{
    internal static void Build(SceneObject root)
    {
        root.Add(Anchored.ToAllEdges());
        root.AddChild("lintel", TopBar);
        root.Box().Round("pause", MGCoffeeHudManager.Pause, Tone.Yellow, 60).Named("pause").Anchor(left: 20, top: 6);
        root.Add(
            new MGCoffeeHudManager { fab_messages = LevelMessages.OfBonus, hud_lives = Chips(root.AddChild("chips")) }
        );
        root.AddChild("hint", Hint);
    }

    /// <summary>
    /// An opaque bar behind the numbers of the HUD. The board scrolls past behind the bar, so that pegs and coins never
    /// show between the numbers.
    /// </summary>
    static void TopBar(SceneObject root)
    {
        const float Height = 84;
        root.Size = new(0, Height);
        root.Add(
            new Anchored
            {
                Left = 0,
                Right = 0,
                Top = 0,
            }
        );
        root.Add(new Fill(Palette.Paper));
        var edge = root.AddChild("edge");
        edge.Size = new(0, 5);
        edge.Add(
            new Anchored
            {
                Left = 0,
                Right = 0,
                Bottom = 0,
            }
        );
        edge.Add(new Fill(Palette.Plum));
    }

    static HudLives Chips(SceneObject place)
    {
        const float Width = 118,
            Height = 36;
        place.Size = new(Width, Height);
        place.Add(new Anchored { Left = 124, Top = 18 });
        place.Nine("currency", Width, Height);
        var chip = place.Picture("coffee/chip", 48, -Width / 2, 1);
        chip.Picture("coffee/face-reel", 25, 1, -1);
        var count = place.Display("", 22, 14, 1);
        return place.Add(
            new HudLives
            {
                txt_lives = count,
                blob_lives = chip.Add(
                    new UiEffectBlob
                    {
                        blob_awake_delay = -1,
                        blob_duration = .3f,
                        blob_vibration = 2,
                    }
                ),
            }
        );
    }

    /// <summary>Tells the player how to drop a chip, until they have done so once.</summary>
    static void Hint(SceneObject root)
    {
        root.Add(
            new Anchored
            {
                Left = 0,
                Right = 0,
                Bottom = 36,
            }
        );
        var sign = root.Nine("currency", 0, 46);
        var words = sign.Object.Display("coffee_hint", 20, y: 2);
        sign.Object.Size = new(words.PreferredSize.X + 60, 46);
        root.Add(new Group { Opacity = 0, BlocksPointer = false });
        root.Add(new UntilFirstDrop());
    }

    sealed class UntilFirstDrop : Component
    {
        const float FadeSeconds = .3f;

        bool isShown;

        protected override void Step()
        {
            var isNeeded = MGCoffeeLogic.instance.coffee_reel.coffee is { IsRelease: false };
            if (isNeeded == isShown)
                return;
            isShown = isNeeded;
            Object.FadeTo(isShown ? 1 : 0, FadeSeconds);
            if (!isShown)
                Remove();
        }
    }
}
