namespace Kettlorum.Game;

/// <summary>The season on the maps, and the year as a whole.</summary>
sealed class EventPages : Pages
{
    static readonly string[] months = ["January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"];

    public EventPages()
    {
        // Over the first pictures of the game: by then it knows its texts.
        Page("year", Opening.Begin, 4, static game =>
        {
            SceneObject.Build("year", Year);
            game.Play(.1f);
        });
        Page("season-map", static () => Map(10), 12);
        Page("season-first", static () => Map(2), 12, static game => Open(game, isWelcomed: false));
        Page("season-prizes", static () => Map(2), 12, static game => Open(game));
        Page("season-prizes-pass", static () => Map(8), 12, static game =>
        {
            GlobalEventManager.instance.GetEvent()!.OwnPass(2);
            GlobalEventManager.instance.GetEvent()!.ApplyMultiplier(86_400);
            Open(game);
        });
        Page("season-pass", static () => Map(2), 12, static game => OpenPass(game));
        Page("season-pass-upgrade", static () => Map(8), 12, static game =>
        {
            GlobalEventManager.instance.GetEvent()!.OwnPass(1);
            OpenPass(game);
        });
        Page("season-missions", static () => Map(2), 12, static game => OpenMissions(game));
        Page("season-missions-done", static () => Map(2), 12, static game =>
        {
            LocalTracking.Register_AddValue(LocalTracking.GetChecksum("WinPVPAnySt"), 2);
            OpenMissions(game);
        });
        Page("modifiers-bar", static () => Map(4), 12, static game =>
        {
            foreach (var id in new[] { "TINY_PLAYER", "DOUBLE_TOKEN", "DISTRACT_RAYO", "RECIPE_HIDE", "MINI" }) ModifiersManager.instance.ActivateModifier(id);
            ModifiersManager.instance.ConsumeModifier("TINY_PLAYER", 1);
            game.Play(.1f);
            game.Tap("TINY_PLAYER");
            game.Play(1);
        });
        Page("modifiers-before-the-day", static () =>
        {
            TestCafe.Open(StageId.Usa, 2, static () => OmniPlayer.Human.active_modifiers = ["TINY_PLAYER", "DISTRACT_RAYO", "RECIPE_HIDE"]);
            SceneObject.Build("hud", LevelHud.Build);
            SceneObject.Build("pranks", ModifiersInGameManager.Build);
        }, .3f, static game =>
        {
            ModifiersInGameManager.instance.InGameBar?.Show();
            game.Play(1);
        });
    }

    /// <summary>The season at home, in the middle of the month.</summary>
    static void Open(TestGame game, bool isWelcomed = true)
    {
        GlobalEventManager.instance.GetEvent()!.IsWelcomed = isWelcomed;
        if (isWelcomed)
        {
            HarvestEventManager.instance.GetHarvestEvent().Take(0, isGolden: false);
            BalanceManager.instance.AddCurrency(CurrencyId.TokenAF22, 42, "test");
        }
        LocalTracking.Register_AddValue(LocalTracking.GetChecksum("WinPVPAnySt"), 3);
        LocalTracking.Register_AddValue(LocalTracking.GetChecksum("SpinGacha"), 2);
        game.Tap("season");
        game.Play(isWelcomed ? 5 : 3);
    }

    static void OpenPass(TestGame game)
    {
        Open(game);
        game.Tap("pass");
        game.Play(1);
    }

    static void OpenMissions(TestGame game)
    {
        Open(game);
        game.Tap("val22_ev_tab2");
        game.Play(.5f);
    }

    /// <summary>The map in some month.</summary>
    internal static void Map(int month)
    {
        Clock.Source = new HandClock(new(2027, month, 12, 9, 0, 0, TimeSpan.Zero));
        var season = YearCalendar.Read().Seasons[month - 1];
        StageMapPages.Open(saved =>
        {
            // They have met.
            saved.Set("0_save_last_event", $"{season.EventId}");
            saved.Set("0_save_last_event_year", 2027);
            saved.Set($"0_{season.CheckId}", 1);
            // He knows his way about.
            foreach (var guide in Enum.GetNames<GuideManager.GuideId>()) saved.Set($"0__guide_{guide}", 0);
            // His chest was emptied a moment ago.
            saved.Set("0__last_recollect_StageUsa", TimeUtils.GetTimerEpoch());
        });
    }

    /// <summary>The twelve seasons, each with its map, its whale and what it pays.</summary>
    static void Year(SceneObject root)
    {
        const float Width = 262, Height = 190;
        root.Add(new SortGroup { SortOrder = InterfaceOrder.Notices });
        root.Add(new Fill(Color.Hex("#5C3D80")));
        root.Size = View.Size;
        var seasons = YearCalendar.Read().Seasons;
        for (var i = 0; i < seasons.Length; i++)
        {
            var look = SeasonLook.Of(seasons[i].Id);
            var card = root.Child(look.Id);
            card.Position = new((i % 4 - 1.5f) * (Width + 14), (1 - i / 4) * (Height + 14));
            card.Nine("row", Width, Height);
            var map = card.Child("map");
            (map.Size, map.Y) = (new(Width - 16, 118), 28);
            map.Add<ClipGroup>();
            var page = map.Picture("interface/map/page-americas", Width - 16);
            page.Need<Sprite>().Picture = SeasonMap.Picture("interface/map/page-americas", look);
            map.Picture($"interface/map/season/air-{look.Id}", Width - 16);
            card.Picture("interface/season/whale", 84, -78, -6).Need<Sprite>().State = look.Id;
            card.Picture(look.TokenArt, 52, 96, -18);
            card.Display(new Words($"season_{look.Id}"), 20, y: -50);
            card.Read($"{months[i]}", 16, y: -76);
        }
    }
}
