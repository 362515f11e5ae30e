namespace Kettlorum.Game;

/// <summary>What a day's prize can be, by its name in content/daily.json.</summary>
/// <param name="Icon">Its picture.</param>
/// <param name="Give">Hands it out, from a place on the screen. True when a popup shows it.</param>
sealed record DayPrizeKind(string Icon, Func<int, Vector2, bool> Give)
{
    const string Tag = TrackingAnalManager.SOURCE_DAILY_BONUS;

    static readonly Dictionary<string, DayPrizeKind> kinds = new()
    {
        ["COINS"] = Money(CurrencyId.Coins),
        ["GEMS"] = Money(CurrencyId.Gems),
        ["DECOS"] = Money(CurrencyId.TicketsDecos),
        ["PVP TICKETS"] = Money(CurrencyId.Tickets),
        ["SPINS"] = new("capsule", GiveSpins),
        ["SPICES"] = new("spice-jar", GiveSpices),
        ["SUPPLIES"] = new("ingredients-endless", GiveFreeTime),
    };

    internal static DayPrizeKind Of(string id) => kinds.GetValueOrDefault(id) ?? throw new InvalidDataException($"daily.json: nobody knows what '{id}' is.");

    static string SubTag => $"week{DailyLoginManager.instance.WeekStreak}";

    static DayPrizeKind Money(CurrencyId id) => new(CurrencyIcons.Of(id), (amount, from) =>
    {
        ParticleRewardManager.instance.Emit(id, amount, from, Tag, pay: true, SubTag);
        return false;
    });

    static bool GiveSpins(int amount, Vector2 from)
    {
        GachaManager.instance.AddFreeSpins(amount, Tag, SubTag);
        ParticleRewardManager.instance.EmitFake(CurrencyId.GachaSpin, from);
        return false;
    }

    static bool GiveSpices(int amount, Vector2 from)
    {
        var spices = IngredientManager.instance.AddRandomStock(amount, Tag, SubTag);
        if (spices.Count == 0) return false;
        PopupClaimPrize.CreateSequence(new() { Pieces_species = spices });
        return true;
    }

    /// <summary>The amount is minutes.</summary>
    static bool GiveFreeTime(int amount, Vector2 from)
    {
        BalanceManager.instance.ApplyUnlimited(BalanceManager.Min_to_UnlimitedRefillId(amount), Tag);
        ParticleRewardManager.instance.EmitFake(CurrencyId.Ingredients, from);
        return false;
    }
}
