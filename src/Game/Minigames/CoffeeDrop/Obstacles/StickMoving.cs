namespace Kettlorum.Game.Minigames;

/// <summary>Slides back and forth.</summary>
public sealed class StickMoving : Component
{
    /// <summary>Ways in a second.</summary>
    public float move_speed;

    /// <summary>Where the stick's way ends, seen from its start.</summary>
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
