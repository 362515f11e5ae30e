namespace Kettlorum.Game.Workshop;

/// <summary>An animation for a new prize: it flies to the next free cell of a grid. Press B to see it.</summary>
public sealed class Demo : Component
{
    public required Template prefabUI;

    /// <summary>
    /// The parent of the prizes. This object and <see cref="targetPosition"/> must be children of it, too.
    /// </summary>
    public required SceneObject canvasParent;

    public float moveDuration = 1;
    public Ease moveEase = Ease.InOutQuad;
    public Vector2 scaleOnMove = new(1.25f);
    public Ease scaleOnMoveEase = Ease.OutBack;
    public float delayBeforeFinalScale = .25f;
    public Vector2 finalScale = Vector2.One;
    public float finalScaleDuration = .3f;
    public Ease finalScaleEase = Ease.InOutSine;

    /// <summary>The first cell of the grid.</summary>
    public required SceneObject targetPosition;

    public int maxPerRow = 5;
    public float offsetX = 100;
    public float offsetY = 100;
    public int spawnCount;

    /// <summary>The animator of the pot that the prizes come from.</summary>
    public required Animator anim;

    protected override void Step()
    {
        if (!Keys.WasPressed(Key.B))
            return;
        anim.Play("pot-prod");
        SpawnAndAnimate();
    }

    public void SpawnAndAnimate()
    {
        var prize = canvasParent.AddChild($"prize {spawnCount}", prefabUI, Object.Position);
        prize.Scale = default;
        var (row, column) = maxPerRow > 0 ? Math.DivRem(spawnCount, maxPerRow) : (0, spawnCount);
        spawnCount++;
        Tweens
            .Sequence(prize)
            .Append(
                prize
                    .MoveTo(targetPosition.Position + new Vector2(offsetX * column, -offsetY * row), moveDuration)
                    .WithEase(moveEase)
            )
            .Join(prize.ScaleTo(scaleOnMove, moveDuration).WithEase(scaleOnMoveEase))
            .AppendPause(delayBeforeFinalScale)
            .Append(prize.ScaleTo(finalScale, finalScaleDuration).WithEase(finalScaleEase));
    }
}

/// <summary>
/// Another animation for a new prize: it moves back a little, then flies to its target in an arc, while it first grows
/// and then shrinks. Press B to see it.
/// </summary>
public sealed class Demo2 : Component
{
    public required SceneObject padreInstancia;
    public required SceneObject posicionFinal;
    public required Template objetoPrefab;

    public float duracionTween = 2;

    /// <summary>How far the control point of the arc is behind the start.</summary>
    public float fuerzaCurva = 100;

    /// <summary>How far the control point of the arc is above the start.</summary>
    public float alturaCurva = 50;

    public float escalaInicial = 1;
    public float escalaAnticipo = 1.2f;
    public float escalaFinal = .5f;
    public Ease movement = Ease.OutQuad;

    /// <summary>The value of <see cref="curvaEscala"/> at which the prize stops growing and starts to shrink.</summary>
    public float escalaCambioEn = .5f;

    /// <summary>
    /// The easing of the prize's size. Receives the elapsed fraction of the time, and returns the progress of the size.
    /// </summary>
    public Func<float, float> curvaEscala = static time => Math.Clamp(time, 0, 1) is var t ? t * t * (3 - 2 * t) : 0;

    protected override void Step()
    {
        if (Keys.WasPressed(Key.B))
            InstanciarConTween();
    }

    public void InstanciarConTween()
    {
        var start = Object.Position;
        var end = posicionFinal.Position;
        var prize = padreInstancia.AddChild("prize", objetoPrefab, start);
        var direction = end - start;
        var controlPoint =
            start
            - (direction.Length() > 1e-5f ? Vector2.Normalize(direction) : default) * fuerzaCurva
            + new Vector2(0, alturaCurva);
        prize.Scale = new(escalaInicial);
        Tweens
            .To(
                prize,
                static () => 0,
                time =>
                {
                    var t = Math.Clamp(time, 0, 1);
                    prize.Position = Vector2.Lerp(
                        Vector2.Lerp(start, controlPoint, t),
                        Vector2.Lerp(controlPoint, end, t),
                        t
                    );
                    prize.Scale = new(SizeAt(curvaEscala(time)));
                },
                1,
                duracionTween
            )
            .WithEase(movement)
            .Then(static () => Log.Info("Tween terminado"));
    }

    float SizeAt(float change) =>
        change < escalaCambioEn
            ? float.Lerp(escalaInicial, escalaAnticipo, Math.Clamp(change / escalaCambioEn, 0, 1))
            : float.Lerp(
                escalaAnticipo,
                escalaFinal,
                Math.Clamp((change - escalaCambioEn) / (1 - escalaCambioEn), 0, 1)
            );
}
