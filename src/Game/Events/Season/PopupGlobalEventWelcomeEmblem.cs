namespace Kettlorum.Game.Events;

/// <summary>The padlock on the pot of the season's pass. Whoever has the pass sees a tick there.</summary>
public sealed class PopupGlobalEventWelcomeEmblem : Component
{
    SceneObject locker = null!;
    SceneObject tick = null!; // From Created on.

    protected override void Created()
    {
        (locker, tick) = (
            Object.Picture(Pieces.Kit + "lock", 36, 42, -26),
            Object.Picture(Pieces.Kit + "check", 44, 42, -26)
        );
        Locked = true;
    }

    public bool Locked
    {
        get => locker.Active;
        private set => (locker.Active, tick.Active) = (value, !value);
    }

    public void Init(bool locked) => Locked = locked;

    /// <summary>The padlock bursts.</summary>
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
