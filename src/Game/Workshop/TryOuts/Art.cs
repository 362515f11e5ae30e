namespace Kettlorum.Game;

/// <summary>Finds the point by which a dish should be held: it is moved until it lies well in the hand, and the tool says what its file must say.</summary>
public sealed class ChangePivotTool : Component
{
    /// <summary>The dish, and something that goes along with it.</summary>
    public required SceneObject spriteRenderObject, SecondSpriteRenderObject;

    /// <summary>How far it was moved.</summary>
    public Vector2 OffsetPos;

    public Vector2 ScaleProduct = Vector2.One;

    /// <summary>The point, as a share of the picture from its lower left corner.</summary>
    public Vector2 newPivot { get; private set; }

    public string id_obj { get; private set; } = "";

    /// <summary>It is being moved.</summary>
    public bool isChanging;

    Vector2 initPosition, SecondInitPosition;

    Picture Picture => spriteRenderObject.Need<Sprite>().Picture;

    public void GetInfo()
    {
        (OffsetPos, newPivot, id_obj) = (default, default, Picture.Name);
        (initPosition, SecondInitPosition) = (spriteRenderObject.Position, SecondSpriteRenderObject.Position);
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
        (spriteRenderObject.Position, SecondSpriteRenderObject.Position) = (initPosition, SecondInitPosition);
        id_obj = "";
    }

    public void UpdatePos()
    {
        if (isChanging) (spriteRenderObject.Position, SecondSpriteRenderObject.Position) = (initPosition + OffsetPos, SecondInitPosition + OffsetPos);
    }

    public void UpdateScale()
    {
        if (!isChanging) return;
        Log.Info(Picture.Name);
        spriteRenderObject.Scale = ScaleProduct;
    }
}

/// <summary>Shows one dish after the other in all hands, with the arrow keys.</summary>
public sealed class Iterate_Products_Test : Component
{
    public List<ProductCarry> Products_Carry = [];
    public List<ProductCarry.ProductCarryDTO> sprites = [];
    public int currentIndex;

    protected override void Step()
    {
        if (sprites.Count == 0) return;
        if (Keys.WasPressed(Key.Right)) Show(currentIndex + 1);
        if (Keys.WasPressed(Key.Left)) Show(currentIndex - 1);
    }

    public void Show(int index)
    {
        currentIndex = (index + sprites.Count) % sprites.Count;
        foreach (var hand in Products_Carry)
        {
            hand.Ungrab(OmniPlayer.Human);
            hand.Grab(sprites[currentIndex], OmniPlayer.Human, radioactive: false);
        }
    }
}

/// <summary>Space sends three showers of stars to one place.</summary>
public sealed class ParticleTest : Component
{
    const float Pause = .15f;

    public SceneObject[] p_refs = [];
    public required SceneObject a_ref;

    protected override void Step()
    {
        if (Keys.WasPressed(Key.Space)) Emit();
    }

    public bool Emit()
    {
        Run(Shower());
        return true;
    }

    IEnumerator<object?> Shower()
    {
        for (var i = 0; i < 3; i++)
        {
            CommonParticleManager.instance.Emit(DecorativeParticleId.Stars, 1, p_refs[i].WorldPosition, a_ref.WorldPosition, is_first: i == 0, a_ref);
            yield return Wait.Seconds(Pause);
        }
    }
}

#pragma warning disable CS8981 // The name is fixed.
/// <summary>Its children spring up one after the other.</summary>
public sealed class test : Component
#pragma warning restore CS8981
{
    public Vector2 initialScale = new(.5f), targetScale = Vector2.One;
    public float delayBetweenChildren = .0125f, animationDuration = .5f;

    protected override void Started()
    {
        foreach (var (i, child) in Object.Children.Index())
        {
            child.Scale = initialScale;
            child.ScaleTo(targetScale, animationDuration).By(Ease.OutBack).Delay(i * delayBetweenChildren);
        }
    }
}
