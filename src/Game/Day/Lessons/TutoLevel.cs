namespace Kettlorum.Game.Day;

/// <summary>
/// A lesson in a level: steps one after the other, each until what it waits for has happened, its time is over, or the player goes on. The
/// kinds of lessons add what can be used at which step, and who comes when.
/// </summary>
public class TutoLevel : Component
{
    const float HolesSeconds = .5f;
    const float SkipAfterSeconds = 2.5f;

    static readonly string[] desks = ["desk-slot0", "desk-slot1", "desk-slot2"];

    /// <summary>One step goes, and the next is not there yet: what happens meanwhile has to wait.</summary>
    bool is_busy;

    readonly Queue<string> queue_conditions = new();

    /// <summary>The lesson's steps, in their order.</summary>
    TutoElement[] tuto_elements = [];

    protected int curr_order { get; private set; }

    /// <summary>Knows its steps before the floor asks for the first.</summary>
    public override int Order => -200;

    protected static TutorialManager Manager => TutorialManager.instance;

    /// <summary>Null when all are over.</summary>
    TutoElement? Element => curr_order < tuto_elements.Length ? tuto_elements[curr_order] : null;

    /// <summary>The host comes in with his bubble.</summary>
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

    /// <summary>The player has read enough.</summary>
    public void SkipPhase()
    {
        if (!is_busy)
            NextPhase();
    }

    /// <summary>The player knows all this.</summary>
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

    /// <summary>What the step is about stands at the bottom, where the host's panel would cover it. No robot has to do with this.</summary>
    public bool IsBot() => Element?.Area is { } area && Manager.tuto_hud.WouldCover(area);

    protected static void Unlock(string name) => WorldIso.instance.GetPoke(name)?.IsPokeable = true;

    protected static void Lock(string name) => WorldIso.instance.GetPoke(name)?.IsPokeable = false;

    /// <summary>One guest comes, whoever else would.</summary>
    protected static void SendGuest() => ObjectSpawner.instance.Spawn(ObjectSpawnerId.Consumer);

    /// <summary>Guests go to the desk in the middle, where the lesson shows them.</summary>
    protected static void LeadToMiddle() =>
        CustomerManager
            .instance.GetConsumerCommander(TagConfig.CUSTOMER_CONSUMER)
            ?.CONSUMER_POS_SPAWN = (int)ConsumerPosition.MIDDLE_SPAWN;

    /// <summary>An ordinary day goes on.</summary>
    protected static void HandOver()
    {
        Manager.TutoModeOff();
        Manager.HideTutoHud();
        TakeOrder.AUTO_TAKE = false;
    }
}
