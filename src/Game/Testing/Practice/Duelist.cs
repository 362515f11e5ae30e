namespace Kettlorum.Game.Testing;

/// <summary>
/// Somebody who duels all evening in one cafe, without a window: against cooks whom the game plays, and against days that were recorded before.
/// </summary>
public sealed class Duelist : IDisposable
{
    /// <summary>Seconds from one look at his power-ups to the next.</summary>
    const float PowerSeconds = 17;

    const int FirstDay = 30;
    const int Days = 11;

    static readonly CookSkill[] skills = [CookSkill.Beginner, CookSkill.Good, CookSkill.Excellent];

    readonly StageId cafe;
    readonly int luck;

    /// <summary>A recorded duel that was played again.</summary>
    /// <param name="Skill">Of whoever was recorded.</param>
    /// <param name="Recorded">Coins that he had earned.</param>
    /// <param name="Replayed">Coins that the recording earned.</param>
    /// <param name="Faults">Deeds that went otherwise.</param>
    public sealed record Replay(string Skill, int Recorded, int Replayed, int Faults)
    {
        public bool IsExact => Recorded == Replayed && Faults == 0;
    }

    /// <param name="cafe">Where.</param>
    /// <param name="luck">How far he has come there, what he owns, and all chance.</param>
    public Duelist(StageId cafe, int luck)
    {
        this.cafe = cafe;
        this.luck = luck;
        var day = FirstDay + luck * 7 % Days;
        var saved = TestGame.Graduated(TestGame.SavedInDiner(day), cafe);
        saved.Set($"0_day{cafe}", day);
        Game = new(
            saved,
            begin: () =>
            {
                TestCafe.Reach(cafe, day);
                Chance.Seed(luck);
                Equip(new(luck));
            }
        );
    }

    public TestGame Game { get; }

    /// <summary>The duel that he has just played, for others to play against.</summary>
    public VS_SaveSystem.MatchDTO Record =>
        new(
            $"{cafe}",
            LevelManager.instance.GetStage()!.DayBest - 1,
            0,
            0,
            Own,
            Duel.DuelSeconds,
            0,
            0,
            OmniPlayer.Human.GameplayStorage.Serialize()
        );

    public int Own => OmniPlayer.Human.MoneyGame;
    public int Rivals => OmniPlayerVS.Usual.MoneyGame;

    /// <summary>Somewhere between nothing and everything.</summary>
    void Equip(Random luck)
    {
        var share = luck.NextSingle();
        TestCafe.Equip(cafe, best => 1 + luck.Next((int)MathF.Ceiling(share * best)));
        foreach (var skill in SkillManager.instance.GetItems())
            for (
                var steps = luck.Next(1 + (int)(8 * share));
                steps > 0 && skill.GetNextLevelData() is not null;
                steps--
            )
                SkillManager.instance.Upgrade(skill.Id, cafe);
        var powers = PowerUpManager.instance.powerUps;
        for (var place = 0; place < 3; place++)
        {
            PowerUpManager.instance.UnlockSlot(place);
            PowerUpManager.instance.SetSelection(place, powers[(luck.Next(2) + place) % powers.Count].id);
        }
        foreach (var power in powers)
            power.AddStock(99, "practice");
    }

    /// <summary>Meets a cook whom the game plays, and then again and again himself, as he was in the duel before.</summary>
    public IEnumerable<Replay> PlayAgain(int duels)
    {
        var rival = VS_SaveSystem.MatchDTO.Bot(luck % AiDifficulty.All.Count);
        var before = "";
        for (var duel = 0; duel <= duels; duel++)
        {
            var skill = skills[(luck + duel) % skills.Length];
            Meet(rival, skill, luck + duel);
            if (duel > 0)
                yield return new(before, rival.score, Rivals, OmniPlayerVS.FAULTS);
            if (TestGame.Sees<PopupMessage>())
                yield break;
            rival = Record;
            before = skill.Name;
        }
    }

    /// <summary>Plays one duel to its end, or until there is nothing left of its rival.</summary>
    /// <param name="rival">Whom he meets.</param>
    /// <param name="skill">How well he plays today. Null when he only looks on.</param>
    /// <param name="seed">Of his slips.</param>
    /// <param name="look">Called again and again while both work.</param>
    public void Meet(VS_SaveSystem.MatchDTO rival, CookSkill? skill, int seed = 1, Action? look = null)
    {
        ScreenGameLoader.destination =
            RivalSeat.Take(rival, "Matteo") ?? throw new InvalidOperationException("The rival's day cannot be read.");
        Scenes.Load("GameLoader");
        Game.PlayUntil(static () => GenericLogic.Current is DuelLogic { IsRunning: true }, what: "a duel");
        var waiter = new Waiter(Game, skill ?? CookSkill.Idle, seed);
        var begin = Time.Now;
        var nextPower = PowerSeconds;
        waiter.WorkUntil(() =>
        {
            look?.Invoke();
            if (skill is not null && Time.Now - begin > nextPower)
                UsePower((int)((nextPower += PowerSeconds) / PowerSeconds) % 3);
            return GenericLogic.Current is not { IsRunning: true };
        });
        Game.PlayUntil(
            static () => TestGame.IsIn("BattleModeResults") || TestGame.Sees<PopupMessage>(),
            what: "the results"
        );
    }

    void UsePower(int place)
    {
        if (Game.CanTap($"power-{place}"))
            Game.Tap($"power-{place}");
    }

    public void Dispose() => Game.Dispose();
}
