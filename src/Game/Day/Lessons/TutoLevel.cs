namespace Kettlorum.Game.Day;

/// <summary>
/// A lesson in a level. It shows its steps one after the other. Each step ends when its conditions are
/// fulfilled, when its time is over, or when the player skips it. Subclasses decide what can be used during
/// which step, and when guests come.
/// </summary>
public class TutoLevel : Component
{
    const float HolesSeconds = .5f;
    const float SkipAfterSeconds = 2.5f;

    static readonly string[] desks = ["desk-slot0", "desk-slot1", "desk-slot2"];

    /// <summary>
    /// True from the end of a step until the next one is shown. Conditions that are reported in the meantime are
    /// queued.
    /// </summary>
    bool is_busy;

    readonly Queue<string> queue_conditions = new();

    /// <summary>The steps of the lesson, in order.</summary>
    TutoElement[] tuto_elements = [];

    protected int curr_order { get; private set; }

    /// <summary>
    /// Runs before the floor. The lesson begins as soon as the floor has started, and needs its steps then.
    /// </summary>
    public override int Order => -200;

    protected static TutorialManager Manager => TutorialManager.instance;

    /// <summary>The current step, or null after the last one.</summary>
    TutoElement? Element => curr_order < tuto_elements.Length ? tuto_elements[curr_order] : null;

    /// <summary>True if the panel with the host is shown from the beginning.</summary>
    public virtual bool CanShowTutoHub => false;

    protected override void Started() => InitConfig();

    protected virtual void InitConfig()
    {
        var elements = Object.Children.Select(static child => child.Get<TutoElement>()).OfType<TutoElement>().ToList();
        tuto_elements = new TutoElement[elements.Count];
        foreach (var element in elements)
            tuto_elements[element.order] = element;
    }

    public virtual void OnStartTutorial() { }

    protected virtual void OnStartPhase()
    {
        if (Element?.text_identifier != "tuto_text_tap_tray")
            return;
        foreach (var desk in desks)
            Unlock(desk);
    }

    protected virtual void OnEndPhase() { }

    protected virtual void OnEndTutorial() { }

    public void ShowPhase()
    {
        if (Element is not { } element)
            return;
        Manager.SetText(element.text_identifier, element.replaces);
        element.Show();
        if (element.ShowHoles())
            Manager.ShowLaca();
        if (element.delay_next != 0)
        {
            After(element.delay_skip == 0 ? SkipAfterSeconds : element.delay_skip, ShowSkip);
            After(element.delay_next, NextPhase);
        }
        OnStartPhase();
        is_busy = false;
        while (!is_busy && queue_conditions.TryDequeue(out var condition))
            DoCheckCondition(condition);
    }

    void ShowSkip() => Manager.ShowSkip();

    public void CheckCondition(string condition)
    {
        if (is_busy)
            queue_conditions.Enqueue(condition);
        else
            DoCheckCondition(condition);
    }

    protected virtual void DoCheckCondition(string condition)
    {
        if (Element?.CheckCondition(condition) == true)
            NextPhase();
    }

    void NextPhase()
    {
        if (Element is not { } element)
            return;
        is_busy = true;
        CancelTimers();
        Manager.HideSkip();
        OnEndPhase();
        if (element.HideHoles())
            After(HolesSeconds, NextPhase2);
        else
            NextPhase2();
    }

    void NextPhase2()
    {
        Manager.HideLaca();
        Element?.Hide();
        curr_order++;
        if (Element is not null)
            Manager.NextText();
        else
            OnEndTutorial();
    }

    /// <summary>Called when the player skips the rest of the current step.</summary>
    public void SkipPhase()
    {
        if (!is_busy)
            NextPhase();
    }

    /// <summary>Ends the whole lesson, for players who already know its content.</summary>
    public void SkipAllTuto()
    {
        CancelTimers();
        CancelCalls(nameof(NextPhase2));
        Manager.HideSkip();
        Manager.HideLaca();
        Element?.Hide();
        curr_order = tuto_elements.Length;
        OnEndTutorial();
    }

    void CancelTimers()
    {
        CancelCalls(nameof(NextPhase));
        CancelCalls(nameof(ShowSkip));
    }

    /// <summary>
    /// Returns true if the host's panel must move to the top, because at the bottom it would cover what the step is
    /// about. "Bot" is short for "bottom".
    /// </summary>
    public bool IsBot() => Element?.Area is { } area && Manager.tuto_hud.WouldCover(area);

    protected static void Unlock(string name) => WorldIso.instance.GetPoke(name)?.IsPokeable = true;

    protected static void Lock(string name) => WorldIso.instance.GetPoke(name)?.IsPokeable = false;

    /// <summary>Spawns one guest. During a lesson, guests don't come by themselves.</summary>
    protected static void SendGuest() => ObjectSpawner.instance.Spawn(ObjectSpawnerId.Consumer);

    /// <summary>Sends guests to the desk in the middle, because that is where the lesson points.</summary>
    protected static void LeadToMiddle() =>
        CustomerManager
            .instance.GetConsumerCommander(TagConfig.CUSTOMER_CONSUMER)
            ?.CONSUMER_POS_SPAWN = (int)ConsumerPosition.MIDDLE_SPAWN;

    /// <summary>Ends the lesson, so that the day continues normally.</summary>
    protected static void EndLesson()
    {
        Manager.TutoModeOff();
        Manager.HideTutoHud();
        TakeOrder.AUTO_TAKE = false;
    }
}
