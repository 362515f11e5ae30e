namespace Kettlorum.Game.Maps;

/// <summary>
/// Screenshots for the developers' picture book: every tab of the cook's album, for an experienced player and for a new
/// one.
/// </summary>
sealed class AlbumPages : Pages
{
    public AlbumPages()
    {
        Page("album-cover", Open, seconds: StartSeconds, Tap(1, "trophy"));
        Page("album-badges", Open, seconds: StartSeconds, static game => Press(game));
        Page(
            "album-badges-cafes",
            Open,
            seconds: StartSeconds,
            static game => Press(game, "leaf on", "leaf on", "leaf on", "leaf on")
        );
        Page(
            "album-turning",
            Open,
            seconds: StartSeconds,
            static game =>
            {
                Press(game);
                game.Tap("leaf on");
                game.Play(.36f);
            }
        );
        Page(
            "album-me",
            Open,
            seconds: StartSeconds,
            static game =>
            {
                foreach (var cafe in (ReadOnlySpan<StageId>)[StageId.Japan, StageId.Brazil, StageId.Usa])
                {
                    LevelManager.instance.Stage = cafe;
                    ProductManager.instance.EvalPreviousGifts();
                }
                Press(game, "Main/press");
            }
        );
        Page("album-cafes", Open, seconds: StartSeconds, static game => Press(game, "Stages/press"));
        Page("album-first", static () => Open(static _ => { }), seconds: StartSeconds, static game => Press(game));
    }

    static void Open() =>
        Open(static saved =>
        {
            saved.Set("0_dayUsa", 32);
            saved.Set("0_starsUsa", "0,3,3,3,2,3,3,3,2,3,3,3");
            saved.Set("0_last_unlockBrazil", -2);
            saved.Set("0_dayBrazil", 11);
            saved.Set("0_last_unlockJapan", -2);
            foreach (
                var (id, count) in new[]
                {
                    (AwardTrackerId.SoldCoffee, 620f),
                    (AwardTrackerId.SoldHotcake, 600),
                    (AwardTrackerId.SoldWaffle, 60),
                    (AwardTrackerId.AttendCustomers, 873),
                    (AwardTrackerId.BestLevelUSA, 31),
                }
            )
                saved.Set($"0__{id}", count);
        });

    static void Open(Action<Preferences> arrange)
    {
        var saved = Preferences.Player;
        saved.Set("0_gender", nameof(GenderId.Female));
        saved.Set("0_dailyb_last_next_check", int.MaxValue);
        saved.Set("0__guide_Gacha", 0);
        TestGame.VisitStall(saved);
        BillboardManager.MarkRead(saved);
        arrange(saved);
        Opening.Begin();
    }

    static void Press(TestGame game, params ReadOnlySpan<string> names)
    {
        game.Tap("trophy");
        game.Play(1);
        game.Tap("cover/press");
        game.Play(2);
        foreach (var name in names)
        {
            game.Tap(name);
            game.Play(2);
        }
    }
}
