namespace Kettlorum.Game.Day;

/// <summary>Balloons, which rise over the whole cafe until they are popped.</summary>
public sealed partial class ModifiersInGameManager
{
    const int Looks = 8;

    /// <summary>How far below the lower edge of the screen a balloon starts, so that it floats into view.</summary>
    const float Depth = 120;

    DelayedCall? continuous_balloons;

    public Template balloon_fab = BalloonPrank.Build;

    /// <summary>The looks of the balloons, by key.</summary>
    public readonly Dictionary<string, Template> balloon_dict = Enumerable
        .Range(1, Looks)
        .ToDictionary(static look => $"balloon_{look:00}", static look => BalloonPrank.Model($"{look:00}"));

    public Template RandomModel() => balloon_dict[$"balloon_{Chance.Shared.Next(1, Looks + 1):00}"];

    public BalloonPrank SpawnBalloon()
    {
        var x = Chance.Shared.NextSingle() * View.Size.X - View.Size.X / 2;
        var balloon = Pool.Of(balloon_fab).Rent<BalloonPrank>(Object);
        balloon.Init(RandomModel(), Object, new(x, -View.Size.Y / 2 - Depth));
        return balloon;
    }

    /// <summary>
    /// Creates six to eleven balloons at once, plus <paramref name="baseNumber"/>, one behind the other. Low numbers
    /// are more likely, because the limit is drawn again for each balloon.
    /// </summary>
    public void SpawnBalloonBatch(int baseNumber)
    {
        for (var i = 0; i <= baseNumber + Chance.Shared.Next(5, 11); i++)
            SpawnBalloon().SortOrder = i - 15;
    }

    /// <summary>Creates one balloon after the other until the player leaves the day.</summary>
    public void SpawnBalloonContinuous()
    {
        SpawnBalloon().SortOrder = Object.SiblingIndex - 20;
        continuous_balloons = After(Chance.Shared.NextSingle() * 5, SpawnBalloonContinuous);
    }
}
