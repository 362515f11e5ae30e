namespace Kettlorum.Game.Minigames;

/// <summary>Two platforms of which one is solid. Whenever the player lets go they change places, but not twice in six seconds.</summary>
public sealed class Appear_platform : Component
{
    const float FirstAfter = .1f;
    const float LockSeconds = 6;

    public required SceneObject[] platforms;

    /// <summary>Which of them is solid.</summary>
    public int change { get; private set; }

    /// <summary>They rest.</summary>
    bool girar;

    /// <summary>For how long they have.</summary>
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
        if (girar || !CoffeeHand.IsLifted)
            return;
        Appearplatforms();
        girar = true;
    }
}
