namespace Kettlorum.Game.Maps;

/// <remarks>Adds the signs of a cafe under construction: the time left, and the price for skipping it.</remarks>
public sealed partial class UiStageButton
{
    TimeSign? time;

    public void UpdateStatusBuilding(CurrencySTO price, int eta) => ShowWork(price, eta);

    public void UpdateStatusRefurbishing(CurrencySTO price, int eta) => ShowWork(price, eta);

    void ShowWork(CurrencySTO price, int eta)
    {
        Show(
            price,
            box =>
            {
                var (first, second) = Rows;
                box.TimeLeft("", width: 136).Get(out time).At(0, first);
                AddDiscreetPrice(
                    box,
                    CurrencyIcons.Of(price.currency_id),
                    $"{price.value}",
                    stage_button.OnClick,
                    "speed-up",
                    second
                );
            }
        );
        time?.Show(LocalizationManager.instance.GetTimeShort(eta), isLow: false);
    }

    /// <summary>
    /// Returns the price for skipping the rest of the construction. It falls in proportion to the time left.
    /// </summary>
    public int BuildingPriceDynamically()
    {
        var stage = LevelManager.instance.GetStage(stage_button.stage_id)!;
        return stage.unlock_cooldown == 0
            ? 0
            : (int)MathF.Ceiling(stage.accel_price.value * stage.GetETA() / stage.unlock_cooldown);
    }
}
