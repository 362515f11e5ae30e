namespace Kettlorum.Game.Decorations;

/// <remarks>The cafe is always seen whole. Where the screen is narrower than what stands round it, the player looks along that by dragging.</remarks>
public sealed partial class DecosHudManager
{
    /// <summary>Seconds. The floor goes as far as the hand says, however slow the machine is.</summary>
    const float QuickFrame = 1 / 60f;

    const float Widest = 1280;
    const float High = 640;
    const float MostTolerance = 500;

    /// <summary>Hidden at either side, so little is no reason to look round.</summary>
    const float Unnoticed = 8;

    /// <summary>Bar and buttons on the lower edge.</summary>
    const float SaleHigh = 70;

    /// <summary>Stands where the camera would: the floor goes the other way.</summary>
    public SceneObject? _camera;

    public bool canMoveCamera = true;
    public float SpeedMoveByTouch = 4;

    /// <summary>The share of the screen's width that the pointer must go before anything moves.</summary>
    public float dragThreshold = .05f;

    /// <summary>How far it has gone.</summary>
    public float drag_amount;

    /// <summary>Null while nothing is pressed.</summary>
    Vector2? lastMousePosition;

    /// <summary>How far the camera goes to either side.</summary>
    public float ToleranceMovement;

    public Vector2 ScreenSize = new(1280, 640);

    public float DragThreshold => dragThreshold * View.Size.X;

    public void CalculateTolerance()
    {
        var hidden = (Widest * FloorScale - ScreenSize.X) / 2;
        ToleranceMovement = hidden > Unnoticed ? Math.Min(hidden, MostTolerance) : 0;
        canMoveCamera = ToleranceMovement > 0;
    }

    /// <summary>
    /// The cafe stands back from the lower edge, as far as its pictures reach: what is bought there should not lie under what sells it.
    /// </summary>
    float FloorScale
    {
        get
        {
            var hidden = Math.Max(0, SaleHigh - (ScreenSize.Y - High) / 2);
            return Math.Max(1 - hidden / High, Math.Min(1, ScreenSize.X / Widest));
        }
    }

    public void MoveCanvasTouch()
    {
        if (ToleranceMovement <= 0 || !canMoveCamera)
            return;
        // In a slow frame it has gone some way already, or all of it.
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
        var way = Pointer.Position.X - (lastMousePosition ?? Pointer.Position).X;
        drag_amount += MathF.Abs(way);
        if (drag_amount > DragThreshold)
            Look(CameraX - QuickFrame * way * View.Scale * SpeedMoveByTouch);
        lastMousePosition = Pointer.Position;
    }

    /// <summary>Shows the right end of the cafe.</summary>
    public void MoveRight(float time)
    {
        if (ToleranceMovement > 0)
            Tweens.To(this, () => CameraX, Look, ToleranceMovement, time);
    }

    float CameraX { get; set; }

    protected override void LateStep()
    {
        if (ScreenSize != View.Size)
            MeasureScreen();
        if (MapTileDecosConfig.Current?.Object is { } floor)
        {
            floor.Scale = new(FloorScale);
            floor.Y = High * (1 - FloorScale) / 2;
        }
    }

    /// <summary>The player may change his window at any time.</summary>
    void MeasureScreen()
    {
        ScreenSize = View.Size;
        CalculateTolerance();
        if (CameraX != 0)
            Look(CameraX);
    }

    void Look(float x)
    {
        CameraX = Math.Clamp(x, -ToleranceMovement, ToleranceMovement);
        _camera ??= MapTileDecosConfig.instance.Object;
        _camera.X = -CameraX;
    }
}
