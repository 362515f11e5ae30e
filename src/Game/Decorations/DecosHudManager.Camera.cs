namespace Kettlorum.Game;

/// <remarks>Where the screen is narrower than the cafe, the player looks along it by dragging.</remarks>
public sealed partial class DecosHudManager
{
    const float Widest = 1280, High = 640, MostTolerance = 500;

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
        ToleranceMovement = Math.Clamp((Widest - High * ScreenSize.X / ScreenSize.Y) * .5f, 0, MostTolerance);
        canMoveCamera = ToleranceMovement > 0;
    }

    public void MoveCanvasTouch()
    {
        if (ToleranceMovement <= 0 || !canMoveCamera) return;
        if (!Pointer.IsDown)
        {
            (drag_amount, lastMousePosition) = (0, null);
            return;
        }
        if (PopupManager.instance.IsPopupShowed()) return;
        var way = Pointer.Position.X - (lastMousePosition ?? Pointer.Position).X;
        drag_amount += MathF.Abs(way);
        if (drag_amount > DragThreshold) Look(CameraX - Time.Delta * way * View.Scale * SpeedMoveByTouch);
        lastMousePosition = Pointer.Position;
    }

    /// <summary>Shows the right end of the cafe.</summary>
    public void MoveRight(float time)
    {
        if (ToleranceMovement > 0) Tweens.To(this, () => CameraX, Look, ToleranceMovement, time);
    }

    float CameraX { get; set; }

    /// <summary>
    /// The cafe stands back from the lower edge, as far as its pictures reach: what is bought there should not lie under what sells it.
    /// </summary>
    protected override void LateStep()
    {
        if (MapTileDecosConfig.Current?.Object is not { } floor) return;
        var hidden = Math.Max(0, SaleHigh - (View.Size.Y - High) / 2);
        var share = Math.Max(1 - hidden / High, Math.Min(1, View.Size.X / Widest));
        (floor.Scale, floor.Y) = (new(share), High * (1 - share) / 2);
    }

    void Look(float x)
    {
        CameraX = Math.Clamp(x, -ToleranceMovement, ToleranceMovement);
        _camera ??= MapTileDecosConfig.instance.Object;
        _camera.X = -CameraX;
    }
}
