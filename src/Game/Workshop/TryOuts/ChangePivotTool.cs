namespace Kettlorum.Game.Workshop;

/// <summary>
/// Finds the pivot of a dish, which is the point at which it's held. The dish is moved until it looks right in the
/// hand, and the tool then calculates the pivot from that.
/// </summary>
public sealed class ChangePivotTool : Component
{
    /// <summary>The dish in the hand.</summary>
    public required SceneObject spriteRenderObject;

    /// <summary>The same dish on a tray. It moves along with the first.</summary>
    public required SceneObject SecondSpriteRenderObject;

    /// <summary>How far the dish was dragged from its initial position.</summary>
    [ConditionalHide(nameof(isChanging))]
    public Vector2 OffsetPos;

    [ConditionalHide(nameof(isChanging))]
    public Vector2 ScaleProduct = Vector2.One;

    /// <summary>
    /// The new pivot, as a fraction of the image's size from its lower left corner. Zero until it has been calculated.
    /// </summary>
    public Vector2 newPivot { get; private set; }

    public string id_obj { get; private set; } = "";

    /// <summary>True while the dish may be moved and resized.</summary>
    public bool isChanging;

    Vector2 initPosition;
    Vector2 SecondInitPosition;

    Picture Picture => spriteRenderObject.GetRequired<Sprite>().Picture;

    public void GetInfo()
    {
        OffsetPos = default;
        newPivot = default;
        id_obj = Picture.Name;
        initPosition = spriteRenderObject.Position;
        SecondInitPosition = SecondSpriteRenderObject.Position;
        ScaleProduct = spriteRenderObject.Scale;
    }

    public void SetConfig()
    {
        newPivot = GetPivot(Picture.Origin * Picture.Size - OffsetPos / spriteRenderObject.Scale, Picture.Size);
        ResetData();
    }

    public static Vector2 GetPivot(Vector2 pivot, Vector2 size) => pivot / size;

    public void ResetData()
    {
        OffsetPos = default;
        spriteRenderObject.Position = initPosition;
        SecondSpriteRenderObject.Position = SecondInitPosition;
        id_obj = "";
    }

    public void UpdatePos()
    {
        if (isChanging)
        {
            spriteRenderObject.Position = initPosition + OffsetPos;
            SecondSpriteRenderObject.Position = SecondInitPosition + OffsetPos;
        }
    }

    public void UpdateScale()
    {
        if (!isChanging)
            return;
        Log.Info(Picture.Name);
        spriteRenderObject.Scale = ScaleProduct;
    }
}
