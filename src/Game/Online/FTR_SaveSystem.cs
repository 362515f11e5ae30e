namespace Kettlorum.Game;

/// <summary>The foodtruck's weeks, as our server knows them. So far there are none.</summary>
public sealed class FTR_SaveSystem : OnePerGame<FTR_SaveSystem>
{
    /// <summary>It is asked one thing at a time.</summary>
    public bool isFree => true;

    public void SaveScore(int level, int stars, int score, int t_score, string datax) { }

    /// <summary>Answers once, whatever comes of it.</summary>
    public void LoadWinners(Action callback) => callback();
}
