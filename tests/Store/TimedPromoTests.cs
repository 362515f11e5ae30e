namespace Kettlorum.Tests.Store;

public class TimedPromoTests : Stage
{
    [Theory]
    [InlineData("2021-12-24T23:59:59Z", false, 0)]
    [InlineData("2021-12-25T00:00:00Z", true, 192)]
    [InlineData("2022-01-01T12:00:00Z", true, 12)]
    [InlineData("2022-01-02T00:00:01Z", false, 0)]
    [InlineData("2026-12-30T00:00:00Z", true, 72)]
    public void New_year_sale_begins_and_ends_exactly_on_time_in_every_year(string now, bool isOn, double hoursLeft)
    {
        Calendar.Set(DateTimeOffset.Parse(now, System.Globalization.CultureInfo.InvariantCulture));
        Managers.Build();
        Frame();
        var promo = TimedPromoManager.instance.GetPromo(TimedPromoManager.PromoId.NewYear2022)!;
        Assert.Equal((isOn, hoursLeft), (promo.IsAvailable(), Math.Round(promo.TimeLeftPromo().TotalHours, 4)));
    }
}
