namespace Kettlorum.Tests.Calendar;

public class ModifierTests : Evening
{
    static ModifiersManager Modifiers => ModifiersManager.instance;

    static string ActiveModifiers =>
        string.Join(
            ' ',
            Modifiers.active_list.active_modifiers.Select(static modifier =>
                $"{modifier.dto.id}:{modifier.RemainingStock}/{modifier.dto.count}:{modifier.GetETA()}"
            )
        );

    /// <summary>The modifiers that have expired.</summary>
    readonly List<string> expired = [];

    void Listen() => ModifiersManager.onModifierExpired += expired.Add;

    [Fact]
    public void Modifier_won_again_gets_more_uses_and_expires_when_all_are_used()
    {
        Begin();
        Listen();
        Assert.False(Modifiers.ActivateModifier("RAIN_OF_FROGS"));
        Assert.True(Modifiers.ActivateModifier("TINY_PLAYER"));
        Modifiers.ConsumeModifier("TINY_PLAYER", 2);
        Modifiers.ActivateModifier("TINY_PLAYER");
        Assert.Equal("TINY_PLAYER:4/6:-1", ActiveModifiers);
        Assert.True(Modifiers.GetActiveModifier("TINY_PLAYER", out var tiny));
        Assert.Equal(4 / 6f, tiny.Remainder());

        Modifiers.ConsumeModifier("TINY_PLAYER", 5); // More uses than are left.
        Assert.Equal(("", "TINY_PLAYER"), (ActiveModifiers, string.Join(' ', expired)));
    }

    [Fact]
    public void Modifiers_expire_while_the_game_is_closed()
    {
        Begin();
        Modifiers.ActivateModifier("DOUBLE_TOKEN");
        Wait(3500);
        Modifiers.ActivateModifier("DOUBLE_TOKEN");
        Assert.True(Modifiers.GetActiveModifier("DOUBLE_TOKEN", out var doubled));
        Assert.InRange(doubled.GetETA(), 3698, 3700);
        Calendar.Advance(TimeSpan.FromHours(2));
        Listen();
        Play(1.1f); // Long enough for the game to check the clock.
        Saves.Load(0);
        Assert.Equal("", ActiveModifiers);
        // If no suit is rented, loading still reports the rental as expired, so that a suit that was left over is
        // returned.
        Assert.Equal(["DOUBLE_TOKEN", "RELEASE_SKIN"], expired);
    }

    [Fact]
    public void Decoration_discount_halves_the_price_of_decorations_only()
    {
        Begin([Spot("Wifi"), Spot("Grill")]);
        Modifiers.ActivateModifier("DISCOUNT_DECO");
        Assert.Equal(
            [13, 25],
            new[] { "Wifi", "Grill" }.Select(static id => Spots.GetItem(id)!.levels[1].GetCostGems(StageId.Usa))
        );
    }

    [Theory]
    [InlineData("not json")]
    [InlineData("""{"active_modifiers":null}""")]
    [InlineData("""{"active_modifiers":[{"dto":null}]}""")]
    [InlineData("""{"active_modifiers":[{"dto":{"id":"RAIN_OF_FROGS","count":3,"timer":-1}}]}""")]
    public void Damaged_modifier_list_is_read_as_empty_and_other_data_still_loads(string saved)
    {
        Preferences.Player.Set("0_active_modifiers", saved);
        Preferences.Player.Set("0__Gems", 77f);
        Begin();
        Assert.Equal(("", 77), (ActiveModifiers, BalanceManager.instance.GetCurrency(CurrencyId.Gems)));
    }

    [Theory]
    [InlineData(7, "", 7)]
    [InlineData(7, "HALF_REWARD", 4)]
    [InlineData(3, "DOUBLE_TOKEN", 6)]
    [InlineData(7, "HALF_REWARD DOUBLE_TOKEN", 7)]
    public void Season_tokens_are_scaled_by_modifiers_and_rounded_up(float tokens, string modifiers, int expected)
    {
        Begin();
        foreach (var id in modifiers.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Modifiers.ActivateModifier(id);
        Assert.Equal(expected, GlobalEventConfig.TOKENS_SCALE(tokens));
    }
}
