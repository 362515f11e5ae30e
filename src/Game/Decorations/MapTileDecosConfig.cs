namespace Kettlorum.Game.Decorations;

/// <summary>
/// Stops everything in the cafe while the player decorates it, and reveals the decorations that they buy.
/// </summary>
public sealed class MapTileDecosConfig : OnePerScene<MapTileDecosConfig>
{
    /// <summary>
    /// The effect that is shown where something new appears. Must create a <see cref="DecorationParticle"/>.
    /// </summary>
    public Template Deco_ani_lock = DecorationParticle.Build;

    /// <summary>True if a guide starts as soon as the curtain has opened.</summary>
    public bool has_guide;

    List<ObjectDecosActivator> decos = [];
    int look;

    /// <summary>
    /// Starts after the floor has created its machines, but before the machines and the cook begin to work.
    /// </summary>
    public override int Order => -50;

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("The player isn't in a cafe.");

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

    /// <summary>Turns off the machines, the attractions and the wifi corner.</summary>
    public void TurnOffRestriction()
    {
        PlayerManager.instance.omni_player1 = null;
        foreach (var machine in Scenes.FindAll<Machine>().ToList())
        {
            foreach (var animator in machine.Object.All<Animator>().ToList())
                animator.Remove();
            RemoveBehaviour(machine.Object);
        }
        foreach (var servicer in Scenes.FindAll<Servicer>().ToList())
            servicer.Object.Destroy();
        foreach (var couch in Scenes.FindAll<WifiCouchSpot>().ToList())
            couch.IsOn = false;
        foreach (var router in Scenes.FindAll<WifiRouter>().ToList())
            RemoveBehaviour(router.Object);
        foreach (var poke in Scenes.FindAll<ObjectPoke>().ToList())
            poke.IsOn = false;
    }

    /// <summary>Removes everything that an object does, except what draws it and keeps it in its place.</summary>
    static void RemoveBehaviour(SceneObject thing)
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

    /// <summary>Called when the progress bar has finished. Reveals what was bought.</summary>
    public void ConfirmBuyDeco()
    {
        foreach (var deco in decos)
            if (!deco.IsDestroyed)
                deco.UnlockDecos();
        var newLook = CafeMap.LookOf(Cafe.beauty_level);
        if (newLook == look)
            return;
        look = newLook;
        PaintRoller.StartRepainting(Scenes.FindAll<RoomSprite>(), look, DecosHud.Paint);
    }
}
