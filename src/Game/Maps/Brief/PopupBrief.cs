namespace Kettlorum.Game.Maps;

/// <summary>Describes a day of a cafe: its goals with their rewards, its special rules and its price.</summary>
public sealed class PopupBrief : DayBrief
{
    /// <summary>The number of the day.</summary>
    int ll;

    private protected override CurrencySTO Fee => new(CurrencyId.Ingredients, LevelData.LevelDTO._consume);

    protected override void Created()
    {
        // Shows how many gems and baskets the player has, with buttons to get more. Coins are left out, because they
        // don't pay for days, and there's no room for them next to a long description.
        Object.Add(
            new HudBalanceOverrider
            {
                canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                buy_buttons_visibility = HudBalanceOverrider.OverrideMode.Show,
                sorting_order = InterfaceOrder.Popups + 1,
                currencies_to_show = [CurrencyId.Gems, CurrencyId.Ingredients],
                Buy = OnClick,
            }
        );
        base.Created();
        if (
            GuideManager.instance.TryGuide(GuideManager.GuideId.LevelPlay)
            || GuideManager.instance.TryGuide(GuideManager.GuideId.Larder)
        )
            GuideManager.instance.ShowGuideNow();
    }

    protected override void Started()
    {
        base.Started();
        var cafe =
            LevelManager.instance.GetStage()
            ?? throw new InvalidOperationException("Can't describe a day, because the player isn't in a cafe.");
        ll = cafe.Day;
        Build(cafe);
        Enter();
    }

    void Build(LevelManager.StageDTO cafe)
    {
        var day =
            cafe.GetLevel(-1)
            ?? throw new InvalidOperationException($"Can't describe day {ll}, because the cafe doesn't have it.");
        var stars = cafe.GetStarsAtLevel(ll);
        var starsPaid = cafe.GetStarsAtLevel_Special(ll);
        // The panel is slightly below the middle, because its ribbon sticks out at the top, and a day with many rules
        // needs the full height.
        var panel = Object
            .Popup(500, at: new(0, -12))
            .Ribbon(new("day", ("[1]", $"{ll}")))
            .Close(() => OnClick("close"));
        // Players who have already won stars on this day don't need an explanation of its goal.
        (stars > 0 ? panel.DayStars(stars) : panel.Text("brief_goal"))
            .Row(goals => goals.Goals(day.GetTargets(), starsPaid))
            .Row(row =>
                row.Picture("clock")
                    .Text($"{(int)day.time_finale / 60}:{(int)day.time_finale % 60:00}")
                    .Gap(20)
                    .Picture("customer")
                    .Text(new("brief_guests", ("[0]", $"{day.qc}")))
            );
        if (Rules(cafe, day).ToList() is { Count: > 0 } rules)
            panel.Column(
                column =>
                {
                    foreach (var rule in rules)
                        column.Text(rule, 16);
                },
                spacing: 3
            );
        if (DayKind.Today.HasPowerUps)
            panel.Piece("power-ups", 214, 66, PackPowerUps);
        panel.Next("brief_play", () => OnClick("play"), width: 260).Named("play").Get(out SceneObject play);
        if (BMCheatEngine.Exists)
            AddPractice(panel);
        var minigame = new RewardMinigame(
            starsPaid < 3 ? RewardMinigameCD.CompleteDay : RewardMinigameCD.CompleteDayAgain
        );
        Object.AddChild("games", stall => stall.Add(minigame), new(317, 40));
        minigame.ForceCheckActive(RewardModLevels.IsPossibleOn(cafe, ll));
        // The open menu of power-ups covers the stall, too.
        Object.Find("power-up-menu")?.SiblingIndex = int.MaxValue;
        Tag(play);
    }

    /// <summary>Returns descriptions of the special rules that apply on this day.</summary>
    static IEnumerable<Words> Rules(LevelManager.StageDTO cafe, LevelData.LevelDTO day)
    {
        if ((SpecialRule.Of(day) ?? SpecialRule.Of(cafe.stage_id)) is { } specialRule)
            yield return new(specialRule.Text);
        if (CafeTable.IsStrict)
            yield return "brief_strict";
        if (
            CafeTable.PardonDish is { } dish
            && ProductManager.instance.GetItem(dish) is { } pardonDish
            && pardonDish.GetLevel() > 0
        )
            yield return new("brief_pardon", ("[0]", new(pardonDish.Title)));
    }

    /// <summary>
    /// Adds two buttons for the game's developers: one lets a bot play this day again and again, the other lets it play
    /// all days.
    /// </summary>
    void AddPractice(Panel panel) =>
        panel.Row(row =>
            row.Button($"Bot", () => OnClick("endless"), Tone.Quiet, height: 40)
                .Named("endless")
                .Button($"Bot, all days", () => OnClick("endless-full"), Tone.Quiet, height: 40)
                .Named("endless-full")
        );

    /// <summary>Adds the menu in which the player chooses power-ups for the day.</summary>
    void PackPowerUps(SceneObject place) => Object.AddChild("power-up-menu").Add(new PowerUpSelectionMenu(place));

    private protected override bool Pay()
    {
        if (!DayFee.Pay(LevelData.LevelDTO._consume, txt_play_consume))
            return false;
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelPlay);
        TrackingAnalManager.Instance.RegisterPostLevelStart(ll, LevelManager.instance.Stage, is_rtf: false);
        return true;
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITING)
            GuideManager.instance.HideGuide(GuideManager.GuideId.LevelPlay);
    }

    private protected override void Play()
    {
        ScreenGameLoader.FLAG_MINIGAME = LevelManager.instance.GetStage()!.HasBonus(ll);
        ScreenGameLoader.Enter(ScreenGameLoader.Destination.Single);
    }

    private protected override void OnClosedWithoutPlaying(string id)
    {
        switch (id)
        {
            case "endless" or "endless-full":
                OmniPlayerAI_Endless.Current.difficulty = AiDifficultyEndlessMode.Default;
                OmniPlayerAI_Endless.Current.Restart(allDays: id == "endless-full");
                ScreenGameLoader.Enter(ScreenGameLoader.Destination.AI_Endless);
                break;
            case "ingredients":
                MallerManager.instance.ShowRefillSupplies();
                break;
            case "gems":
                MallerManager.instance.ShowShopMaller(ShopPacksCategory.Main);
                break;
        }
    }
}
