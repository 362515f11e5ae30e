namespace Kettlorum.Game;

/// <summary>Spares those who have bought something the adverts between screens. So far nobody can buy, and no such adverts come.</summary>
public static class AdsLogicManager
{
    public static void Init() { }
}
