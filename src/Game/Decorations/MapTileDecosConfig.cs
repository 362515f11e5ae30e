namespace Kettlorum.Game.Decorations;

/// <summary>Keeps the cafe still while it is decorated, and passes on what was bought.</summary>
public sealed class MapTileDecosConfig : OnePerScene<MapTileDecosConfig>
{
    /// <summary>What is seen where something new appears. Has a <see cref="DecorationParticle"/>.</summary>
    public Template Deco_ani_lock = DecorationParticle.Build;

    /// <summary>A lesson waits for the curtain.</summary>
    public bool has_guide;

    List<ObjectDecosActivator> decos = [];
    int look;

    /// <summary>After the floor has brought its machines, before they and the cook begin to work.</summary>
    public override int Order => -50;

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("The player is in no cafe.");

    protected override void Created() => checkDecoGuide();

    public void checkDecoGuide()
    {
        if (!has_guide)
            has_guide = GuideManager.instance.TryGuide(GuideManager.GuideId.Decos_P2);
    }

    protected override void Started()
    {
        CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
        FillerBarDecos.instance.EndAnimation += ConfirmBuyDeco;
        decos = [.. Scenes.FindAll<ObjectDecosActivator>()];
        look = CafeMap.LookOf(Cafe.beauty_level);
        TurnOffRestriction();
    }

    protected override void Destroyed()
    {
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
    }

    /// <summary>Nobody cooks, plays or surfs.</summary>
    public void TurnOffRestriction()
    {
        PlayerManager.instance.omni_player1 = null;
        foreach (var machine in Scenes.FindAll<Machine>().ToList())
        {
            foreach (var animator in machine.Object.All<Animator>().ToList())
                animator.Remove();
            OnlyShow(machine.Object);
        }
        foreach (var servicer in Scenes.FindAll<Servicer>().ToList())
            servicer.Object.Destroy();
        foreach (var couch in Scenes.FindAll<WifiCouchSpot>().ToList())
            couch.IsOn = false;
        foreach (var router in Scenes.FindAll<WifiRouter>().ToList())
            OnlyShow(router.Object);
        foreach (var poke in Scenes.FindAll<ObjectPoke>().ToList())
            poke.IsOn = false;
    }

    /// <summary>Takes away what it does, and all that helps with that. What is seen of it stays in its place.</summary>
    static void OnlyShow(SceneObject thing)
    {
        foreach (var part in thing.Components.ToList())
            if (part is not (Layered or ObjectIso or IsoSorting.IsoObjectSorting))
                part.Remove();
    }

    void OnCurtainOpen()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        if (has_guide)
            GuideManager.instance.ShowGuideNow();
    }

    /// <summary>The bar has come to rest: the cafe becomes what was paid for.</summary>
    public void ConfirmBuyDeco()
    {
        foreach (var deco in decos)
            if (!deco.IsGone)
                deco.UnlockDecos();
        var finer = CafeMap.LookOf(Cafe.beauty_level);
        if (finer == look)
            return;
        look = finer;
        PaintRoller.Cross(Scenes.FindAll<RoomSprite>(), look, DecosHud.Paint);
    }
}
