namespace Kettlorum.Game.Minigames;

/// <summary>
/// A chip of the coffee game. It hangs on the reel, falls, collects what it touches, and is ground in the first mill
/// that it reaches (CoffeeChip.Mill.cs). If it gets stuck, it's moved back to the top.
/// </summary>
public sealed partial class CoffeeChip : Component
{
    const string Face = "coffee/face-";
    const float TiltForce = 3.6f;
    const float MinTilt = .1f;
    const float Push = 10;
    const float YummySeconds = 1;
    const float SlowSpeed = 2;
    const float ResetReach = 10;
    const int SlowChecks = 2;

    /// <summary>The speed below which a bounce makes no sound.</summary>
    const float AudibleSpeed = 120;

    /// <summary>The parent of all visible parts of the chip.</summary>
    public required SceneObject skin;

    public required Sprite sr_face;

    /// <summary>The reel that has created the chip.</summary>
    public CoffeeReel? coffee_reel;

    Body rb = null!;
    float gravityScale_o;
    float t_yummy;
    float t_acum;
    int stuck_c;

    /// <summary>The chip's position one physics step ago.</summary>
    Vector2 previousPosition;

    public bool IsRelease { get; private set; }

    /// <summary>How many things the chip has collected.</summary>
    public int yum_yum_c { get; private set; }

    protected override void Created()
    {
        rb = Object.GetRequired<Body>();
        gravityScale_o = rb.GravityScale;
        rb.GravityScale = 0;
        Object.GetRequired<Collider>().CollisionStarted += OnCollision;
        Look("reel");
    }

    void Look(string face) => sr_face.Show(Face + face);

    public void Release()
    {
        IsRelease = true;
        // The player has just moved the chip, so its position in the last physics step is outdated.
        previousPosition = Object.Position;
        rb.GravityScale = gravityScale_o;
        rb.ApplyAngularImpulse(Push);
        Look("normal");
    }

    protected override void FixedStep()
    {
        previousPosition = Object.Position;
        if (IsRelease && MathF.Abs(CoffeeInput.Tilt) > MinTilt)
            rb.ApplyForce(new(TiltForce * MathF.Sign(CoffeeInput.Tilt), 0));
    }

    protected override void Step()
    {
        if (!IsRelease || !flag_mill)
            return;
        t_acum += Time.Delta;
        if (t_acum >= 1)
        {
            t_acum--;
            CheckStuck();
        }
        if (t_yummy <= 0)
            return;
        t_yummy -= Time.Delta;
        if (t_yummy <= 0)
            Look("normal");
    }

    /// <summary>
    /// Keeps the face upright while the chip rolls, and interpolates the chip's position between its last two physics
    /// steps. Otherwise the chip would stutter, because there are fewer physics steps than frames.
    /// </summary>
    protected override void LateStep()
    {
        sr_face.Object.Rotation = -Object.Rotation;
        if (IsRelease)
            skin.WorldPosition = Object.Parent!.ToWorld(
                Vector2.Lerp(previousPosition, Object.Position, Time.StepFraction)
            );
    }

    void CheckStuck()
    {
        if (rb.Velocity.LengthSquared() >= SlowSpeed * SlowSpeed || ++stuck_c < SlowChecks)
            return;
        stuck_c = 0;
        Reset();
    }

    /// <summary>Moves the chip back to the top.</summary>
    public void Reset()
    {
        previousPosition = Object.Position = new(
            Chance.Shared.NextSingle() * 2 * ResetReach - ResetReach,
            coffee_reel?.Object.Y ?? 0
        );
        rb.ApplyAngularImpulse(Push);
    }

    void OnCollision(Collider other)
    {
        if (other.Object.Tag == CoffeeMill.Zone)
            Mill(other);
        else if (CoffeePickup.Of(other.Object.Tag) is { } pickup)
            YumYum(other, pickup);
        else if (rb.Velocity.Length() > AudibleSpeed)
            SoundManager.instance.PlayFx("ui-bounce-1");
    }

    void YumYum(Collider other, CoffeePickup pickup)
    {
        pickup.Pay(Object.WorldPosition);
        SoundManager.instance.PlayFx(pickup.Sound);
        yum_yum_c++;
        other.Object.Active = false;
        Look("yummy");
        t_yummy = YummySeconds;
    }
}
