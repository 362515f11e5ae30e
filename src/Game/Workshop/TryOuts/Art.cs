namespace Kettlorum.Game.Workshop;

/// <summary>Shows the same dish in several hands. The arrow keys select the next or the previous dish.</summary>
public sealed class Iterate_Products_Test : Component
{
    public List<ProductCarry> Products_Carry = [];
    public List<ProductCarry.ProductCarryDTO> sprites = [];
    public int currentIndex;

    protected override void Step()
    {
        if (sprites.Count == 0)
            return;
        if (Keys.WasPressed(Key.Right))
            Show(currentIndex + 1);
        if (Keys.WasPressed(Key.Left))
            Show(currentIndex - 1);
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

/// <summary>Emits three bursts of stars towards the same target when Space is pressed.</summary>
public sealed class ParticleTest : Component
{
    const float Pause = .15f;

    public SceneObject[] p_refs = [];
    public required SceneObject a_ref;

    protected override void Step()
    {
        if (Keys.WasPressed(Key.Space))
            Emit();
    }

    public bool Emit()
    {
        StartRoutine(EmitBursts());
        return true;
    }

    IEnumerator<object?> EmitBursts()
    {
        for (var i = 0; i < 3; i++)
        {
            CommonParticleManager.instance.Emit(
                DecorativeParticleId.Stars,
                1,
                p_refs[i].WorldPosition,
                a_ref.WorldPosition,
                is_first: i == 0,
                a_ref
            );
            yield return Wait.Seconds(Pause);
        }
    }
}

#pragma warning disable CS8981 // The name is fixed.
/// <summary>Makes the object's children pop up one after another when the scene starts.</summary>
public sealed class test : Component
#pragma warning restore CS8981
{
    public Vector2 initialScale = new(.5f);
    public Vector2 targetScale = Vector2.One;
    public float delayBetweenChildren = .0125f;
    public float animationDuration = .5f;

    protected override void Started()
    {
        foreach (var (i, child) in Object.Children.Index())
        {
            child.Scale = initialScale;
            child.ScaleTo(targetScale, animationDuration).WithEase(Ease.OutBack).Delay(i * delayBetweenChildren);
        }
    }
}
