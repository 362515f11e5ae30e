namespace Kettlorum.Game.Workshop;

/// <summary>
/// Moves the view over the machines, with keys and by dragging. There's no camera that could move, so the floor with
/// all machines moves in the opposite direction.
/// </summary>
public sealed class MachinesGroup : OnePerScene<MachinesGroup>
{
    /// <summary>The distance that one press of an arrow key moves the view.</summary>
    static readonly Vector2 page = new(1280, 620);

    const float ZoomStep = 10;

    /// <summary>The object that moves instead of a camera.</summary>
    public SceneObject? floor;

    /// <summary>The horizontal speed while a key is held, in units per second.</summary>
    public float x;

    /// <summary>The vertical speed while a key is held, in units per second.</summary>
    public float y;

    /// <summary>The horizontal position that the arrow keys have reached.</summary>
    public float myposX;

    /// <summary>The vertical position that the arrow keys have reached.</summary>
    public float myposY;

    /// <summary>Half the height of the visible area. The smaller, the closer the view.</summary>
    public float camerasize = View.Height / 2;

    /// <summary>The value to which the 3 key resets <see cref="camerasize"/>.</summary>
    public float setSize;

    /// <summary>True while the options are open. The view can't be dragged then.</summary>
    public bool inMenu;

    public float dragSpeed = .5f;
    public Vector2 lastPosition;
    public bool dragging;

    /// <summary>The parent of the buttons over the floor. A press on one of them doesn't drag the view.</summary>
    public SceneObject? raycaster;

    public void ResetPosition() => Object.WorldPosition = new(640, 320);

    protected override void Step()
    {
        if (TextField.Focused is null)
            HandleKeys();
        if (!inMenu)
            HandleDrag();
    }

    protected override void LateStep()
    {
        if (floor is null)
            return;
        var zoom = View.Height / 2 / Math.Max(1, camerasize);
        floor.Scale = new(zoom);
        floor.Position = -Object.WorldPosition * zoom;
    }

    void HandleKeys()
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

    void HandleDrag()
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
        if (raycaster is not { ActiveInTree: true } || Pointer.Hovered?.Object.IsBelow(raycaster) != true)
            return true;
        MyLogger.Log("Estoy bloqueado");
        return false;
    }
}
