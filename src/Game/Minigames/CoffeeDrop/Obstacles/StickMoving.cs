namespace Kettlorum.Game.Minigames;

/// <summary>A bar that slides back and forth.</summary>
public sealed class StickMoving : Component
{
    /// <summary>How many times per second the bar slides from one end to the other.</summary>
    public float move_speed;

    /// <summary>The far end of the bar's path, relative to where it starts.</summary>
    public Vector2 pad_end;

    Vector2 pos_o;
    float t_acum;

    protected override void Started() => pos_o = Object.Position;

    protected override void Step()
    {
        t_acum += Time.Delta;
        var share = 1 - MathF.Abs(t_acum * move_speed % 2 - 1);
        Object.Position = pos_o + pad_end * share;
    }
}
