namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Asks for confirmation when the player wants to leave a day on the road early. They would lose the hearts that they
/// have paid for it.
/// </summary>
public sealed class PopupLoseEnergyConfirm : UiPopup
{
    const float FlyAfter = .66f;
    const float FlySeconds = .65f;
    const float PaidBeforeLanding = .22f;

    /// <summary>True if leaving costs one more heart.</summary>
    bool ForceSubstractEnergy;

    bool comfirmBuy;
    Action? onComfirmEvent;
    SceneObject energyIcon = null!;

    public PopupLoseEnergyConfirm() => exit_id = "Continue";

    public void SetData(bool ForceSubstractEnergy, Action onComfirm)
    {
        this.ForceSubstractEnergy = ForceSubstractEnergy;
        onComfirmEvent += onComfirm;
    }

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.EnergyFTR));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(540)
            .Ribbon("ftr_leave_title")
            .Footer(foot =>
                foot.Button("ftr_leave_yes", () => OnClick("Exit"), icon: "home", height: 64, width: 200)
                    .Named("Exit")
                    .Spring()
                    .Next("ftr_leave_no", () => OnClick("Continue"), height: 66, width: 250)
                    .Named("Continue")
            )
            .Row(
                row =>
                {
                    row.Picture("interface/truck/heart-tired", 116)
                        .Get(out energyIcon!)
                        .Text("ftr_leave_caption", 21)
                        .Get(out Label caption);
                    caption.Wrap(290);
                },
                spacing: 24
            );
        Enter();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        comfirmBuy = id == "Exit";
        if (!comfirmBuy || !ForceSubstractEnergy)
        {
            Exit();
            return;
        }
        cg.Interactable = false;
        Fly();
    }

    /// <summary>Shows the heart flying to its balance, in real time because the day is paused.</summary>
    void Fly()
    {
        var heart = SceneObject.Build(
            "heart",
            static icon => icon.Picture("truck-energy", 52).GetRequired<Sprite>().SortOrder = InterfaceOrder.Flying,
            at: energyIcon.WorldPosition
        );
        energyIcon.Active = false;
        heart
            .MoveToWorld(HudBalanceMesh.instance.GetIcoPosition(CurrencyId.EnergyFTR, force_visible: true), FlySeconds)
            .WithEase(Ease.InQuad)
            .Delay(FlyAfter)
            .InRealTime()
            .Then(() =>
            {
                heart.Destroy();
                Exit();
            });
        AfterReal(
            FlyAfter + FlySeconds - PaidBeforeLanding,
            static () =>
            {
                var price = new CurrencySTO(CurrencyId.EnergyFTR, 1);
                BalanceManager.instance.SubstractCurrency(price);
                SaveManager.instance.Save(saveCloud: false, "truck-left");
                TrackingAnalManager.Instance.RegisterSpendVC(
                    "level_play_foodtruck_lost",
                    [price],
                    TrackingAnalManager.FOODTRUCK
                );
            }
        );
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED)
            return;
        if (comfirmBuy)
            onComfirmEvent?.Invoke();
        ByeBye();
    }
}
