namespace Kettlorum.Game.Minigames;

/// <summary>
/// Two platforms, of which only one is solid. They swap when the player releases the pointer or presses a key (see <see
/// cref="CoffeeInput.IsLifted"/>), but at most once every six seconds.
/// </summary>
public sealed class Appear_platform : Component
{
    const float FirstAfter = .1f;
    const float LockSeconds = 6;

    public required SceneObject[] platforms;

    /// <summary>The index of the solid platform.</summary>
    public int change { get; private set; }

    /// <summary>True while the platforms can't swap again.</summary>
    bool girar;

    /// <summary>Seconds for which <see cref="girar"/> has been true.</summary>
    float giro;

    protected override void Started() => After(FirstAfter, Appearplatforms);

    public void Appearplatforms()
    {
        change = 1 - change;
        for (var i = 0; i < platforms.Length; i++)
            platforms[i].SetSolid(i == change);
    }

    protected override void Step()
    {
        if (girar && (giro += Time.Delta) > LockSeconds)
        {
            girar = false;
            giro = 0;
        }
        if (girar || !CoffeeInput.IsLifted)
            return;
        Appearplatforms();
        girar = true;
    }
}
