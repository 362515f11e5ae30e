namespace Kettlorum.Game;

/// <summary>Dresses the guests by chance, so that two who are there at once seldom look the same.</summary>
public sealed class SuitsCustomerManager : OnePerGame<SuitsCustomerManager>
{
    /// <summary>With so many others about, two may look the same after all.</summary>
    const int MostDraws = 10;

    /// <param name="fab_front">The body as seen from the front.</param>
    /// <param name="fab_back">The same from the back.</param>
    public sealed record SuitDTO(string name, Template fab_front, Template fab_back)
    {
        /// <summary>Somebody wears it now.</summary>
        public bool isUsing;
    }

    public List<SuitDTO> suits = GuestSuits.Walking, wifiSuits = GuestSuits.Sitting;

    readonly Dictionary<string, SuitDTO> dict_suits = [];
    readonly ListRefill<int> suitsPos_listRefill = new(), wifiSuits_listRefill = new();

    protected override void FirstCreated()
    {
        for (var i = 0; i < suits.Count; i++)
        {
            dict_suits.Add(suits[i].name, suits[i]);
            suitsPos_listRefill.Add(i);
        }
        for (var i = 0; i < wifiSuits.Count; i++) wifiSuits_listRefill.Add(i);
    }

    /// <param name="i_face">How patient the guest is. That does not show in his clothes.</param>
    public SuitDTO PickSuitFromFace(int i_face)
    {
        var draws = MostDraws;
        SuitDTO suit;
        do
        {
            suit = suits[suitsPos_listRefill.FetchRandom()];
            draws--;
        }
        while (suit.isUsing && draws > 0);
        if (suit.isUsing) MyLogger.Log($"CODE - Seleccion de customer, intentos disponibles {draws}");
        suit.isUsing = true;
        return suit;
    }

    /// <inheritdoc cref="PickSuitFromFace"/>
    public SuitDTO PickSuitWifiFromFace(int i_face) => wifiSuits[wifiSuits_listRefill.FetchRandom()];

    /// <summary>He has gone, so somebody else may look like him.</summary>
    public void CustomerExit(string id_customer) => GetSuit(id_customer)?.isUsing = false;

    public SuitDTO? GetSuit(string _name) => dict_suits.GetValueOrDefault(_name);
}
