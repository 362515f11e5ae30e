namespace Kettlorum.Game;

/// <summary>
/// The player's cook, beside the machine. In a season he wears the suit that it hides there, over how many turns bring it for sure and how much
/// time is left.
/// </summary>
public sealed class GachaGameEvent : Component
{
    const float Width = 290, BarSeconds = .5f;

    static GachaManager.GachaGameEvent Seasons => GachaManager.instance.gacha_event;

    SceneObject content = null!, next = null!, cont_player_wrapper = null!;
    Label title_event = null!, txt_progress = null!, time_txt = null!;
    Bar barra_img = null!;
    string current_outfit = "";

    protected override void Created()
    {
        cont_player_wrapper = Object.Child("cook");
        (cont_player_wrapper.Position, cont_player_wrapper.Scale) = (new(0, -36), new(1.9f));
        content = Object.Child("card");
        content.Y = -136;
        content.Box()
            .Card(card => card
                .Display("", 23).Keep(out title_event)
                .Bar(0, width: Width - 40).Keep(out barra_img), spacing: 8).Named("goal")
            .Countdown("").Keep(out time_txt).At(0, -66)
            .Round("arrow", ShowNext, size: 52).Named("next season").Keep(out next).At(Width / 2 + 30, 0);
        txt_progress = barra_img.Object.Display("", 18);
    }

    protected override void Started()
    {
        Refresh();
        RealTimer.instance.onTick += OnTick;
    }

    protected override void Destroyed()
    {
        if (RealTimer.Exists) RealTimer.instance.onTick -= OnTick;
    }

    public void Refresh()
    {
        if (!Seasons.E_Event_IsAviable()) Seasons.SelectAviableEvent();
        content.Active = GameConfig.CanShowExclusiveGachaEvent();
        next.Active = Seasons.GetActiveEvents().Count > 1;
        Dress(content.Active ? Seasons.Outfit_CurrentEvent_id : AddressableSuitsManager.GetSelectedSuit());
        if (!content.Active) return;
        title_event.Text = LocalizationManager.instance.GetText(Seasons.GetTitleLocalizationID());
        UpdateBar(animate: false);
        OnTick();
    }

    public void UpdateBar(bool animate)
    {
        if (!content.Active) return;
        txt_progress.Text = $"{Seasons.Current_Progress} / {Seasons.Target_Progress}";
        var share = (float)Seasons.Current_Progress / Seasons.Target_Progress;
        if (animate) barra_img.RunTo(share);
        else barra_img.Share = share;
    }

    void ShowNext()
    {
        var active = Seasons.GetActiveEvents();
        Seasons.SelectEvent(active.SkipWhile(static season => season != Seasons.gachaEvent).ElementAtOrDefault(1) is var after and not GachaEvent.None ? after : active[0]);
        Refresh();
    }

    void OnTick()
    {
        if (content.Active) time_txt.Text = LocalizationManager.instance.GetTimeShort(TimeSpan.FromSeconds(Seasons.Get_ETA_E_Event()));
    }

    void Dress(string suit)
    {
        if (suit == current_outfit) return;
        current_outfit = suit;
        foreach (var old in cont_player_wrapper.Children) old.Destroy();
        foreach (var slot in OutfitManager.SlotsOf(GenderManager.instance.GenderId)[..^1])
            PlaceholderManager2.instance.Select(PlayerFaceShop.Pool, slot, OutfitManager.instance.GetItem(slot)?.GetSelection()?.name ?? "");
        var cook = cont_player_wrapper.Child("face").Add(new PlayerFaceGachaGame());
        cook.CreateBody(suit, callback: null);
    }
}
