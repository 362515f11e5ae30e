namespace Kettlorum.Game.Events;

/// <summary>The padlock on the teapot of the season pass. It becomes a tick once the player has the pass.</summary>
public sealed class PopupGlobalEventWelcomeEmblem : Component
{
    SceneObject locker = null!;
    SceneObject tick = null!;

    protected override void Created()
    {
        locker = Object.Picture(Pieces.Kit + "lock", 36, 42, -26);
        tick = Object.Picture(Pieces.Kit + "check", 44, 42, -26);
        Locked = true;
    }

    public bool Locked
    {
        get => locker.Active;
        private set
        {
            locker.Active = value;
            tick.Active = !value;
        }
    }

    public void Init(bool locked) => Locked = locked;

    /// <summary>Lets the padlock burst, and shows the tick.</summary>
    /// <param name="delay">Seconds until the padlock bursts.</param>
    public void Unlock(float delay)
    {
        if (!Locked)
            return;
        Locked = false;
        tick.DropIn();
        Padlocks.Burst(locker, delay);
        AfterReal(delay, static () => SoundManager.instance.PlayFx("ui-star-3"));
    }
}
