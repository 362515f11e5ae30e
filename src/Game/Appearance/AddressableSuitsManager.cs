namespace Kettlorum.Game;

/// <summary>Loads clothes when somebody wears them. So far everybody wears what he has on.</summary>
public sealed partial class AddressableSuitsManager : OnePerGame<AddressableSuitsManager>
{
    public void OnAddressableInit() { }
}
