namespace Kettlorum.Game.Minigames;

/// <summary>Holds the next chip over the board, where the player aims with it and lets it go.</summary>
public sealed class CoffeeReel : Component
{
    /// <summary>How high chips hang, and how far down the mills can be seen.</summary>
    internal const float TopDepth = -150;
    internal const float PreviewDepth = -860;

    const float PreviewAfter = 2;
    const float PreviewSeconds = 2;
    const float HangingTorque = 5;

    /// <summary>Units a second, with the keys.</summary>
    const float AimSpeed = 520;

    static readonly string[] sounds_release = ["mini-yeah-1", "mini-yeah-2", "mini-yeah-3"];

    /// <summary>How far to each side a chip can hang. Seen from here until this is created, then from the board.</summary>
    public float bound_left;
    public float bound_right;

    public required Template fab_coffee;

    /// <summary>What the chip hangs from. It goes along with it.</summary>
    public required SceneObject hook;

    /// <summary>Null before the first.</summary>
    public CoffeeChip? coffee { get; private set; }

    /// <summary>A chip has gone its way.</summary>
    public Action? onCoffeChipDead;

    /// <summary>The player lets go of the first chip.</summary>
    internal Action? onFirstDrop;

    Vector2 o_position;

    /// <summary>Where the player pointed a frame ago.</summary>
    Vector2 pointer;

    int c_release;

    protected override void Created()
    {
        bound_left += Object.X;
        bound_right += Object.X;
    }

    /// <summary>What there is to be looked at: the chip or, while there is none, this.</summary>
    public SceneObject GetCoffee() => coffee is { IsGone: false } chip ? chip.Object : Object;

    /// <summary>Goes down to the mills, and takes the player's eyes along.</summary>
    public void SetPreview()
    {
        o_position = Object.Position;
        Object.Position = new(0, PreviewDepth);
    }

    /// <summary>Shows the board from the mills up.</summary>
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
        coffee.Object.Need<Body>().Twist(HangingTorque);
        pointer = Pointer.Position; // It hangs in the middle until the hand moves.
    }

    protected override void Step()
    {
        if (coffee is not { IsGone: false, IsRelease: false } chip || GenericLogic.Current is not { IsRunning: true })
            return;
        Aim(chip);
        if (CoffeeHand.IsLifted)
            Release();
    }

    void Aim(CoffeeChip chip)
    {
        var x = chip.Object.X + CoffeeHand.Tilt * AimSpeed * Time.Delta;
        // A mouse aims without being pressed, but one that lies still leaves it to the keys.
        var isPointing = Pointer.IsDown || Pointer.WasReleased || Pointer.Position != pointer;
        pointer = Pointer.Position;
        if (isPointing && !Pointer.IsOverInterface)
            x = Object.X + Object.ToLocal(pointer).X;
        chip.Object.Position = new(Math.Clamp(x, bound_left, bound_right), Object.Y);
        hook.X = chip.Object.X;
    }

    public void Release()
    {
        if (coffee is not { IsGone: false, IsRelease: false } chip)
            return;
        if (c_release == 0)
            onFirstDrop?.Invoke();
        chip.Release();
        SoundManager.instance.PlayFx(sounds_release[Math.Min(c_release, sounds_release.Length - 1)]);
        c_release++;
    }

    public void OnCoffeChipDead(CoffeeChip o) => onCoffeChipDead?.Invoke();
}
