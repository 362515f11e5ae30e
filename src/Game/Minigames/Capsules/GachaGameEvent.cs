namespace Kettlorum.Game.Minigames;

/// <summary>
/// The player's cook, beside the machine. During a season, the cook wears the season's suit. A card below shows how
/// many turns guarantee that suit, and how much time is left. Once the player has the suit, the card has a tick until
/// the season ends.
/// </summary>
public sealed class GachaGameEvent : Component
{
    const float Width = 290;

    static readonly Vector2 cookSize = new(90, 130);

    static GachaManager.GachaGameEvent Seasons => GachaManager.instance.gacha_event;

    SceneObject content = null!;
    SceneObject next = null!;
    SceneObject skills = null!;
    SceneObject tick = null!;
    SceneObject cont_player_wrapper = null!;
    Label title_event = null!;
    Label txt_progress = null!;
    Label time_txt = null!;
    Label txt_tooltip = null!;
    UiInfoButton tooltip = null!;
    PlayerFaceGachaGame? player_face;
    Bar barra_img = null!;
    string current_outfit = "";

    /// <summary>The season that the card shows.</summary>
    GachaEvent shown;

    protected override void Created()
    {
        cont_player_wrapper = Object.AddChild("cook");
        cont_player_wrapper.Position = new(0, -36);
        cont_player_wrapper.Scale = new(1.9f);
        cont_player_wrapper.Size = cookSize;
        cont_player_wrapper.Pivot = new(.5f, 0);
        cont_player_wrapper.Add<Button>().Clicked += () =>
        {
            Pieces.Click();
            player_face?.RotateRight();
        };
        content = Object.AddChild("card");
        content.Y = -136;
        content
            .Box()
            .Card(
                card => card.Display("", 23).Get(out title_event).Bar(0, width: Width - 40).Get(out barra_img),
                spacing: 8
            )
            .Named("goal")
            .Countdown("")
            .Get(out time_txt)
            .At(0, -66)
            .Info(
                cloud =>
                    cloud
                        .Display("", 17)
                        .Get(out txt_tooltip)
                        .Row(static _ => { }, spacing: 3, height: 26)
                        .Get(out skills),
                width: 178,
                toLeft: false
            )
            .Get(out tooltip)
            .At(Width / 2 - 12, 42)
            .Round("arrow", ShowNext, size: 52)
            .Named("next season")
            .Get(out next)
            .At(Width / 2 + 30, 0);
        txt_progress = barra_img.Object.Display("", 18);
        tick = barra_img.Object.Picture(Pieces.Kit + "check", 40);
    }

    protected override void Started()
    {
        Refresh();
        RealTimer.instance.onTick += OnTick;
    }

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    public void Refresh()
    {
        if (!Seasons.E_Event_IsAviable())
            Seasons.SelectAviableEvent();
        var canWin = Seasons.E_Event_IsAviable();
        if (!canWin)
            Seasons.SelectRunningEvent();
        content.Active = Seasons.E_Event_Time_IsAviable();
        tick.Active = !canWin;
        next.Active = Seasons.GetActiveEvents().Count > 1;
        Dress(content.Active ? Seasons.Outfit_CurrentEvent_id : AddressableSuitsManager.GetSelectedSuit());
        if (!content.Active)
            return;
        shown = Seasons.gachaEvent;
        title_event.Text = LocalizationManager.instance.GetText(Seasons.GetTitleLocalizationID());
        txt_tooltip.Words = canWin
            ? new Words("capsule_event_info", ("[0]", $"{Seasons.Target_Progress}"))
            : "capsule_event_suit";
        skills.DestroyChildren();
        skills.Box().SkillsOf(OutfitManager.instance.GetItemSelection(Seasons.Outfit_CurrentEvent_id)!);
        UpdateBar(animate: false);
        OnTick();
    }

    /// <summary>Opens the tooltip that explains the season, once per session.</summary>
    public void AutoShowTooltip()
    {
        if (!Seasons.E_Event_IsAviable() || !Seasons.canShowTooltip || GuideManager.instance.is_show)
            return;
        Seasons.canShowTooltip = false;
        tooltip.ShowBriefly();
    }

    public void UpdateBar(bool animate)
    {
        if (!content.Active)
            return;
        txt_progress.Words = tick.Active ? new Words("") : $"{Seasons.Current_Progress} / {Seasons.Target_Progress}";
        var share = tick.Active ? 1 : (float)Seasons.Current_Progress / Seasons.Target_Progress;
        if (animate)
            barra_img.RunTo(share);
        else
            barra_img.Share = share;
    }

    void ShowNext()
    {
        var active = Seasons.GetActiveEvents().ToList();
        Seasons.SelectEvent(active[(active.IndexOf(Seasons.gachaEvent) + 1) % active.Count]);
        Refresh();
    }

    void OnTick()
    {
        if (!content.Active)
            return;
        // If the season ends at midnight while this is open, the card has to be updated. Otherwise the player might
        // spend turns on a suit that they can't win any more.
        if (Seasons.GetEvent(shown)?.E_Event_Time_IsAviable() != true)
            Refresh();
        else
            time_txt.Text = LocalizationManager.instance.GetTimeShort(Seasons.Get_ETA_E_Event());
    }

    void Dress(string suit)
    {
        foreach (var slot in OutfitManager.SlotsOf(GenderManager.instance.GenderId)[..^1])
            PlaceholderManager2.instance.Select(
                PlayerFaceShop.Pool,
                slot,
                OutfitManager.instance.GetItem(slot)?.GetSelection()?.name ?? ""
            );
        if (suit == current_outfit)
            return;
        current_outfit = suit;
        cont_player_wrapper.DestroyChildren();
        player_face = cont_player_wrapper.AddChild("face").Add(new PlayerFaceGachaGame());
        player_face.CreateBody(suit, callback: null);
    }
}
