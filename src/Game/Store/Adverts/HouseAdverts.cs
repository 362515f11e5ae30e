namespace Kettlorum.Game.Store;

/// <summary>
/// The game's own adverts, which are for imaginary shops. A rewarded advert is always available, and never the same one
/// twice in a row. There are no interstitial adverts.
/// </summary>
public sealed class HouseAdverts : IAdvertService
{
    readonly AdvertTable table = AdvertTable.Read();

    IAdvertListener? listener;
    string last = "";

    public void Start(IAdvertListener listener)
    {
        this.listener = listener;
        listener.OnInitialized();
    }

    public bool UsesGameWindow => true;

    public bool IsReady(AdvertKind kind) => listener is not null && kind == AdvertKind.Rewarded;

    public void Load(AdvertKind kind) => listener?.OnAdLoadFailed(kind);

    public void Show(AdvertKind kind)
    {
        var others = Array.FindAll(table.cards, card => card.id != last);
        var card = others[Chance.Shared.Next(others.Length)];
        last = card.id;
        listener!.OnAdDisplayed(kind, hasSound: false);
        AdvertCard.Open(
            card,
            table.seconds,
            isSeen =>
            {
                if (isSeen)
                    listener.OnAdReceivedReward();
                listener.OnAdHidden(kind);
            }
        );
    }
}
