namespace Kettlorum.Game;

/// <summary>A small breakfast and a big one, for newcomers. The cook has been up since five.</summary>
public sealed class PopupStarterPack : PopupOffer
{
    const float YawnEvery = 5;

    static readonly (string Pid, float X)[] trays = [(GameConfig.PID_ISTARTERPACK_V6_OP1, -300), (GameConfig.PID_ISTARTERPACK_V6_OP2, 0)];

    TimeSign? txt_timer;
    PurchaseManager.OfferDTO3? offer;

    protected override void Fill()
    {
        var store = PurchaseManager.instance;
        offer = store.FindOffer3(trays[0].Pid);
        var breakfasts = trays.Select(tray => store.FindOffer3(tray.Pid)).OfType<PurchaseManager.OfferDTO3>().ToArray();
        Window("offer_starter_title", 920, 450, breakfasts).Piece("room", 0, 0, room =>
        {
            BuildCook(room);
            const float Cloth = 111;
            for (var i = 0; i < 8; i++) room.Picture("interface/store/cloth", Cloth, (i - 3.5f) * Cloth, -110);
            foreach (var (pid, x) in trays)
                if (store.FindOffer3(pid) is { } breakfast) Serve(room, breakfast, x);
            if (offer is { duration.duration: > 0 }) room.Box().TimeLeft("", width: 150).Keep(out txt_timer).At(310, 124);
        }).At(0, 0);
    }

    static void Serve(SceneObject room, PurchaseManager.OfferDTO3 breakfast, float x)
    {
        room.Picture(breakfast.icon_id, 210, x, -8);
        var goods = room.Line(8);
        goods.Position = new(x, 116);
        foreach (var (icon, text) in Goods.Of(breakfast))
        {
            goods.Picture(icon, 32);
            goods.Read($"{text}", 20);
        }
        var more = breakfast.offer > 1 ? (Percent(breakfast.offer - 1), "offer_more") : (Percent(breakfast.offer), "txt_off");
        Praise(room, breakfast, $"+{more.Item1} {new Words(more.Item2)}", x, 84);
    }

    void BuildCook(SceneObject room)
    {
        var cook = room.Child("cook");
        (cook.Position, cook.Scale) = (new(314, -130), new(-1.6f, 1.6f));
        var puppet = cook.Add(new Puppet(GenderManager.instance.IsBoy ? "boy" : "girl") { HasShadow = false });
        puppet.Play("fidget-stretch");
        Every(YawnEvery, () => puppet.Play("fidget-stretch"));
    }

    protected override void OnTick() => txt_timer?.Show(Left(offer?.duration.GetETA() ?? 0), isLow: false);
}
