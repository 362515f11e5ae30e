namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Converts a string to a random seed. The result must be the same on every computer and in every version, because
/// roads are generated again from their seed.
/// </summary>
public static class RoadSeed
{
    const int Start = 5381;
    const int Second = 1566083941;

    public static int Of(string text)
    {
        unchecked
        {
            uint a = Start,
                b = Start;
            for (var i = 0; i < text.Length && text[i] != 0; i++)
            {
                if (i % 2 == 0)
                    a = a * 33 ^ text[i];
                else
                    b = b * 33 ^ text[i];
            }
            return (int)(a + b * Second);
        }
    }
}
