namespace Kettlorum.Game.Workshop;

/// <summary>Finds the point by which a dish should be held: it is moved until it lies well in the hand, and the tool says what its file must say.</summary>
public sealed class ChangePivotTool : Component
{
    /// <summary>The dish, and something that goes along with it.</summary>
    public required SceneObject spriteRenderObject;
    public required SceneObject SecondSpriteRenderObject;

    /// <summary>How far it was moved.</summary>
    [ConditionalHide(nameof(isChanging))]
    public Vector2 OffsetPos;

    [ConditionalHide(nameof(isChanging))]
    public Vector2 ScaleProduct = Vector2.One;

    /// <summary>The point, as a share of the picture from its lower left corner.</summary>
    public Vector2 newPivot { get; private set; }

    public string id_obj { get; private set; } = "";

    /// <summary>It is being moved.</summary>
    public bool isChanging;

    Vector2 initPosition;
    Vector2 SecondInitPosition;

    Picture Picture => spriteRenderObject.Need<Sprite>().Picture;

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
