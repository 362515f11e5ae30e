namespace Kettlorum.Game.Minigames;

/// <summary>One day in the popup of daily prizes: a past day with a tick, today, or a later day.</summary>
public sealed class GachaDailyBonusArrow(int my_day, int current_day, DailyLoginManager.DayPrize prize) : Component
{
    internal const float Width = 130;
    internal const float Height = 172;

    internal const float StampSeconds = .3f;

    SceneObject tile = null!;

    bool is_today => my_day == current_day;

    int Amount => (int)prize.finalValue;

    protected override void Created()
    {
        tile = Object.AddChild("tile");
        tile.Scale = new(is_today ? 1.4f : 1.22f);
        tile.Picture($"interface/prize/day-{(is_today ? "today" : my_day < current_day ? "done" : "later")}");
        tile.Display(is_today ? "today_daily_bonus" : new Words("title_day", ("[0]", $"{my_day}")), 16, y: 38).Fit(76);
        tile.Picture(CurrencyIcons.Of(prize.Currency), 38, y: 5);
        var text =
            prize.Currency == CurrencyId.IngredientsUnlimit
                ? LocalizationManager.instance.GetTimeLength(TimeSpan.FromMinutes(Amount))
                : $"+{Numbers.Format(Amount)}";
        var amount = tile.Read($"{text}", 15, y: -23).Fit(62);
        // Once a day's prize is taken, a tick in the corner leaves less room for the amount.
        if (my_day < current_day)
        {
            amount.MaxWidth = 40;
            amount.Object.X = -9;
        }
    }

    /// <summary>Draws attention to today's prize when the popup has opened.</summary>
    public void DoIntro()
    {
        tile.PunchScale(new(.15f), .5f, vibrato: 5);
        SoundManager.instance.PlayFx("ui-chest-prize-open");
    }

    /// <summary>
    /// Records that today's prize is taken, gives it to the player, and saves both together. Returns true if a popup
    /// shows the prize.
    /// </summary>
    public bool GrantReward()
    {
        DailyLoginManager.instance.AddToStreak();
        Prize[] prizes =
        [
            .. Prize.Of(
                new(prize.Currency, Amount, TrackingAnalManager.SOURCE_DAILY_BONUS),
                $"week{DailyLoginManager.instance.WeekStreak}"
            ),
        ];
        PopupClaimPrize.CreateSequence(new() { Prizes = [.. prizes], SingleCurrencyEmitPos = tile.WorldPosition });
        return Array.Exists(prizes, static prize => !prize.FliesAlone);
    }

    internal void Stamp()
    {
        var stamp = tile.Picture(Pieces.Kit + "check", 64, 22, -30);
        stamp.Add(new Group { Opacity = 0 });
        stamp.Scale = new(2);
        stamp.FadeTo(1, StampSeconds);
        stamp
            .ScaleTo(1, StampSeconds)
            .WithEase(Ease.InQuad)
            .InRealTime()
            .Then(() =>
            {
                ResultEffects.AddSparks(tile).Emit(20);
                SoundManager.instance.PlayFx("ui-star-1");
            });
    }
}
