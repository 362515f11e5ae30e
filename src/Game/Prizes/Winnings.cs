namespace Kettlorum.Game.Prizes;

/// <summary>
/// What a window tells that the player has won, in a day, a duel or a game. All of it is his, and safe, as soon as the window is there. Then let each
/// prize <see cref="Prize.Fly"/> when its turn comes. Whoever closes the window early loses nothing: what has not flown yet is counted when it goes.
/// </summary>
/// <param name="saveCloud">Also write the cloud copy.</param>
/// <param name="prizes">Of any kind.</param>
sealed class Winnings(bool saveCloud, params IReadOnlyList<Prize> prizes) : Component
{
    internal IReadOnlyList<Prize> Prizes => prizes;

    protected override void Created()
    {
        foreach (var prize in prizes)
            prize.Give();
        SaveManager.instance.Save(saveCloud, "winnings");
    }

    protected override void Destroyed()
    {
        foreach (var prize in prizes)
            prize.Settle();
    }
}
