namespace Kettlorum.Game;

/// <summary>The frozen chain. So far it cannot be seen, only heard when it begins to thaw.</summary>
public sealed class ComboFreezeFX : PowerUpFX
{
    const float ThawSeconds = 2.5f;

    bool playedEndSound;

    public override PowerUpFX Instantiate(PowerUpLogic logic) => logic.Object.Add(new ComboFreezeFX());

    public void OnActivated() => playedEndSound = false;
    public void OnDeactivated() { }

    /// <param name="time">Seconds that have passed, of <paramref name="total"/>.</param>
    public void OnTimeElapsed(float time, float total)
    {
        if (playedEndSound || total - time >= ThawSeconds) return;
        playedEndSound = true;
        SoundManager.instance.PlayFx("pw-freeze-end");
    }
}

/// <summary>Hearts over happy guests. So far they cannot be seen.</summary>
public sealed class HappyBombFX : PowerUpFX
{
    public override PowerUpFX Instantiate(PowerUpLogic logic) => logic.Object.Add(new HappyBombFX());

    public void AddHearts(CustomerConsumer customer) { }
    public void RemoveAllHearts() { }

    /// <summary>For those who have come meanwhile.</summary>
    public void UpdateFX(IReadOnlyList<SlotDesk> desks) { }
}

/// <summary>The drone that brings dishes. So far it is so quick that nobody sees it.</summary>
public sealed class DeusExMachinaFX : PowerUpFX
{
    readonly List<SlotDesk> ops = [];

    public override PowerUpFX Instantiate(PowerUpLogic logic) => logic.Object.Add(new DeusExMachinaFX());

    public void CalculatePath() { }
    public void ClearOperations() => ops.Clear();

    /// <param name="ghosts">The places on the desk's tray that are to be filled.</param>
    public void AddOperation(SlotDesk desk, IReadOnlyList<ProductCarry> ghosts) => ops.Add(desk);

    public void StartDrone()
    {
        ops.ForEach(static desk => desk.FulfillOrders());
        SoundManager.instance.PlayFx("mochi-hit");
    }
}
