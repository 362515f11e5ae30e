using static Kettlorum.Game.Core.ModifierIds;

namespace Kettlorum.Game.Day;

/// <summary>
/// Picture book pages (screenshots for visual checks) of the modifiers that affect a day, and of the pranks that
/// interrupt the carousel.
/// </summary>
sealed class ModifierPages : Pages
{
    /// <summary>For some modifiers, the moment when their effect is best visible.</summary>
    static readonly Dictionary<string, Func<bool>> moments = new()
    {
        [MachineBreak] = static () => Seconds > 2,
        [GiantDishes] = HasDish,
        [OneHand] = HasDish,
        [BurnedDishes] = static () =>
            WorldIso
                .instance.GetMachines()
                .OfType<Machine>()
                .Any(static machine =>
                    machine is { State: MachineStates.Done } && machine.Get<RTFBurningRecipes>() is not null
                ),
        [RecipeHide] = static () =>
            Scenes
                .FindAll<ProductCarry>()
                .Any(static dish => dish is { Ghost: not null, Product: null } && dish.sr.Tint.A == 0),
    };

    static float Seconds => GenericLogic.instance.FindTracker("game-time")!.current;

    static bool HasDish() => PlayerManager.instance.Player1 is { Carry.Count: > 0, Move.IsQueued: true };

    public ModifierPages()
    {
        foreach (var prank in DayModifiers.All)
            Day(
                $"prank-{ModifierIconObject.SlotOf(prank).Replace('_', '-')}",
                moments.GetValueOrDefault(prank, static () => Seconds > 14),
                prank switch
                {
                    BurnedDishes => 16,
                    OneHand => 1.2f,
                    _ => 0,
                },
                prank
            );
        Day("prank-explained", static () => Seconds > 4, 0, TinyPlayer, Storm, RecipeHide);
        Day("prank-all", static () => Seconds > 6, 0, [.. DayModifiers.All]);
        Page(
            "prank-broken-rule",
            static () => Open(Trashless),
            play: static game =>
            {
                game.AwaitDay();
                new CafePlayer(game, CookSkill.Beginner).WorkUntil(static () => Seconds > 14);
                OmniPlayer.Human.OnUsedTrashcan();
                game.Play(1.5f);
            }
        );
        Page(
            "prank-ready",
            static () => Open(TinyPlayer, Storm, RecipeHide),
            play: static game =>
            {
                game.PlayUntil(
                    static () =>
                        ModifiersInGameManager.Current is { InGameBar.Object: var bar }
                        && bar.All<Group>().Any(static group => group.Opacity >= 1),
                    what: "ready"
                );
                game.Play(.4f);
            }
        );
        Over("prank-cake", static root => root.Add(new PopupScratchPrank()), 1.2f, static _ => { });
        Over(
            "prank-cake-wiped",
            static root => root.Add(new PopupScratchPrank()),
            1.2f,
            static game =>
            {
                var cream = Scenes.Find<Scratch>()!;
                for (var x = -400; x <= 300; x += 20)
                    cream.Wipe(new(x, 60 * MathF.Sin(x * .012f)));
            }
        );
        Over("prank-bomb", static root => root.Add(new PopupBombPrank()), 2, static _ => { });
    }

    static void Open(params ReadOnlySpan<string> pranks)
    {
        TestCafe.StartAtDay(StageId.Usa, 25);
        HudBalanceMesh.instance.Init();
        GlobalEventManager.instance.SwitchSeason(); // Modifiers only work during the season.
        foreach (var prank in pranks)
            ModifiersManager.instance.ActivateModifier(prank);
        Scenes.Load("GameLoader");
    }

    /// <summary>
    /// Adds a page of a day with some modifiers. A bot with the skill of a beginner plays the day until a condition is
    /// fulfilled.
    /// </summary>
    /// <param name="idle">Seconds that pass without any taps after the condition has been fulfilled.</param>
    void Day(string page, Func<bool> until, float idle, params string[] pranks) =>
        Page(
            page,
            () => Open(pranks),
            play: game =>
            {
                game.AwaitDay();
                new CafePlayer(game, CookSkill.Beginner).WorkUntil(until);
                game.Play(idle);
                if (page != "prank-explained")
                    return;
                game.Tap("during the day/TINY_PLAYER");
                game.Play(.5f);
            }
        );

    void Over(string page, Template popup, float seconds, Action<TestGame> play) =>
        Page(
            page,
            static () => EventPages.Map(4),
            StartSeconds,
            game =>
            {
                WheelPages.Open(game);
                PopupManager.instance.ShowPopup(popup);
                game.Play(seconds);
                play(game);
            }
        );
}
