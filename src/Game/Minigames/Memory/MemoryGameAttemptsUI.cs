namespace Kettlorum.Game.Minigames;

/// <summary>
/// The cat with her bowls of milk, which show how many tries are left. She empties a bowl with each try, and sleeps
/// when all are empty.
/// </summary>
public sealed class MemoryGameAttemptsUI : Component
{
    const float Bowl = 78;
    const float Row = 290;
    const float Next = 74;
    const float FillDelay = .1f;
    const float DrinkSeconds = .8f;
    const float GladSeconds = 1;

    readonly List<Sprite> attempts = [];
    Sprite cat = null!;

    protected override void Created() => cat = Object.Art("memory/cat", "watches", 269).GetRequired<Sprite>();

    /// <param name="max_moves">The number of bowls.</param>
    /// <param name="left">The number of full bowls.</param>
    internal void Init(int max_moves, int left)
    {
        foreach (var bowl in attempts)
            bowl.Object.Destroy();
        attempts.Clear();
        for (var i = 0; i < max_moves; i++)
        {
            var place = new Vector2(
                15 + (i - (max_moves - 1) / 2f) * Math.Min(Next, Row / max_moves),
                i % 2 == 0 ? -176 : -184
            );
            attempts.Add(Object.Art("memory/bowl", i < left ? "full" : "empty", Bowl, place).GetRequired<Sprite>());
        }
        cat.State = "watches";
    }

    /// <summary>Fills all bowls with milk, one after the other from the left.</summary>
    internal void Restart(int max_moves)
    {
        Init(max_moves, 0);
        for (var i = 0; i < attempts.Count; i++)
        {
            var bowl = attempts[i];
            After(
                i * FillDelay,
                () =>
                {
                    bowl.State = "full";
                    bowl.Object.PunchScale(new(.15f), .3f, vibrato: 3);
                }
            );
        }
    }

    internal void OnMoveUsed(int current_moves)
    {
        SoundManager.instance.PlayFx("check-1");
        Look("drinks", DrinkSeconds);
        After(DrinkSeconds / 2, () => attempts[attempts.Count - current_moves].State = "empty");
    }

    internal void Cheer() => Look("glad", GladSeconds);

    internal void Sleep()
    {
        CancelCalls(nameof(Watch));
        cat.State = "full";
    }

    void Look(string state, float seconds)
    {
        CancelCalls(nameof(Watch));
        cat.State = state;
        After(seconds, Watch, nameof(Watch));
    }

    void Watch() => cat.State = "watches";
}
