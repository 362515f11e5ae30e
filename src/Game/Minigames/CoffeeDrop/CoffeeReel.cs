namespace Kettlorum.Game.Minigames;

/// <summary>Holds the next chip above the board, where the player aims and drops it.</summary>
public sealed class CoffeeReel : Component
{
    /// <summary>The height at which chips hang.</summary>
    internal const float TopDepth = -150;

    /// <summary>The height at which the preview of the board begins, down at the mills.</summary>
    internal const float PreviewDepth = -860;

    const float PreviewAfter = 2;
    const float PreviewSeconds = 2;
    const float HangingTorque = 5;

    /// <summary>How fast the keys move the chip, in units per second.</summary>
    const float AimSpeed = 520;

    static readonly string[] sounds_release = ["mini-yeah-1", "mini-yeah-2", "mini-yeah-3"];

    /// <summary>
    /// The leftmost position of a hanging chip. The caller sets it relative to the reel, and <see cref="Created"/>
    /// makes it relative to the board.
    /// </summary>
    public float bound_left;

    /// <summary>
    /// The rightmost position of a hanging chip. It's set in the same way as <see cref="bound_left"/>.
    /// </summary>
    public float bound_right;

    public required Template fab_coffee;

    /// <summary>The hook that the chip hangs from. It moves sideways with the chip.</summary>
    public required SceneObject hook;

    /// <summary>The latest chip. Null until there is one.</summary>
    public CoffeeChip? coffee { get; private set; }

    /// <summary>Called when a chip has been ground and removed.</summary>
    public Action? onCoffeChipDead;

    /// <summary>Called when the player drops the first chip.</summary>
    internal Action? onFirstDrop;

    Vector2 o_position;

    /// <summary>The pointer's position in the previous frame.</summary>
    Vector2 pointer;

    int c_release;

    /// <summary>When the player last pressed or lifted, in real time.</summary>
    double usedAt = double.NegativeInfinity;

    /// <summary>The moment, in real time, from which the player can drop the chip.</summary>
    double heldUntil;

    protected override void Created()
    {
        bound_left += Object.X;
        bound_right += Object.X;
    }

    /// <summary>The object that the camera follows: the chip or, while there is none, the reel.</summary>
    public SceneObject GetCoffee() => coffee is { IsDestroyed: false } chip ? chip.Object : Object;

    /// <summary>
    /// Moves the reel down to the mills, where the preview of the board starts. The camera follows the reel.
    /// </summary>
    public void SetPreview()
    {
        o_position = Object.Position;
        Object.Position = new(0, PreviewDepth);
    }

    /// <summary>Moves the reel up from the mills to the top, so that the player sees the whole board.</summary>
    public void StartPreview(Action onEndPreview) =>
        Object
            .MoveTo(new Vector2(0, TopDepth), PreviewSeconds)
            .Delay(PreviewAfter)
            .Then(() =>
            {
                Object.Position = o_position;
                onEndPreview();
            });

    public void Reload()
    {
        coffee = SceneObject.Build<CoffeeChip>("chip", fab_coffee, Object.Parent, at: new(0, TopDepth));
        coffee.coffee_reel = this;
        coffee.Object.GetRequired<Body>().ApplyTorque(HangingTorque);
        pointer = Pointer.Position; // The chip hangs in the middle until the pointer moves.
        // Quick players go on clicking during the preview, and while a chip falls. They would drop the next one before
        // they have seen it.
        if (Time.RealNow - usedAt < Pointer.ReadingSeconds)
            heldUntil = Time.RealNow + Pointer.ReadingSeconds;
    }

    protected override void Step()
    {
        if (Pointer.WasPressed || CoffeeInput.IsLifted)
            usedAt = Time.RealNow;
        if (
            coffee is not { IsDestroyed: false, IsRelease: false } chip
            || GenericLogic.Current is not { IsRunning: true }
        )
            return;
        Aim(chip);
        if (CoffeeInput.IsLifted && Time.RealNow >= heldUntil)
            Release();
    }

    void Aim(CoffeeChip chip)
    {
        var x = chip.Object.X + CoffeeInput.Tilt * AimSpeed * Time.Delta;
        // A mouse aims without being pressed. While it doesn't move, the keys can aim.
        var isPointing = Pointer.IsDown || Pointer.WasReleased || Pointer.Position != pointer;
        pointer = Pointer.Position;
        if (isPointing && !Pointer.IsOverInterface)
            x = Object.X + Object.ToLocal(pointer).X;
        chip.Object.Position = new(Math.Clamp(x, bound_left, bound_right), Object.Y);
        hook.X = chip.Object.X;
    }

    public void Release()
    {
        if (coffee is not { IsDestroyed: false, IsRelease: false } chip)
            return;
        if (c_release == 0)
            onFirstDrop?.Invoke();
        chip.Release();
        SoundManager.instance.PlayFx(sounds_release[Math.Min(c_release, sounds_release.Length - 1)]);
        c_release++;
    }

    public void OnCoffeChipDead(CoffeeChip o) => onCoffeChipDead?.Invoke();
}
