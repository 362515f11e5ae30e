namespace Kettlorum.Game.Day;

/// <summary>
/// Everything that the player sees around the floor during a day: money, time, guests and combo. It only shows what the
/// day reports, and decides nothing. <see cref="LevelHud"/> builds it.
/// </summary>
public partial class HudManager : GenericHudManager
{
    /// <summary>If there are more guests than this, "?" is shown instead of their number.</summary>
    const float MaxShownCustomers = 100;

    public static HudManager instance => InScene<HudManager>.Needed;

    /// <summary>The HUD in the loaded scenes, or null if there is none.</summary>
    public static HudManager? Current => InScene<HudManager>.One;

    /// <summary>Where the money is on the screen. Collected coins fly there.</summary>
    public Vector2 coin_position;
    public Vector2 CoinPosition => coin_position;

    /// <summary>The coin icon beside the money, which jumps whenever a coin arrives.</summary>
    public UiEffectBlob? blob_coin;

    public HudCoinsBar? hud_coin;
    public HudClock? hud_clock;
    public HudCombo? hud_combo;

    /// <summary>The panel with the number of guests who are still to be served.</summary>
    public HudPanel? hud_customer;
    public UiDigits? hud_customers_text;

    /// <summary>
    /// Everything in the upper right corner of the HUD. It's hidden while the player's balance is shown in the same
    /// place.
    /// </summary>
    public SceneObject? corner;

    /// <summary>True once the day is over and the buttons no longer work.</summary>
    public bool flag_game_over;

    protected override void Created()
    {
        Init();
        SetCoinHud();
    }

    protected override void Started()
    {
        PopupManager.instance.onBack += OnBack;
        CurtainManager.instance.onCurtainOpen += PauseIfUnfocused;
        Window.MinimisedChanged += OnPutAway;
        Window.FocusChanged += OnFocused;
        SetCoinPos();
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onBack -= OnBack;
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= PauseIfUnfocused;
        Window.MinimisedChanged -= OnPutAway;
        Window.FocusChanged -= OnFocused;
    }

    protected override void Step()
    {
        SetCoinPos(); // The window may have been resized.
        corner?.Active = !HudBalanceMesh.instance.IsShown;
    }

    public virtual void SetCoinPos()
    {
        if (blob_coin is not null)
            coin_position = blob_coin.Object.WorldPosition;
    }

    /// <summary>Passes the day's targets to the money bar.</summary>
    public void SetCoinHud() => hud_coin?.SetCoinThresholds(DayTargets.Current());

    /// <summary>Shows how many guests are still to be served.</summary>
    public virtual void UpdateCustomers(float customers)
    {
        var isEndless =
            GenericLogic.Current?.FindTracker("attend-customers") is { target: >= GameLogicExtraTime.EndlessCustomers };
        hud_customers_text?.SetText(
            isEndless ? "∞"
            : customers > MaxShownCustomers ? "?"
            : $"{customers:00}"
        );
    }

    /// <param name="time">Seconds left.</param>
    /// <param name="ntime">The fraction of the day that has passed.</param>
    public virtual void UpdateTime(float time, float ntime) => hud_clock?.Show(time);

    /// <summary>Makes the clock shake until the time is up.</summary>
    public virtual void CrisisStart(float play_time, float limit_time) =>
        hud_clock?.StartShaking(limit_time - play_time);

    public virtual void CrisisStop() => hud_clock?.StopShaking();

    /// <summary>Shows a sum immediately, without counting up to it.</summary>
    public virtual void SetMoney(int money) => hud_coin?.UpdateMoney(money, immediate: true);

    /// <summary>Lets the money bar count up to a sum.</summary>
    public virtual void UpdateMoney(int money) => hud_coin?.UpdateMoney(money, immediate: false);

    /// <param name="n">The number of guests in the combo, or 0 if it has been broken.</param>
    /// <param name="poke_position">Where the last guest was served.</param>
    public void UpdateCombo(int n, Vector2 poke_position) => hud_combo?.UpdateCombo(n, poke_position);

    /// <param name="ntime">
    /// The elapsed fraction of the time within which the next guest must be served, from 0 to 1.
    /// </param>
    public void UpdateComboTime(float ntime) => hud_combo?.UpdateTime(ntime);

    /// <summary>Shows the guest counter and the clock again after a lesson.</summary>
    public void ShowBot()
    {
        hud_customer?.Show();
        hud_clock?.Panel.Show();
    }

    /// <summary>Hides the guest counter and the clock to make room for a lesson.</summary>
    public void HideBot()
    {
        hud_customer?.Hide();
        hud_clock?.Panel.Hide();
    }
}
