namespace Kettlorum.Game;

/// <summary>One, two or three suitcases that somebody has left at the long table.</summary>
public sealed class PopupHeritageOffer : PopupOffer
{
    static readonly (string Pid, float X, float Size)[] piles =
        [(GameConfig.PID_HERITAGE_OFFER_5USD, -340, 124), (GameConfig.PID_HERITAGE_OFFER_10USD, -110, 132), (GameConfig.PID_HERITAGE_OFFER_20USD, 126, 138)];

    const float TellDelay = 3;

    /// <summary>Seen since the game began.</summary>
    static readonly PerGame<bool> VISTO_SESION = new(static () => false);

    TimeSign? txt_time_remain;

    protected override void Fill()
    {
        var store = PurchaseManager.instance;
        Window("offer_heritage_title", 1000, 470, [.. piles.Select(pile => store.FindOffer3(pile.Pid)).OfType<PurchaseManager.OfferDTO3>()]).Piece("room", 0, 0, room =>
        {
            room.Box().TimeLeft("", width: 150).Keep(out txt_time_remain).At(0, 138);
            Shelf(room, 940, -140);
            foreach (var (pid, x, size) in piles)
                if (store.FindOffer3(pid) is { } luggage) Pile(room, luggage, x, size);
            var girl = room.Child("traveller");
            (girl.Position, girl.Scale) = (new(380, -122), new(-1.6f, 1.6f));
            girl.Add(new Puppet("girl") { HasShadow = false }).Play("wave");
            room.Box().Info(static cloud => cloud.Display("offer_heritage_hint", 17)).Keep(out UiInfoButton hint).At(440, -84);
            if (!VISTO_SESION.Value) AfterReal(TellDelay, hint.ShowBriefly);
            VISTO_SESION.Value = true;
        }).At(0, 0);
    }

    static void Pile(SceneObject room, PurchaseManager.OfferDTO3 luggage, float x, float size)
    {
        var picture = room.Picture(luggage.icon_id, size, x);
        picture.Y = -124 + picture.Size.Y / 2;
        foreach (var (i, (icon, text)) in Goods.Of(luggage).Index())
        {
            room.Picture(icon, 32, x + 92, -88 + i * 42);
            room.Read($"{text}", 20, x + 114, -88 + i * 42, align: 0);
        }
    }

    protected override void OnTick() => txt_time_remain?.Show(Left(GameConfig.GetHeritageOfferETA()), isLow: false);
}
