namespace Kettlorum.Game.Decorations;

/// <remarks>
/// This part lets the player drag the view sideways. The cafe itself is always visible, but in a narrow window its
/// surroundings are cut off.
/// </remarks>
public sealed partial class DecosHudManager
{
    /// <summary>
    /// Converts the drag speed to a distance: the length of a frame at 60 Hz, in seconds. It's constant, so that a drag
    /// moves the floor equally far at any frame rate.
    /// </summary>
    const float QuickFrame = 1 / 60f;

    const float FloorWidth = 1280;
    const float FloorHeight = 640;
    const float MaxDragDistance = 500;

    /// <summary>The player can only drag if more than this many units of the floor are hidden at each side.</summary>
    const float IgnoredHiddenWidth = 8;

    /// <summary>Height of the bar and the buttons at the lower edge.</summary>
    const float SaleBarHeight = 70;

    /// <summary>The floor. There's no real camera, so the floor moves in the opposite direction instead.</summary>
    public SceneObject? _camera;

    public bool canMoveCamera = true;
    public float SpeedMoveByTouch = 4;

    /// <summary>How far the pointer has to move before the floor does, as a fraction of the screen's width.</summary>
    public float dragThreshold = .05f;

    /// <summary>How far the pointer has moved since it was pressed.</summary>
    public float drag_amount;

    /// <summary>Where the pointer was in the last frame. Null while it isn't pressed.</summary>
    Vector2? lastMousePosition;

    /// <summary>How far the camera can move to either side.</summary>
    public float ToleranceMovement;

    public Vector2 ScreenSize = new(1280, 640);

    public float DragThreshold => dragThreshold * View.Size.X;

    public void CalculateTolerance()
    {
        var hiddenWidth = (FloorWidth * FloorScale - ScreenSize.X) / 2;
        ToleranceMovement = hiddenWidth > IgnoredHiddenWidth ? Math.Min(hiddenWidth, MaxDragDistance) : 0;
        canMoveCamera = ToleranceMovement > 0;
    }

    /// <summary>
    /// The scale of the floor. It is reduced to leave room for the buttons at the lower edge, which would otherwise
    /// hide new decorations. It stays large enough for the pictures to reach both sides of the window.
    /// </summary>
    float FloorScale
    {
        get
        {
            var hiddenHeight = Math.Max(0, SaleBarHeight - (ScreenSize.Y - FloorHeight) / 2);
            return Math.Max(1 - hiddenHeight / FloorHeight, Math.Min(1, ScreenSize.X / FloorWidth));
        }
    }

    public void MoveCanvasTouch()
    {
        if (ToleranceMovement <= 0 || !canMoveCamera)
            return;
        // The drag starts where the pointer was pressed. In a slow frame, the pointer may already have moved on, or
        // even been released.
        if (Pointer.WasPressed)
        {
            drag_amount = 0;
            lastMousePosition = Pointer.PressedAt;
        }
        if (!Pointer.IsDown && !Pointer.WasReleased)
        {
            drag_amount = 0;
            lastMousePosition = null;
            return;
        }
        if (PopupManager.instance.IsPopupShowed())
            return;
        var movement = Pointer.Position.X - (lastMousePosition ?? Pointer.Position).X;
        drag_amount += MathF.Abs(movement);
        if (drag_amount > DragThreshold)
            MoveCameraTo(CameraX - QuickFrame * movement * View.Scale * SpeedMoveByTouch);
        lastMousePosition = Pointer.Position;
    }

    /// <summary>Moves the camera to the right end of the cafe.</summary>
    public void MoveRight(float time)
    {
        if (ToleranceMovement > 0)
            Tweens.To(this, () => CameraX, MoveCameraTo, ToleranceMovement, time);
    }

    float CameraX { get; set; }

    protected override void LateStep()
    {
        if (ScreenSize != View.Size)
            MeasureScreen();
        if (MapTileDecosConfig.Current?.Object is { } floor)
        {
            floor.Scale = new(FloorScale);
            floor.Y = FloorHeight * (1 - FloorScale) / 2;
        }
    }

    /// <summary>Adapts to the size of the window, which can change at any time.</summary>
    void MeasureScreen()
    {
        ScreenSize = View.Size;
        CalculateTolerance();
        if (CameraX != 0)
            MoveCameraTo(CameraX);
    }

    void MoveCameraTo(float x)
    {
        CameraX = Math.Clamp(x, -ToleranceMovement, ToleranceMovement);
        _camera ??= MapTileDecosConfig.instance.Object;
        _camera.X = -CameraX;
    }
}
