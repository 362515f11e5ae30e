namespace Kettlorum.Game.Prizes;

/// <summary>
/// The prizes that a window announces after a day, a duel or a minigame. The player gets all of them, and the game is
/// saved, as soon as the window exists. After that, call <see cref="Prize.Fly"/> when a prize should fly to its balance
/// bar. If the player closes the window early, nothing is lost: the bars are updated for all prizes that haven't flown
/// yet.
/// </summary>
/// <param name="saveCloud">If true, also saves to the cloud.</param>
sealed class Winnings(bool saveCloud, params IReadOnlyList<Prize> prizes) : Component
{
    internal IReadOnlyList<Prize> Prizes => prizes;

    protected override void Created()
    {
        foreach (var prize in prizes)
            prize.TryGive();
        SaveManager.instance.Save(saveCloud, "winnings");
    }

    protected override void Destroyed()
    {
        foreach (var prize in prizes)
            prize.UpdateBarAtOnce();
    }
}
