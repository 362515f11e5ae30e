using System.Globalization;

namespace Kettlorum.Tests.Core;

public class CurrencyTests : Stage
{
    static decimal Exact(string number) => decimal.Parse(number, CultureInfo.InvariantCulture);

    [Theory]
    [InlineData("1500", "EUR", -1, "€1,500.00")]
    [InlineData("1500", "SEK", -1, "1.500,00kr")]
    [InlineData("999.5", "JPY", -1, "¥1,000")]
    [InlineData("0.99", "USD", -1, "$0.99")]
    [InlineData("0.99", "USD", 0, "$1")]
    [InlineData("-1234567.125", "BRL", 3, "R$-1.234.567,13")]
    [InlineData("1", "XYZ", -1, "")]
    public void Price_is_formatted_by_the_rules_of_its_currency(string price, string iso, int decimals, string expected)
    {
        Assert.Equal(expected.Length > 0, CurrencyUtils.FormatCurrency(Exact(price), iso, out var text, decimals));
        Assert.Equal(expected, text);
    }

    [Fact]
    public void Numbers_are_formatted_like_the_last_price_in_a_known_currency()
    {
        Assert.Equal("1,500.0", CurrencyUtils.FormatNumber(1500, 1));
        CurrencyUtils.FormatCurrency(1, "BRL", out _);
        CurrencyUtils.FormatCurrency(1, "XYZ", out _);
        Assert.Equal("1.500,0", CurrencyUtils.FormatNumber(1500, 1));
    }

    [Theory]
    [InlineData("10", "EUR", "10.84385")]
    [InlineData("10", "USD", "10")]
    [InlineData("10", "GHC", "3")]
    [InlineData("0", "USD", "3")]
    [InlineData("10", null, "3")]
    public void Price_is_converted_to_dollars_if_the_exchange_rate_is_known(
        string price,
        string? iso,
        string expected
    ) => Assert.Equal(Exact(expected), CurrencyUtils.ToUSD(Exact(price), iso, 3));
}
