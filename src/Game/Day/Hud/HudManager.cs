namespace Kettlorum.Game.Day;

/// <summary>
/// What the player sees of a running day around the floor: money, time, guests, combo. It shows what the day tells it and decides nothing.
/// <see cref="LevelHud"/> builds it.
/// </summary>
public partial class HudManager : GenericHudManager
{
    /// <summary>From so many guests on, their number does not matter to anybody.</summary>
    const float MostCustomers = 100;

    public static HudManager instance => InScene<HudManager>.Needed;

    /// <summary>Null where no loaded scene has one.</summary>
    public static HudManager? Current => InScene<HudManager>.One;

    /// <summary>Where the money is on the screen: coins fly there.</summary>
    public Vector2 coin_position;
    public Vector2 CoinPosition => coin_position;

    /// <summary>The coin there, which jumps for every coin that comes.</summary>
    public UiEffectBlob? blob_coin;

    public HudCoinsBar? hud_coin;
    public HudClock? hud_clock;
    public HudCombo? hud_combo;

    /// <summary>The guests who are still to be served.</summary>
    public HudPanel? hud_customer;
    public UiDigits? hud_customers_text;

    /// <summary>What stands in the upper right corner. It makes room when a popup shows the player's purse there.</summary>
    public SceneObject? corner;

    /// <summary>The day is over: there is nothing to be pressed any more.</summary>
    public bool flag_game_over;

    protected override void Created()
    {
        Init();
        SetCoinHud();
    }

    protected override void Started()
    {
        PopupManager.instance.onBack += OnBack;
        CurtainManager.instance.onCurtainOpen += PauseIfLookingAway;
        Window.PutAway += OnPutAway;
        Window.Focused += OnFocused;
        SetCoinPos();
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onBack -= OnBack;
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= PauseIfLookingAway;
        Window.PutAway -= OnPutAway;
        Window.Focused -= OnFocused;
    }

    protected override void Step()
    {
        SetCoinPos(); // The window may have another size by now.
        corner?.Active = !HudBalanceMesh.instance.IsShown;
    }

    public virtual void SetCoinPos()
    {
        if (blob_coin is not null)
            coin_position = blob_coin.Object.WorldPosition;
    }

    /// <summary>Tells the money bar what the day asks for.</summary>
    public void SetCoinHud() => hud_coin?.SetCoinThresholds(DayTargets.Current());

    /// <summary>How many guests are still to be served.</summary>
    public virtual void UpdateCustomers(float customers)
    {
        var isEndless =
            GenericLogic.Current?.FindTracker("attend-customers") is { target: >= GameLogicExtraTime.EndlessCustomers };
        hud_customers_text?.SetText(
            isEndless ? "∞"
            : customers > MostCustomers ? "?"
            : $"{customers:00}"
        );
    }

    /// <param name="time">Seconds left.</param>
    /// <param name="ntime">The share of the day that has passed.</param>
    public virtual void UpdateTime(float time, float ntime) => hud_clock?.Show(time);

    /// <summary>The clock trembles until time is up.</summary>
    public virtual void CrisisStart(float play_time, float limit_time) => hud_clock?.Tremble(limit_time - play_time);

    public virtual void CrisisStop() => hud_clock?.Rest();

    /// <summary>Jumps at once to this money.</summary>
    public virtual void SetMoney(int money) => hud_coin?.UpdateMoney(money, immediate: true);

    /// <summary>Lets the money bar count up to a sum.</summary>
    public virtual void UpdateMoney(int money) => hud_coin?.UpdateMoney(money, immediate: false);

    /// <param name="n">Guests in the chain; 0 when it is broken.</param>
    /// <param name="poke_position">Where the last one was served.</param>
    public void UpdateCombo(int n, Vector2 poke_position) => hud_combo?.UpdateCombo(n, poke_position);

    /// <param name="ntime">The share of the time for the next guest that has passed.</param>
    public void UpdateComboTime(float ntime) => hud_combo?.UpdateTime(ntime);

    /// <summary>Guests and clock come back, after a lesson.</summary>
    public void ShowBot()
    {
        hud_customer?.Show();
        hud_clock?.Panel.Show();
    }

    /// <summary>Guests and clock make room for a lesson.</summary>
    public void HideBot()
    {
        hud_customer?.Hide();
        hud_clock?.Panel.Hide();
    }
}
