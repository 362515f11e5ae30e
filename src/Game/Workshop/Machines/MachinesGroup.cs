namespace Kettlorum.Game.Workshop;

/// <summary>
/// The eye that wanders over the machines, with keys and by hand. There is no camera that could move: the floor with all that stands on it
/// moves the other way.
/// </summary>
public sealed class MachinesGroup : OnePerScene<MachinesGroup>
{
    /// <summary>One page of the floor.</summary>
    static readonly Vector2 page = new(1280, 620);

    const float ZoomStep = 10;

    /// <summary>What it looks at.</summary>
    public SceneObject? floor;

    /// <summary>How fast it wanders, in units a second.</summary>
    public float x;
    public float y;

    /// <summary>The page that it has turned to.</summary>
    public float myposX;
    public float myposY;

    /// <summary>Half the height that it sees, and the one that it goes back to.</summary>
    public float camerasize = View.Height / 2;
    public float setSize;

    /// <summary>The options are open, and the floor cannot be dragged.</summary>
    public bool inMenu;

    public float dragSpeed = .5f;
    public Vector2 lastPosition;
    public bool dragging;

    /// <summary>The buttons over the floor. What is pressed there does not move it.</summary>
    public SceneObject? raycaster;

    /// <summary>Back to where it begins.</summary>
    public void ResetPosition() => Object.WorldPosition = new(640, 320);

    protected override void Step()
    {
        if (TextField.Focused is null)
            TakeKeys();
        if (!inMenu)
            TakeHand();
    }

    protected override void LateStep()
    {
        if (floor is null)
            return;
        var zoom = View.Height / 2 / Math.Max(1, camerasize);
        floor.Scale = new(zoom);
        floor.Position = -Object.WorldPosition * zoom;
    }

    void TakeKeys()
    {
        if (Keys.WasPressed(Key.R))
            Object.Position = default;
        Object.X += x * Time.Delta * (Held(Key.D) - Held(Key.A));
        Object.Y += y * Time.Delta * (Held(Key.W) - Held(Key.S));
        if (Keys.WasPressed(Key.Left))
            Object.X = myposX -= page.X;
        if (Keys.WasPressed(Key.Right))
            Object.X = myposX += page.X;
        if (Keys.WasPressed(Key.Up))
            Object.Y = myposY += page.Y;
        if (Keys.WasPressed(Key.Down))
            Object.Y = myposY -= page.Y;
        if (Keys.WasPressed(Key.Digit1))
            camerasize += ZoomStep;
        if (Keys.WasPressed(Key.Digit2))
            camerasize -= ZoomStep;
        if (Keys.WasPressed(Key.Digit3))
            camerasize = setSize;

        static int Held(Key key) => Keys.IsHeld(key) ? 1 : 0;
    }

    void TakeHand()
    {
        if (Pointer.WasPressed && IsOverClear())
        {
            dragging = true;
            lastPosition = Pointer.PressedAt;
        }
        if (!Pointer.IsDown)
            dragging = false;
        if (!dragging)
            return;
        Object.Position -= dragSpeed * Time.Delta * (Pointer.Position - lastPosition);
        lastPosition = Pointer.Position;
    }

    bool IsOverClear()
    {
        if (raycaster is not { ActiveInTree: true } || Pointer.Over?.Object.IsBelow(raycaster) != true)
            return true;
        MyLogger.Log("Estoy bloqueado");
        return false;
    }
}
