namespace Kettlorum.Game.Foodtruck;

/// <summary>Turns a text into a number to draw with. It must come out alike on every machine, for ever: a road is drawn again from it.</summary>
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
