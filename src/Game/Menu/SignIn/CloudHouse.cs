namespace Kettlorum.Game.Menu;

/// <summary>
/// The pictures in the popups for signing in. The cloud is drawn as a house where spare keys to the cafes are kept. To
/// sign in, the player's cook rings the bell.
/// </summary>
static class CloudHouse
{
    internal const float Width = PopupMessage.SceneWidth;
    internal const float Height = PopupMessage.SceneHeight;

    const float RingSeconds = 1.2f;

    /// <summary>Draws the cook ringing the bell at the closed door, while the game waits for the server.</summary>
    internal static void DrawRinging(SceneObject place)
    {
        Build(place, "shut");
        var ring = place.Picture("interface/door/ring", 54, 83, -51);
        ring.Add(new DoorBell(RingSeconds));
        Cook(place, 131, "wave", facesLeft: true);
    }

    internal static void DrawOpen(SceneObject place)
    {
        Build(place, "open");
        Cook(place, 131, "greet", facesLeft: true);
    }

    /// <summary>Draws a note on the door, because signing in has failed.</summary>
    internal static void DrawNote(SceneObject place)
    {
        Build(place, "away");
        Cook(place, -166, "wait", facesLeft: false);
    }

    internal static void DrawShut(SceneObject place)
    {
        Build(place, "shut");
        Cook(place, -166, "idle", facesLeft: false);
    }

    static void Build(SceneObject place, string door)
    {
        place.Picture("interface/door/sky", 572);
        place.Picture("interface/door/cloud", 351, 31, -2).GetRequired<Sprite>().State = door;
    }

    static void Cook(SceneObject place, float x, string motion, bool facesLeft)
    {
        var cook = place.AddChild("cook");
        cook.Position = new(x, -94);
        cook.Scale = new(facesLeft ? -.98f : .98f, .98f);
        cook.Add(new Puppet(GenderManager.instance.IsBoy ? "cook-boy" : "cook-girl") { HasShadow = false })
            .Play(motion);
    }

    /// <summary>Shakes the sound waves beside the bell, and plays a sound, each time it rings.</summary>
    sealed class DoorBell(float seconds) : Component
    {
        protected override void Started()
        {
            Ring();
            Every(seconds, Ring);
        }

        void Ring()
        {
            if (!IsAwake)
                return;
            Object.Bump();
            SoundManager.instance.PlayFx("door-bell");
        }
    }
}
