namespace Kettlorum.Game;

/// <summary>
/// A dish that waits too long in its machine burns: the clock runs again, in flames, and whoever comes after its end finds coal. Nobody eats that.
/// </summary>
public sealed class RTFBurningRecipes : GenericMachineModifier
{
    const string Rule = DayRules.BurnedDishes;

    /// <summary>How long a dish takes to burn on the road, where everything goes a little slower.</summary>
    const float TruckSeconds = 15;

    /// <summary>Some dishes lie among others on their machine.</summary>
    static readonly Dictionary<string, int> orders = new()
    {
        ["EggsAndBacon_Usa"] = 22, ["Coxinha_Brazil"] = 2, ["FriedCheese_Brazil"] = 2, ["EmpanadaSausage_Brazil"] = 2, ["CheeseBun_Brazil"] = 41,
        ["Bimbap_Chaufa_Kor"] = 16, ["Kimchi_Chaufa_Kor"] = 16,
    };

    /// <summary>Seconds that a dish may wait.</summary>
    public float BURN_LIMIT = 12.5f;

    bool is_burnt, is_active, is_timer_showing;

    /// <summary>Seconds that this dish has waited.</summary>
    float burn_timer;

    /// <summary>Null until something has burnt here.</summary>
    MachineBurnedTip? tooltip;

    string last_cooked_product_id = "";

    /// <summary>Burnt twins of the machine's own pictures of dishes. Made when they are first needed.</summary>
    readonly List<MachineRendererDTO> burned_dish_renderers = [];

    float BURN_FINAL_LIMIT => DayKind.Today.Destination == ScreenGameLoader.Destination.Foodtruck ? TruckSeconds : BURN_LIMIT;

    IMachine Oven => mac ?? throw new InvalidOperationException($"{this} has no machine yet.");

    public override void Init(OmniPlayer omni_player, IMachine mac)
    {
        base.Init(omni_player, mac);
        is_active = omni_player.HasModifier(Rule);
        TrackerEventManager.OnTrackerEvent += CheckTrackEvent;
    }

    protected override void Destroyed() => TrackerEventManager.OnTrackerEvent -= CheckTrackEvent;

    public bool CanBurn() => Oven.Product is not { } product || !GameConfig.DiscardBurnedProduct(product.string_output);

    public override void OnEnterStateDone()
    {
        if (Oven.Last_State == "done" || !CanBurn()) return;
        last_cooked_product_id = Oven.GetCurrentProduct();
        ToggleTimer(true);
    }

    void ToggleTimer(bool b)
    {
        if (b) Oven.Timer.Show();
        Oven.Timer.ChangeTheme((int)(b ? MachineTimer.ThemeId.burning : MachineTimer.ThemeId.normal));
        Oven.Timer.ToggleBurnEffect(b);
        is_timer_showing = b;
    }

    public override void UpdateLogic()
    {
        if (!is_active || !GenericLogic.instance.IsRunning || Oven.State != "done" || burn_timer >= BURN_FINAL_LIMIT || !CanBurn()) return;
        burn_timer += Time.Delta;
        if (is_timer_showing) Oven.Timer.UpdateTime(burn_timer / BURN_FINAL_LIMIT);
        if (burn_timer >= BURN_FINAL_LIMIT && !is_burnt) OnFoodBurnt();
    }

    void OnFoodBurnt()
    {
        is_burnt = true;
        omni_player?.PlayFx("dish-burnt");
        Oven.ProductTipThis(omni_player?.GetPlayer());
        Oven.Timer.Hide();
        tooltip ??= MachineManager.instance.CreateBurnedTip(Oven.GetTransform().WorldPosition + Oven.GetTimerPos(), Oven.GetTimerRot());
        tooltip.Show();
        if (Oven.GetProductRenderers.Count > 0) ShowBurntDishes(DLCManager.instance.GetBurnedScenery()?.GetSprite($"Burned_{last_cooked_product_id}"));
    }

    void ShowBurntDishes(Picture? burnt)
    {
        if (burned_dish_renderers.Count == 0) burned_dish_renderers.AddRange(Oven.GetProductRenderers.Where(static dish => dish.product_renderer is not null).Select(Twin));
        if (Oven.GetProductRenderers is [_])
        {
            Show(burned_dish_renderers.FirstOrDefault(), burnt);
            return;
        }
        foreach (var dish in Oven.GetProductRenderers) dish.product_renderer?.IsOn = false;
        var coals = burned_dish_renderers.Where(dish => dish.product_id == $"Burned_{last_cooked_product_id}").Take(Oven.GetRemainingStock());
        foreach (var dish in coals) Show(dish, burnt);
    }

    static void Show(MachineRendererDTO? dish, Picture? burnt)
    {
        if (dish?.product_renderer is not { } picture || burnt is null) return;
        picture.Picture = burnt;
        picture.Object.Active = true;
    }

    MachineRendererDTO Twin(MachineRendererDTO dish)
    {
        var original = dish.product_renderer!;
        var twin = original.Object.Parent!.Child("burnt");
        (twin.Position, twin.Scale, twin.Size, twin.Active) = (original.Object.Position + dish.offset, original.Object.Scale, original.Object.Size, false);
        var picture = twin.Add(new Sprite(original.Picture) { Layer = original.Layer, SortOrder = orders.GetValueOrDefault(last_cooked_product_id, original.SortOrder + 1) });
        return dish with { product_renderer = picture };
    }

    public override bool UnusableDish() => is_active && is_burnt;
    public override bool GrabAndServeDisabled() => is_active && is_burnt;

    public override void OnGrabLogic()
    {
        if (!is_active || !is_burnt) return;
        var left = Oven.GetRemainingStock();
        for (var i = Math.Max(0, left); i < burned_dish_renderers.Count; i++) burned_dish_renderers[i].product_renderer!.Object.Active = false;
        if (left > 0) return;
        is_burnt = false;
        foreach (var dish in Oven.GetProductRenderers) dish.product_renderer?.IsOn = true;
    }

    public override void OnEnterStateNormalNF()
    {
        ResetTimer();
        tooltip?.Hide();
    }

    void ResetTimer()
    {
        ToggleTimer(false);
        burn_timer = 0;
    }

    /// <summary>Extra time must be worth something: what has burnt is thrown away, and what waits is cooked again.</summary>
    public void CheckTrackEvent(string eventID, string stateID)
    {
        if ((eventID, stateID) != (TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE)) return;
        if (is_burnt)
        {
            (Oven as Machine)?.ForcePoke();
            OnGrabLogic();
            return;
        }
        ResetTimer();
        (Oven as Machine)?.ResetTimeProductionBurnedRule();
    }
}
